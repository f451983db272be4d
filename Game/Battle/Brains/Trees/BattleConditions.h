/*
 * Declares the yes-or-no leaves that guard the branches of a battle's tree. The engine's
 * ConditionNode calls Check, which the base class answers once for all of them, and each leaf adds
 * only its own Holds. The leaves are const when asked and keep nothing between two questions;
 * their fields are settings, described to Boost.Describe so that they can be found by reflection.
 */
#pragma once

#include "Engine/Trees/TreeNodes.h"
#include "Game/Battle/Brains/Choices/GridConditions.h"

namespace Vardun
{

// Only pointers to it are held here, so the declaration is enough.
class UnitType;

/// A leaf of a tree that asks about the battle. Once the play is over, the answer is no.
class BattleConditionBaseTask : public Engine::ConditionNode
{
protected:
    // Called by Check only while the play goes on, so the unit is the one that plays now and is
    // alive. An override need not test for that again.
    virtual bool Holds(BattleContext& context, const IUnit& unit) const = 0;

private:
    // Final, so that no leaf can leave out the test for the end of the play.
    bool Check(const Engine::Blackboard& board) const final;

    BOOST_DESCRIBE_CLASS(BattleConditionBaseTask, (Engine::ConditionNode), (), (), ())
};

class CanAttackCondition final : public BattleConditionBaseTask
{
    // Private, as in the other leaves: it is reached through the base class's Check.
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    BOOST_DESCRIBE_CLASS(CanAttackCondition, (BattleConditionBaseTask), (), (), ())
};

class CanMoveCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    BOOST_DESCRIBE_CLASS(CanMoveCondition, (BattleConditionBaseTask), (), (), ())
};

/// The hero has not cast in this turn, and can pay a spell.
class CanCastCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    BOOST_DESCRIBE_CLASS(CanCastCondition, (BattleConditionBaseTask), (), (), ())
};

// Asks about the unit that plays now, not about its enemies.
class IsUnitTypeCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    // Compared by address, so it must point to the very object that the units of this type return.
    const UnitType* m_Type = nullptr;

    BOOST_DESCRIBE_CLASS(IsUnitTypeCondition, (BattleConditionBaseTask), (), (), (m_Type))
};

// Asks whether the enemy has a unit of this type, wherever it stands.
class HaveEnemyTypeCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    const UnitType* m_Type = nullptr;

    BOOST_DESCRIBE_CLASS(HaveEnemyTypeCondition, (BattleConditionBaseTask), (), (), (m_Type))
};

class IsEnemyInDistance final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    int m_Distance = 0; // at most

    BOOST_DESCRIBE_CLASS(IsEnemyInDistance, (BattleConditionBaseTask), (), (), (m_Distance))
};

class TurnLessThanCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    int m_Number = 0; // the last turn in which it holds

    BOOST_DESCRIBE_CLASS(TurnLessThanCondition, (BattleConditionBaseTask), (), (), (m_Number))
};

// Passes the question on to a grid condition without narrowing it to certain types.
class UnitHaveTargetInRangeCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit&) const override { return m_Condition->Evaluate(context); }

    // Made by default, so the leaf works without further setup. Holds dereferences it untested, so
    // a replacement must not be null.
    std::shared_ptr<UnitHaveTargetInRange> m_Condition = std::make_shared<UnitHaveTargetInRange>();

    BOOST_DESCRIBE_CLASS(UnitHaveTargetInRangeCondition, (BattleConditionBaseTask), (), (), (m_Condition))
};

// The same question for the listed types only. It needs no condition object, as it calls Evaluate
// with a filter.
class UnitHaveTargetTypeInRangeCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    // One match is enough for a unit to count. The filter looks into this list while Holds runs,
    // so it must not change meanwhile.
    std::vector<const UnitType*> m_Types;

    BOOST_DESCRIBE_CLASS(UnitHaveTargetTypeInRangeCondition, (BattleConditionBaseTask), (), (), (m_Types))
};

class UnitHaveTargetNearbyCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit&) const override { return m_Condition->Evaluate(context); }

    // Must not be null either, for the same reason as in UnitHaveTargetInRangeCondition.
    std::shared_ptr<UnitHaveNearbyTargets> m_Condition = std::make_shared<UnitHaveNearbyTargets>();

    BOOST_DESCRIBE_CLASS(UnitHaveTargetNearbyCondition, (BattleConditionBaseTask), (), (), (m_Condition))
};

// Narrows the question about nearby targets in the same way, by a filter over m_Types.
class UnitHaveTargetTypeNearbyCondition final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit& unit) const override;

    std::vector<const UnitType*> m_Types;

    BOOST_DESCRIBE_CLASS(UnitHaveTargetTypeNearbyCondition, (BattleConditionBaseTask), (), (), (m_Types))
};

/// The dearest of them: it searches the ways of every enemy who does not shoot.
class WillBecomeTargetAfterMove final : public BattleConditionBaseTask
{
    bool Holds(BattleContext& context, const IUnit&) const override
    {
        return WillMovePutMeInRangeCondition().Evaluate(context);
    }

    BOOST_DESCRIBE_CLASS(WillBecomeTargetAfterMove, (BattleConditionBaseTask), (), (), ())
};

}
