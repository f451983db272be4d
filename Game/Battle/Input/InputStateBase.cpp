/*
 * Hands the stored taps to the current input state and takes the unit's choices off the grid.
 * `Tick` offers a cell, then a unit, then a spell; a handler that leaves its tap set gets it again
 * on a later tick.
 */
#include "Game/Battle/Input/InputStateBase.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

void InputStateBase::Tick()
{
    if (m_InputContext.ClickedCell && IsListening())
        CellClicked(*m_InputContext.ClickedCell);
    if (m_InputContext.ClickedUnit && IsListening())
        UnitClicked(*m_InputContext.ClickedUnit);
    if (m_InputContext.ClickedSpell && IsListening())
        SpellClicked(*m_InputContext.ClickedSpell);
}

IUnit& InputStateBase::PlayingUnit() const
{
    return *m_BattleContext.CurrentPlayingUnit;
}

void InputStateBase::CleanGrid()
{
    for (Cell* cell : m_TurnContext.PathsInRange)
        cell->UnMark();
    m_TurnContext.PathsInRange.Clear();
    for (IUnit* unit : m_TurnContext.PossibleTargets)
        unit->SetAsPossibleTarget(TargetType::None);
    m_TurnContext.PossibleTargets.clear();
}

void GridCleanupInputState::OnStateEnter()
{
    // Left true, the transition from any state into this one would go on holding.
    m_TurnContext.InputFinished = false;
    Orlamet::Messages::Publish(ChannelId::Combat::DISABLE_INPUT);
    CleanGrid();
    PlayingUnit().OnUnitDeselected();
    // A decided battle can lead here with no action under way that would end the play, so it is
    // ended here.
    if (m_BattleContext.GameFinished())
        m_TurnContext.TurnFinished = true;
}

}
