/*
 * Builds plans for a unit: each strategy keeps selectors and conditions, and its BuildTree makes a
 * tree of Strategy nodes. Building plans nothing yet; actions are gathered only when the tree is
 * evaluated with a BattleTreeContext. The strategies for casting, moving and attacking are the
 * parts, and FightWaitFlightStrategy and CompositeStrategy join such parts through
 * IBehaviourStrategy without knowing their kinds. Parts are handed over at construction as shared
 * pointers, so one part may serve several strategies.
 */
#pragma once

#include "Game/Battle/Brains/Strategies/StrategyNodes.h"

namespace Vardun
{

/// A way to play, as a tree that plans.
class IBehaviourStrategy
{
public:
    using Tree = std::shared_ptr<Strategy::Node>;

    virtual ~IBehaviourStrategy() = default;
    // The caller shares ownership of the tree. What was planned is kept in the context and not in
    // the nodes, so evaluating a tree leaves the tree itself unchanged.
    virtual Tree BuildTree() const = 0;
};

class CastingStrategy final : public IBehaviourStrategy
{
public:
    // Both selectors move straight into m_Cast; only the condition is kept beside it.
    CastingStrategy(std::shared_ptr<IGridCondition> castCondition, std::shared_ptr<ISpellSelector> spells,
                    std::shared_ptr<ISpellTargetSelector> targets)
        : m_CastCondition(std::move(castCondition)), m_Cast(std::move(spells), std::move(targets))
    {
    }
    Tree BuildTree() const override;

private:
    std::shared_ptr<IGridCondition> m_CastCondition;
    SpellCastAction m_Cast;
};

// One kind of spell: the selector that finds it, and how much it is liked against the other kinds
// in the same list.
struct SpellTypeSelector
{
    std::shared_ptr<ISpellSelector> Selector;
    int Weight = 0; // 0 leaves it out
};

/// Likes some kinds of spells better than others.
class WeightedCastingStrategy : public IBehaviourStrategy
{
public:
    explicit WeightedCastingStrategy(std::vector<SpellTypeSelector> spellTypes) : m_SpellTypes(std::move(spellTypes)) {}
    Tree BuildTree() const override;

private:
    std::vector<SpellTypeSelector> m_SpellTypes;
};

// Differs from its base only in the list of selectors and weights that its constructor hands over;
// BuildTree is inherited.
class AttackCastingStrategy final : public WeightedCastingStrategy
{
public:
    AttackCastingStrategy();
};

class BuffDebuffCastingStrategy final : public WeightedCastingStrategy
{
public:
    BuffDebuffCastingStrategy();
};

class HealCastingStrategy final : public WeightedCastingStrategy
{
public:
    HealCastingStrategy();
};

// Which way to go is left entirely to the cell selector, so a new way of moving needs a new
// selector and no new tree.
class DefaultMovementStrategy : public IBehaviourStrategy
{
public:
    explicit DefaultMovementStrategy(std::shared_ptr<ICellSelector> cells) : m_CellSelector(std::move(cells)) {}
    Tree BuildTree() const override;

private:
    std::shared_ptr<ICellSelector> m_CellSelector;
};

// Only fixes the selector; the tree is the one of DefaultMovementStrategy.
class ClosestEnemyMovementStrategy final : public DefaultMovementStrategy
{
public:
    ClosestEnemyMovementStrategy() : DefaultMovementStrategy(std::make_shared<ClosestToTargetCellSelector>()) {}
};

/// To the nearest archer; without any, to the nearest enemy.
class ClosestRangedEnemyMovementStrategy final : public IBehaviourStrategy
{
public:
    Tree BuildTree() const override;
};

/// Where a blow destroys most.
class DefaultAttackStrategy final : public IBehaviourStrategy
{
public:
    explicit DefaultAttackStrategy(int variability = 1)
        : m_TargetSelector(std::make_shared<MostDamagedPowerUnitSelector>(variability))
    {
    }
    Tree BuildTree() const override;

private:
    std::shared_ptr<ITargetUnitSelector> m_TargetSelector;
};

class RangedFirstAttackStrategy final : public IBehaviourStrategy
{
public:
    Tree BuildTree() const override;
};

/// Attacks if it can, else waits if it should, else moves.
class FightWaitFlightStrategy final : public IBehaviourStrategy
{
public:
    // Flight comes before the wait condition here, although waiting is tried before moving.
    FightWaitFlightStrategy(std::shared_ptr<IBehaviourStrategy> attack, std::shared_ptr<IBehaviourStrategy> flight,
                            std::shared_ptr<IGridCondition> waitCondition)
        : m_AttackStrategy(std::move(attack)), m_FlightStrategy(std::move(flight)),
          m_WaitCondition(std::move(waitCondition))
    {
    }
    /// The usual one: in the first two turns it may wait rather than walk into an enemy's reach.
    explicit FightWaitFlightStrategy(float waitChance);
    Tree BuildTree() const override;

private:
    std::shared_ptr<IBehaviourStrategy> m_AttackStrategy;
    std::shared_ptr<IBehaviourStrategy> m_FlightStrategy;
    std::shared_ptr<IGridCondition> m_WaitCondition;
};

/// Casts and attacks, else attacks, else moves.
class CompositeStrategy : public IBehaviourStrategy
{
public:
    // All three have the same type, so swapped arguments would compile: the attack comes first,
    // then the cast, then the movement.
    CompositeStrategy(std::shared_ptr<IBehaviourStrategy> attack, std::shared_ptr<IBehaviourStrategy> cast,
                      std::shared_ptr<IBehaviourStrategy> movement)
        : m_AttackStrategy(std::move(attack)), m_CastStrategy(std::move(cast)),
          m_GridMovementStrategy(std::move(movement))
    {
    }
    Tree BuildTree() const override;

private:
    std::shared_ptr<IBehaviourStrategy> m_AttackStrategy;
    std::shared_ptr<IBehaviourStrategy> m_CastStrategy;
    std::shared_ptr<IBehaviourStrategy> m_GridMovementStrategy;
};

// A CompositeStrategy whose three parts are chosen by its constructor, from two chances alone.
class DefaultStrategy final : public CompositeStrategy
{
public:
    DefaultStrategy(float waitChance, float castChance);
};

}
