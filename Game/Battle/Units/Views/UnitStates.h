#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Numbers/Colour.h"
#include "Packages/ScriptableAssets/ScriptableRepository.h"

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

/// What the tile under a unit tells.
struct TileColours
{
    static constexpr Engine::Colour Waiting{0.5f, 0.5f, 0.5f, 0.5f};
    static constexpr Engine::Colour Playing{1.0f, 1.0f, 1.0f, 0.6f};
    static constexpr Engine::Colour Danger{1.0f, 0.0f, 0.0f, 0.5f};
    static constexpr Engine::Colour Help{0.26f, 1.0f, 0.2f, 0.5f};
};

/// What a cell is to the unit that plays.
enum class TileState
{
    Walkable,
    Target,
    Friendly
};
BOOST_DESCRIBE_ENUM(TileState, Walkable, Target, Friendly)

using TileStateGraphic = Orlamet::KeyValueObject<TileState, const Engine::Sprite*>;

/// A picture for each state of a cell.
class TileStateBasedGraphic final : public Orlamet::ScriptableRepository<TileState, const Engine::Sprite*>
{
    using Base = Orlamet::ScriptableRepository<TileState, const Engine::Sprite*>;
    BOOST_DESCRIBE_CLASS(TileStateBasedGraphic, (Base), (), (), ())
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
    /// The tile takes the colour of the side.
    void ShowSide() const;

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
