#pragma once

#include <memory>

#include "Engine/Numbers/Colour.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class IUnit;
class IUnitAnimator;
class IUnitEffects;
class UnitHighlight;

/// One of the looks by which a unit shows what it does and what the player may do with it. It is drawn when the unit
/// takes it on and taken back when the unit takes on another.
class UnitState
{
public:
    virtual ~UnitState() = default;
    virtual void OnStateEnter() = 0;
    virtual void OnStateExit() {}

protected:
    UnitState(IUnit& unit, UnitHighlight& highlight) : m_Unit(unit), m_Highlight(highlight) {}
    /// Of the view that the unit has now.
    IUnitEffects& Effects() const;
    IUnitAnimator& Animator() const;

    IUnit& m_Unit;
    UnitHighlight& m_Highlight;
};

/// The present look of a unit, which owns this:
///     m_Highlight.Set<UnitStateSelectedForPlay>();
class UnitHighlight
{
public:
    explicit UnitHighlight(IUnit& unit) : m_Unit(unit) {}

    /// Nothing happens when the unit looks like that already.
    template <class State>
    void Set()
    {
        if (!Is<State>())
            Change(std::make_unique<State>(m_Unit, *this));
    }
    template <class State>
    bool Is() const
    {
        return dynamic_cast<const State*>(m_State.get()) != nullptr;
    }

private:
    void Change(std::unique_ptr<UnitState> state);

    IUnit& m_Unit;
    std::unique_ptr<UnitState> m_State;
};

/// At rest, in the colour of its side.
class UnitStateNormal : public UnitState
{
public:
    UnitStateNormal(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override { UnMark(); }
    virtual void UnMark();
};

/// Gets ready, then rests.
class UnitStateCombatStart : public UnitState
{
public:
    UnitStateCombatStart(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override;
};

/// Forgets the battle, then rests.
class UnitStateCombatFinish : public UnitState
{
public:
    UnitStateCombatFinish(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override;
};

/// It is the one that plays.
class UnitStateSelectedForPlay : public UnitState
{
public:
    UnitStateSelectedForPlay(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override;
    void OnStateExit() override;
    virtual void MarkAsSelected();

private:
    Engine::Colour m_StartingColor;
};

/// A look that gives the unit back what it found.
class UnitStateMarked : public UnitState
{
public:
    void OnStateEnter() override;
    void OnStateExit() override;

protected:
    using UnitState::UnitState;
    virtual void Mark() = 0;

private:
    Engine::Colour m_StartingColor;
    const Engine::Sprite* m_StartingTarget = nullptr;
};

/// The playing unit can attack it.
class UnitStateMarkedAsReachableEnemy : public UnitStateMarked
{
public:
    UnitStateMarkedAsReachableEnemy(IUnit& unit, UnitHighlight& highlight) : UnitStateMarked(unit, highlight) {}

protected:
    void Mark() override;
};

/// A spell would help it.
class UnitStateMarkedAsFriendly : public UnitStateMarked
{
public:
    UnitStateMarkedAsFriendly(IUnit& unit, UnitHighlight& highlight) : UnitStateMarked(unit, highlight) {}

protected:
    void Mark() override;
};

/// An attack or a spell is aimed at it.
class UnitStateMarkAsTarget : public UnitStateMarked
{
public:
    UnitStateMarkAsTarget(IUnit& unit, UnitHighlight& highlight) : UnitStateMarked(unit, highlight) {}
    void OnStateExit() override;

protected:
    void Mark() override;
};

class UnitStateAttacking : public UnitState
{
public:
    UnitStateAttacking(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override {}
};

class UnitStateDefending : public UnitState
{
public:
    UnitStateDefending(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override;
    void OnStateExit() override;

private:
    bool m_ColorModification = false; // it glows
};

/// It waits for a later moment of the turn.
class UnitStatePassed : public UnitState
{
public:
    UnitStatePassed(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override;
};

class UnitStateFinishedPlay : public UnitState
{
public:
    UnitStateFinishedPlay(IUnit& unit, UnitHighlight& highlight) : UnitState(unit, highlight) {}
    void OnStateEnter() override;
};

}
