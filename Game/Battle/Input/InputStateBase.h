#pragma once

#include "Engine/Tasks/Cancel.h"
#include "Game/Battle/Grid/CellList.h"
#include "Game/Battle/States/StateMachine.h"

namespace Vardun
{

class BattleContext;
class DynamicHeroSpell;
class IUnit;

/// What the player's input knows about the present play.
struct UnitTurnContext
{
    Engine::CancelToken CancellationToken; // of the play
    CellSet PathsInRange;                  // where the unit can go
    std::vector<IUnit*> PossibleTargets;   // whom it can attack, with or without moving
    bool WaitForAction = false;            // it moves, strikes, or a spell is cast
    bool InputFinished = false;            // the player has decided
    bool TurnFinished = false;             // the play is over
};

/// What the player tapped and nobody has answered yet.
struct InputContext
{
    Cell* ClickedCell = nullptr;
    IUnit* ClickedUnit = nullptr;
    const DynamicHeroSpell* ClickedSpell = nullptr;
    bool CancelAction = false; // back to the choice of what to do
};

/// A state of the player's input. A tap that a state does not clear stays for the next tick, or for the next state: so
/// one state hands it on to another. While an action runs and after the player has decided, taps wait.
class InputStateBase : public IState
{
public:
    InputStateBase(BattleContext& battle, UnitTurnContext& turn, InputContext& input)
        : m_BattleContext(battle), m_TurnContext(turn), m_InputContext(input)
    {
    }

    void OnStateExit() override {}
    void Tick() override;

protected:
    virtual void CellClicked(Cell& cell) { m_InputContext.ClickedCell = nullptr; }
    virtual void UnitClicked(IUnit& unit) { m_InputContext.ClickedUnit = nullptr; }
    virtual void SpellClicked(const DynamicHeroSpell& spell) { m_InputContext.ClickedSpell = nullptr; }

    IUnit& PlayingUnit() const;
    /// Takes back what shows the unit's choices.
    void CleanGrid();

    BattleContext& m_BattleContext;
    UnitTurnContext& m_TurnContext;
    InputContext& m_InputContext;

private:
    bool IsListening() const { return !m_TurnContext.WaitForAction && !m_TurnContext.InputFinished; }
};

/// The player has decided: nothing is shown any more.
class GridCleanupInputState final : public InputStateBase
{
public:
    using InputStateBase::InputStateBase;
    void OnStateEnter() override;
};

/// The play is over.
class UnitTurnFinishedInputState final : public InputStateBase
{
public:
    using InputStateBase::InputStateBase;
    void OnStateEnter() override {}
};

}
