/*
 * Answers the questions that a behaviour tree asks about the battle. Check takes the context from
 * the blackboard, rules out a play that is over, and passes the unit that plays now to the Holds
 * of the leaf. Some leaves read the unit, the player or the turn directly; others hand the
 * question to the grid conditions, narrowed by a filter on the unit's type.
 */
#include "Game/Battle/Brains/Trees/BattleConditions.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/Choices/Measures.h"
#include "Game/Battle/Brains/Trees/BehaviourTreeBrain.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/UnitCard.h"

ENGINE_TYPE(Vardun::BattleConditionBaseTask);
ENGINE_TYPE(Vardun::CanAttackCondition);
ENGINE_TYPE(Vardun::CanMoveCondition);
ENGINE_TYPE(Vardun::CanCastCondition);
ENGINE_TYPE(Vardun::IsUnitTypeCondition);
ENGINE_TYPE(Vardun::HaveEnemyTypeCondition);
ENGINE_TYPE(Vardun::IsEnemyInDistance);
ENGINE_TYPE(Vardun::TurnLessThanCondition);
ENGINE_TYPE(Vardun::UnitHaveTargetInRangeCondition);
ENGINE_TYPE(Vardun::UnitHaveTargetTypeInRangeCondition);
ENGINE_TYPE(Vardun::UnitHaveTargetNearbyCondition);
ENGINE_TYPE(Vardun::UnitHaveTargetTypeNearbyCondition);
ENGINE_TYPE(Vardun::WillBecomeTargetAfterMove);

namespace Vardun
{

namespace
{

// The filter keeps a view and not a copy of the list, so the list must outlive it. Here the lists
// are fields of the condition that is asking. Types are compared as pointers, and an empty list
// matches no unit.
UnitFilter IsOneOf(std::span<const UnitType* const> types)
{
    return [types](const IUnit& unit) { return std::ranges::count(types, unit.UnitType()) > 0; };
}

}

bool BattleConditionBaseTask::Check(const Engine::Blackboard& board) const
{
    BattleContext& context = *board.Get<BattleContext*>(BlackboardConstants::BattleContext);
    // The order matters: IsPlayOver also covers a missing unit, and only after it has said no may
    // CurrentPlayingUnit be dereferenced.
    return !IsPlayOver(board) && Holds(context, *context.CurrentPlayingUnit);
}

bool CanAttackCondition::Holds(BattleContext&, const IUnit& unit) const
{
    return unit.CanAttack();
}

bool CanMoveCondition::Holds(BattleContext&, const IUnit& unit) const
{
    return unit.CanMove();
}

bool CanCastCondition::Holds(BattleContext& context, const IUnit&) const
{
    // Asks about the player and not the unit, since it is the hero who casts.
    return context.CurrentPlayingPlayer->CanCast();
}

bool IsUnitTypeCondition::Holds(BattleContext&, const IUnit& unit) const
{
    return unit.UnitType() == m_Type;
}

bool HaveEnemyTypeCondition::Holds(BattleContext& context, const IUnit&) const
{
    // Views the single field as a list of one, so that the same filter serves here.
    return EnemyExistsGridCondition(IsOneOf({&m_Type, 1})).Evaluate(context);
}

bool IsEnemyInDistance::Holds(BattleContext& context, const IUnit& unit) const
{
    // Measured from the unit's front cell, and the limit itself counts: with m_Distance 3, an
    // enemy 3 away is enough and one 4 away is not. Without enemies the answer is no.
    return std::ranges::any_of(context.Enemies(),
                               [&](const IUnit* enemy) { return DistanceTo(*enemy, *unit.FrontCell()) <= m_Distance; });
}

bool TurnLessThanCondition::Holds(BattleContext& context, const IUnit&) const
{
    // The named turn is included: with m_Number 2 it holds in turn 2 and no longer in turn 3.
    return context.Turn.Number <= m_Number;
}

bool UnitHaveTargetTypeInRangeCondition::Holds(BattleContext& context, const IUnit&) const
{
    return UnitHaveTargetInRange::Evaluate(context, IsOneOf(m_Types));
}

bool UnitHaveTargetTypeNearbyCondition::Holds(BattleContext& context, const IUnit&) const
{
    return UnitHaveNearbyTargets::Evaluate(context, IsOneOf(m_Types));
}

}
