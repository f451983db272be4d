#include "Game/Battle/Input/WaitingForInputState.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/CombatMessages.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

void WaitingForInputState::OnStateEnter()
{
    IUnit& unit = PlayingUnit();
    const bool canPass = m_BattleContext.Turn.CanPass() && unit.CanPass();
    Orlamet::Messages::Publish(ChannelId::Combat::ENABLE_INPUT,
                               EnableInputArgs{canPass, m_BattleContext.CurrentPlayingPlayer->CanCast()});
    m_InputContext.CancelAction = false;
    unit.OnUnitSelected();
    ShowReachableCells();
    ShowPossibleTargets();
    // There is nothing to decide for who cannot attack, or can reach nobody and cannot move.
    if (!unit.CanAttack() || (!unit.CanMove() && m_TurnContext.PossibleTargets.empty()))
        m_TurnContext.InputFinished = m_TurnContext.TurnFinished = true;
}

void WaitingForInputState::ShowReachableCells()
{
    m_TurnContext.PathsInRange = PlayingUnit().GetAvailableDestinations(m_BattleContext);
    BattleLog::Of<WaitingForInputState>().Debug("Setting reachable cells for ", PlayingUnit(),
                                                " paths : ", m_TurnContext.PathsInRange.Count());
    for (Cell* cell : m_BattleContext.Grid.Cells())
        if (!m_TurnContext.PathsInRange.Contains(cell))
            cell->UnMark();
    for (Cell* cell : m_TurnContext.PathsInRange)
        cell->MarkAsReachable();
}

void WaitingForInputState::ShowPossibleTargets()
{
    const IUnit& unit = PlayingUnit();
    m_TurnContext.PossibleTargets.clear();
    for (IUnit* enemy : m_BattleContext.Enemies())
    {
        const bool isPossible = unit.CanAttackTarget(*enemy) ||
                                unit.IsUnitReachableForAttack(*enemy, m_TurnContext.PathsInRange, unit.FrontCell());
        enemy->SetAsPossibleTarget(isPossible ? TargetType::Enemy : TargetType::None);
        if (isPossible)
            m_TurnContext.PossibleTargets.push_back(enemy);
    }
}

void WaitingForInputState::Tick()
{
    m_InputContext.CancelAction = false;
    InputStateBase::Tick();
}

void WaitingForInputState::CellClicked(Cell& cell)
{
    if (m_TurnContext.PathsInRange.Contains(&cell))
        m_Move = true;
    else
        InputStateBase::CellClicked(cell);
}

void WaitingForInputState::UnitClicked(IUnit& unit)
{
    if (Orlamet::Contains(m_TurnContext.PossibleTargets, &unit))
        m_Attack = true;
    else
        InputStateBase::UnitClicked(unit);
}

void WaitingForInputState::SpellClicked(const DynamicHeroSpell& spell)
{
    const IVardunPlayer& player = *m_BattleContext.CurrentPlayingPlayer;
    if (player.CanCast() && spell.ManaCost <= player.PlayerHero().CurrentMana)
        m_Cast = true;
    else
        InputStateBase::SpellClicked(spell);
}

}
