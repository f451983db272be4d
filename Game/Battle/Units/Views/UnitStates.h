#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"

namespace Engine
{
class Sprite;
}

namespace Orlamet
{
class IdBasedColor;
class IdBasedGraphic;
}

namespace Vardun
{

class IUnit;
class IUnitEffects;

/// Which sprite of `UnitGraphicsConfiguration::GridGraphics` marks what.
enum class GridGraphics
{
    Walkable,
    Enemy,
    AttackMarker,
    WalkMarker,
    Friendly
};

/// What units look like for their side and as targets.
class UnitGraphicsConfiguration : public Engine::Asset
{
public:
    const Orlamet::IdBasedColor* PlayerColors = nullptr; // by side
    const Orlamet::IdBasedGraphic* GridGraphics = nullptr;

private:
    BOOST_DESCRIBE_CLASS(UnitGraphicsConfiguration, (Engine::Asset), (PlayerColors, GridGraphics), (), ())
};

/// How a unit looks for what it is doing and for what can be done with it. It has one at a time; most take back what
/// they drew when the next one comes.
class UnitState
{
public:
    explicit UnitState(IUnit& unit) : m_Unit(unit) {}
    UnitState(const UnitState&) = delete;
    virtual ~UnitState() = default;

    virtual void OnStateEnter() {}
    virtual void OnStateExit() {}

protected:
    IUnitEffects& Effects() const;

    IUnit& m_Unit;
};

/// The first look in a battle.
class UnitStateCombatStart final : public UnitState
{
    using UnitState::UnitState;
    void OnStateEnter() override;
};

/// In the colour of its side.
class UnitStateNormal final : public UnitState
{
    using UnitState::UnitState;
    void OnStateEnter() override;
};

class UnitStateSelectedForPlay final : public UnitState
{
    using UnitState::UnitState;
    void OnStateEnter() override;
    void OnStateExit() override;

    Engine::Colour m_StartingColor;
};

/// Brings back the tile that it found.
class UnitStateMarked : public UnitState
{
protected:
    using UnitState::UnitState;
    void OnStateEnter() override;
    void OnStateExit() override;
    void Mark(const Engine::Colour& colour, GridGraphics graphic);

private:
    Engine::Colour m_StartingColor;
    const Engine::Sprite* m_StartingTarget = nullptr;
};

class UnitStateMarkedAsReachableEnemy final : public UnitStateMarked
{
    using UnitStateMarked::UnitStateMarked;
    void OnStateEnter() override;
};

class UnitStateMarkedAsFriendly final : public UnitStateMarked
{
    using UnitStateMarked::UnitStateMarked;
    void OnStateEnter() override;
};

/// The one whose preview is shown.
class UnitStateMarkAsTarget final : public UnitStateMarked
{
    using UnitStateMarked::UnitStateMarked;
    void OnStateEnter() override;
    void OnStateExit() override;
};

class UnitStateAttacking final : public UnitState
{
    using UnitState::UnitState;
};

class UnitStateDefending final : public UnitState
{
    using UnitState::UnitState;
    void OnStateEnter() override;
    void OnStateExit() override;
};

class UnitStatePassed final : public UnitState
{
    using UnitState::UnitState;
    void OnStateEnter() override;
};

class UnitStateFinishedPlay final : public UnitState
{
    using UnitState::UnitState;
    void OnStateEnter() override;
};

/// The last look in a battle.
class UnitStateCombatFinish final : public UnitState
{
    using UnitState::UnitState;
    void OnStateEnter() override;
};

}
