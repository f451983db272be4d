#pragma once

#include "Game/Battle/Brains/Choices/GameActions.h"
#include "Game/Battle/Brains/Choices/GridConditions.h"

/// Trees that are put together in code and only plan: they collect what a unit should do, and do none of it.
namespace Vardun::Strategy
{

enum class NodeState
{
    Success,
    Fail
};

class BattleTreeContext
{
public:
    explicit BattleTreeContext(Vardun::BattleContext& battle) : BattleContext(battle) {}

    Vardun::BattleContext& BattleContext;

    void AddAction(std::shared_ptr<IGameAction> action) { m_TurnActions.push_back(std::move(action)); }
    const std::vector<std::shared_ptr<IGameAction>>& Actions() const { return m_TurnActions; }
    void OnNewTurn() { m_TurnActions.clear(); }

private:
    std::vector<std::shared_ptr<IGameAction>> m_TurnActions;
};

class Node
{
public:
    virtual ~Node() = default;
    virtual NodeState Evaluate(BattleTreeContext& context) const = 0;
};

using Nodes = std::vector<std::shared_ptr<Node>>;

class ActionNode : public Node
{
public:
    explicit ActionNode(std::shared_ptr<IGameAction> action) : m_Action(std::move(action)) {}
    NodeState Evaluate(BattleTreeContext& context) const override;

private:
    std::shared_ptr<IGameAction> m_Action;
};

class ConditionActionNode final : public ActionNode
{
public:
    ConditionActionNode(std::shared_ptr<IGridCondition> condition, std::shared_ptr<IGameAction> action, int weight = 1)
        : ActionNode(std::move(action)), Weight(weight), m_Condition(std::move(condition))
    {
    }
    NodeState Evaluate(BattleTreeContext& context) const override;

    int Weight;

private:
    std::shared_ptr<IGridCondition> m_Condition;
};

/// Until one fails; what those before it have planned stays.
class Sequence final : public Node
{
public:
    explicit Sequence(Nodes nodes) : m_Nodes(std::move(nodes)) {}
    NodeState Evaluate(BattleTreeContext& context) const override;

private:
    Nodes m_Nodes;
};

/// Until one succeeds.
class Selector final : public Node
{
public:
    explicit Selector(Nodes nodes) : m_Nodes(std::move(nodes)) {}
    NodeState Evaluate(BattleTreeContext& context) const override;

private:
    Nodes m_Nodes;
};

/// The same in an order that the battle's chance draws by their weights.
class WeightedSelector final : public Node
{
public:
    using WeightedNodes = std::vector<std::shared_ptr<ConditionActionNode>>;

    explicit WeightedSelector(WeightedNodes nodes) : m_Nodes(std::move(nodes)) {}
    NodeState Evaluate(BattleTreeContext& context) const override;

private:
    WeightedNodes m_Nodes;
};

}
