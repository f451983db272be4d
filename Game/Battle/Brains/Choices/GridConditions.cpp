/*
 * Answers yes-or-no questions about the battle, so that strategies can decide whether an action is
 * worth trying. The questions look at the playing unit, its player's hero, the enemies and the
 * turn. Two of them also draw from the battle's random numbers, so asking them again may give
 * another answer and moves the random sequence on. The checks for archers hand a filter to the
 * more general checks for targets.
 */
#include "Game/Battle/Brains/Choices/GridConditions.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/Choices/Measures.h"
#include "Game/Battle/Brains/Choices/SpellSelectors.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::IGridCondition);
ENGINE_TYPE(Vardun::UnitHaveNearbyTargets);
ENGINE_TYPE(Vardun::UnitHaveRangedTargetNearby);
ENGINE_TYPE(Vardun::UnitHaveTargetInRange);
ENGINE_TYPE(Vardun::UnitHaveRangedTargetInRange);

namespace Vardun
{

bool CompositeGridCondition::Evaluate(BattleContext& context) const
{
    // With no conditions at all, And holds and the other branch does not. A condition that is not
    // reached draws no random number.
    const auto holds = [&](const std::shared_ptr<IGridCondition>& condition) { return condition->Evaluate(context); };
    return m_ConditionType == ConditionType::And ? std::ranges::all_of(m_Conditions, holds)
                                                 : std::ranges::any_of(m_Conditions, holds);
}

bool EnemyExistsGridCondition::Evaluate(BattleContext& context) const
{
    // The filter must be set, as calling an empty std::function throws; here, unlike in the target
    // checks below, an empty one does not mean everybody.
    return std::ranges::any_of(context.Enemies(), [this](const IUnit* enemy) { return m_UnitFilter(*enemy); });
}

bool HaveCastableSpell::Evaluate(BattleContext& context) const
{
    // Only mana and the selector's own choice of spells count here; whether the hero may cast now
    // is asked by ShouldCastCondition.
    return !m_SpellSelector->GetPossibleSpells(context).empty();
}

bool MaxTurnGridCondition::Evaluate(BattleContext& context) const
{
    return context.Turn.Number <= m_MaxTurn;
}

bool ShouldCastCondition::Evaluate(BattleContext& context) const
{
    // The number is drawn first, so it is used up even when the hero cannot cast.
    return context.Random.Value() <= m_CastChance && context.CurrentPlayingPlayer->CanCast();
}

bool ShouldWaitCondition::Evaluate(BattleContext& context) const
{
    // Here the draw comes last: a turn or unit that cannot pass uses up no random number. Another
    // order would change every later draw of a seeded battle.
    return context.Turn.CanPass() && context.CurrentPlayingUnit->CanPass() && context.Random.Value() <= m_WaitChance;
}

bool UnitHaveNearbyTargets::Evaluate(BattleContext& context, const UnitFilter& targetFilter)
{
    return std::ranges::any_of(context.Enemies(), [&](const IUnit* enemy) {
        return (!targetFilter || targetFilter(*enemy)) && context.CurrentPlayingUnit->CanAttackTarget(*enemy);
    });
}

bool UnitHaveRangedTargetNearby::Evaluate(BattleContext& context) const
{
    // The call must name the base class, because the override declared in this class hides the
    // overload that takes a filter.
    return UnitHaveNearbyTargets::Evaluate(context, &IsRanged);
}

bool UnitHaveTargetInRange::Evaluate(BattleContext& context, const UnitFilter& targetFilter)
{
    IUnit& unit = *context.CurrentPlayingUnit;
    // Fetched once for the unit, since the set does not depend on the enemy being tested.
    const CellSet& reachable = unit.GetAvailableDestinations(context);
    return std::ranges::any_of(context.Enemies(), [&](const IUnit* enemy) {
        return (!targetFilter || targetFilter(*enemy)) && unit.IsUnitReachableForAttack(*enemy, reachable);
    });
}

bool UnitHaveRangedTargetInRange::Evaluate(BattleContext& context) const
{
    return UnitHaveTargetInRange::Evaluate(context, &IsRanged);
}

bool WillMovePutMeInRangeCondition::Evaluate(BattleContext& context) const
{
    IUnit& unit = *context.CurrentPlayingUnit;
    const CellSet& destinations = unit.GetAvailableDestinations(context);
    // One pair of enemy and cell is enough. The enemy's reach is taken with the unit still on its
    // present cell, and only the blow is tested against the cell where it might go. With no
    // destinations the answer is false.
    return std::ranges::any_of(context.Enemies(), [&](IUnit* enemy) {
        if (IsRanged(*enemy))
            return false;
        const CellSet& reachable = enemy->GetAvailableDestinations(context);
        return std::ranges::any_of(destinations, [&](Cell* cell) {
            return enemy->Attack().IsUnitReachableForAttack(context, *enemy, unit, *enemy->FrontCell(), *cell,
                                                            reachable);
        });
    });
}

}
