/*
 * Builds the behaviour trees by which computer players decide what to do. Nothing is played here:
 * BuildTree joins conditions and actions into nodes, and whoever runs the tree gets the decisions.
 * Small strategies for casting, moving and attacking are nested in larger ones, up to
 * DefaultStrategy. The order of nodes is the order of preference, so moving a line changes how the
 * computer plays.
 */
#include "Game/Battle/Brains/Strategies/Strategies.h"

#include "Game/Battle/Brains/Choices/Measures.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

namespace
{

using std::make_shared;
using Tree = IBehaviourStrategy::Tree;

Tree Plan(std::shared_ptr<IGameAction> action)
{
    return make_shared<Strategy::ActionNode>(std::move(action));
}

Tree PlanIf(std::shared_ptr<IGridCondition> condition, std::shared_ptr<IGameAction> action)
{
    return make_shared<Strategy::ConditionActionNode>(std::move(condition), std::move(action));
}

// For steps that depend on each other: a later one is meant to follow only when those before it
// succeeded.
Tree InTurn(Strategy::Nodes nodes)
{
    return make_shared<Strategy::Sequence>(std::move(nodes));
}

// For alternatives: a later one is a fallback for when those before it did nothing.
Tree FirstOf(Strategy::Nodes nodes)
{
    return make_shared<Strategy::Selector>(std::move(nodes));
}

Tree StrikeIf(std::shared_ptr<IGridCondition> condition, const std::shared_ptr<ITargetUnitSelector>& targets)
{
    return PlanIf(std::move(condition), make_shared<AttackNearbyTarget>(targets));
}

Tree ChargeIf(std::shared_ptr<IGridCondition> condition, const std::shared_ptr<ITargetUnitSelector>& targets)
{
    // The condition guards only the move, since the strike is judged from the new cell. Both steps
    // share one selector, but it does not remember whom it picked.
    return InTurn({PlanIf(std::move(condition), make_shared<MoveToTargetInRange>(targets)),
                   Plan(make_shared<AttackNearbyTarget>(targets))});
}

}

Tree CastingStrategy::BuildTree() const
{
    return PlanIf(m_CastCondition, make_shared<SpellCastAction>(m_Cast));
}

Tree WeightedCastingStrategy::BuildTree() const
{
    Strategy::WeightedSelector::WeightedNodes nodes;
    // A weight of zero or less removes the entry. The same selector serves the condition and the
    // cast, so a kind of spell is offered only if the hero can pay for one.
    for (const auto& [spells, weight] : m_SpellTypes)
        if (weight > 0)
            nodes.push_back(make_shared<Strategy::ConditionActionNode>(make_shared<HaveCastableSpell>(spells),
                                                                       make_shared<SpellCastAction>(spells), weight));
    return make_shared<Strategy::WeightedSelector>(std::move(nodes));
}

// Weights are relative to each other. The last entry takes any spell, so an attack spell can come
// from there as well, and a hero with only other kinds still has something to cast.
AttackCastingStrategy::AttackCastingStrategy()
    : WeightedCastingStrategy({{make_shared<AttackSpellSelector>(), 6},
                               {make_shared<BuffSpellSelector>(), 2},
                               {make_shared<RandomSpellSelector>(), 1}})
{
}

BuffDebuffCastingStrategy::BuffDebuffCastingStrategy()
    : WeightedCastingStrategy({{make_shared<DebuffSpellSelector>(), 5},
                               {make_shared<BuffSpellSelector>(), 5},
                               {make_shared<RandomSpellSelector>(), 1}})
{
}

HealCastingStrategy::HealCastingStrategy()
    : WeightedCastingStrategy({{make_shared<HealSpellSelector>(), 5},
                               {make_shared<BuffSpellSelector>(), 2},
                               {make_shared<RandomSpellSelector>(), 1}})
{
}

Tree DefaultMovementStrategy::BuildTree() const
{
    return Plan(make_shared<MoveToCellInRange>(m_CellSelector));
}

Tree ClosestRangedEnemyMovementStrategy::BuildTree() const
{
    const auto toArchers = make_shared<ClosestToTargetCellSelector>(make_shared<RandomRangedEnemyTargetSelector>());
    // Any archer among the enemies is enough, however far away. The check keeps the selector from
    // looking for an archer when there is none; then the unit heads for the closest enemy.
    return FirstOf({PlanIf(make_shared<EnemyExistsGridCondition>(&IsRanged), make_shared<MoveToCellInRange>(toArchers)),
                    ClosestEnemyMovementStrategy().BuildTree()});
}

Tree DefaultAttackStrategy::BuildTree() const
{
    // The charge comes first, so the unit looks for a better cell before it strikes. When it
    // already stands on the chosen one the move has nothing to do and the charge fails; the plain
    // strike covers that case.
    return FirstOf({ChargeIf(make_shared<UnitHaveTargetInRange>(), m_TargetSelector),
                    StrikeIf(make_shared<UnitHaveNearbyTargets>(), m_TargetSelector)});
}

Tree RangedFirstAttackStrategy::BuildTree() const
{
    const auto archers = make_shared<RandomRangedEnemyTargetSelector>();
    const auto anybody = make_shared<RandomEnemyTargetUnitSelector>();
    // Archers come before anybody else, even when that means walking: an archer in reach is
    // preferred to another enemy next to the unit. Within each pair, striking from the spot comes
    // before moving.
    return FirstOf({StrikeIf(make_shared<UnitHaveRangedTargetNearby>(), archers),
                    ChargeIf(make_shared<UnitHaveRangedTargetInRange>(), archers),
                    StrikeIf(make_shared<UnitHaveNearbyTargets>(), anybody),
                    ChargeIf(make_shared<UnitHaveTargetInRange>(), anybody)});
}

FightWaitFlightStrategy::FightWaitFlightStrategy(float waitChance)
    : FightWaitFlightStrategy(
          make_shared<DefaultAttackStrategy>(), make_shared<ClosestRangedEnemyMovementStrategy>(),
          make_shared<CompositeGridCondition>(ConditionType::And, std::vector<std::shared_ptr<IGridCondition>>{
                                                                      make_shared<MaxTurnGridCondition>(2),
                                                                      make_shared<ShouldWaitCondition>(waitChance),
                                                                      make_shared<WillMovePutMeInRangeCondition>()}))
{
}

Tree FightWaitFlightStrategy::BuildTree() const
{
    // Waiting is considered only when the attack came to nothing, and moving only when the unit
    // does not wait. Despite its name, the flight part is any movement strategy; the default one
    // walks towards the enemy.
    return FirstOf({m_AttackStrategy->BuildTree(), PlanIf(m_WaitCondition, make_shared<WaitAction>()),
                    m_FlightStrategy->BuildTree()});
}

Tree CompositeStrategy::BuildTree() const
{
    // Built once and placed twice, so both branches share the same nodes.
    const Tree attack = m_AttackStrategy->BuildTree();
    // Without the second branch, a hero who does not cast would keep the unit from attacking, as
    // the first branch needs the cast to succeed.
    return FirstOf({InTurn({m_CastStrategy->BuildTree(), attack}), attack, m_GridMovementStrategy->BuildTree()});
}

// The attack part already holds waiting and moving of its own, so the last movement strategy is
// reached only when all of that did nothing.
DefaultStrategy::DefaultStrategy(float waitChance, float castChance)
    : CompositeStrategy(make_shared<FightWaitFlightStrategy>(waitChance),
                        make_shared<CastingStrategy>(make_shared<ShouldCastCondition>(castChance),
                                                     make_shared<RandomSpellSelector>(),
                                                     make_shared<SpellTypeSpellTargetSelector>()),
                        make_shared<ClosestRangedEnemyMovementStrategy>())
{
}

}
