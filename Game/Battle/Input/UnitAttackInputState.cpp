/*
 * Lets the player choose whom the unit attacks and from where, and carries it out. The first tap
 * on a possible target shows the preview and the cells to strike from; a second one, or a tap on
 * such a cell, runs `Attack`. Taps that fit neither ask for a cancel and stay set for the next
 * state. `m_Target` and `m_Attackpositions` belong together: `ShowTarget` fills them and
 * `ClearTarget` empties them.
 */
#include "Game/Battle/Input/UnitAttackInputState.h"

#include "Engine/Sound/Sounds.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Brains/Choices/CellSelectors.h"
#include "Game/Battle/Hooks.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/IUnit.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

void UnitAttackInputState::CellClicked(Cell& cell)
{
    if (m_Target && Orlamet::Contains(m_Attackpositions, &cell))
        m_BattleContext.Tasks.Run(Attack(*m_Target, &cell));
    else
        m_InputContext.CancelAction = true;
}

void UnitAttackInputState::UnitClicked(IUnit& unit)
{
    if (&unit == &PlayingUnit())
    {
        CellClicked(*unit.FrontCell());
        return;
    }
    if (!Orlamet::Contains(m_TurnContext.PossibleTargets, &unit))
    {
        m_InputContext.CancelAction = true;
        return;
    }
    m_InputContext.ClickedUnit = nullptr;
    if (&unit == m_Target)
    {
        m_BattleContext.Tasks.Run(Attack(unit, nullptr));
        return;
    }
    // Must come first: it needs the old target and positions, which `ShowTarget` overwrites.
    ClearTarget();
    ShowTarget(unit);
}

void UnitAttackInputState::ShowTarget(IUnit& target)
{
    Engine::Sounds::Play("Tap");
    IUnit& unit = PlayingUnit();
    m_Target = &target;
    target.TargetUnit(unit.Attack().GetAttackPreview(m_BattleContext, unit, target));
    BattleLog::Of<UnitAttackInputState>().Debug("Set target for ", unit, " to ", target);
    // Without positioning the list stays empty, as `ClearTarget` left it, and then no tap on a
    // cell can order the blow.
    if (unit.Attack().NeedPositioning())
        m_Attackpositions = unit.GetAttackPositions(target, m_TurnContext.PathsInRange);
    for (Cell* position : m_Attackpositions)
        position->MarkAsAttackingPosition(*target.FrontCell());
}

void UnitAttackInputState::ClearTarget()
{
    if (m_Target)
        m_Target->UnTargetUnit();
    for (Cell* position : m_Attackpositions)
    {
        position->UnMark();
        // `UnMark` has taken the reachable mark away too, so cells in range get it back.
        if (m_TurnContext.PathsInRange.Contains(position))
            position->MarkAsReachable();
    }
    m_Target = nullptr;
    m_Attackpositions.clear();
}

Engine::Task<> UnitAttackInputState::Attack(IUnit& target, Cell* attackPosition)
{
    m_TurnContext.WaitForAction = m_TurnContext.InputFinished = true;
    co_await Safely([&] { return MoveAndStrike(target, attackPosition, m_Attackpositions); });
    m_TurnContext.WaitForAction = false;
    m_TurnContext.TurnFinished = true;
}

// `positions` is a copy: `InputFinished` makes the input leave this state during the attack, and
// `ClearTarget` then empties `m_Attackpositions`.
Engine::Task<> UnitAttackInputState::MoveAndStrike(IUnit& target, Cell* attackPosition, std::vector<Cell*> positions)
{
    IUnit& unit = PlayingUnit();
    const Engine::CancelToken token = m_TurnContext.CancellationToken;
    if (!attackPosition && !unit.CanAttackTargetFrom(target, *unit.FrontCell()))
        attackPosition = FewestPossibleThreatsCellSelector(std::make_unique<RandomCellSelector>())
                             .SelectTarget(positions, m_BattleContext);
    // There is no walk when the chosen cell is the one the unit stands on, or when it can strike
    // from there without a choice.
    if (attackPosition && attackPosition != unit.FrontCell())
        co_await unit.Move(*attackPosition, unit.FindPath(*attackPosition), token);
    const AttackResult result = co_await unit.DealDamage(target, token);
    BattleLog::Of<UnitAttackInputState>().Debug(unit, " attacked ", target, " for ", result.FullDamage, " died ",
                                                result.StackDead);
}

}
