/*
 * Evaluates the planning trees: control runs down from the root, and action nodes append their
 * action to the one BattleTreeContext that is passed along. Success of an action node means that
 * the action was planned, not that it was carried out. Nothing is taken back on a failure, so the
 * order of the nodes is the order of the plan.
 */
#include "Game/Battle/Brains/Strategies/StrategyNodes.h"

#include "Game/Battle/BattleContext.h"

namespace Vardun::Strategy
{

NodeState ActionNode::Evaluate(BattleTreeContext& context) const
{
    context.AddAction(m_Action);
    return NodeState::Success;
}

NodeState ConditionActionNode::Evaluate(BattleTreeContext& context) const
{
    return m_Condition->Evaluate(context.BattleContext) ? ActionNode::Evaluate(context) : NodeState::Fail;
}

NodeState Sequence::Evaluate(BattleTreeContext& context) const
{
    for (const std::shared_ptr<Node>& node : m_Nodes)
        if (node->Evaluate(context) == NodeState::Fail)
            return NodeState::Fail;
    return NodeState::Success;
}

NodeState Selector::Evaluate(BattleTreeContext& context) const
{
    for (const std::shared_ptr<Node>& node : m_Nodes)
        if (node->Evaluate(context) == NodeState::Success)
            return NodeState::Success;
    return NodeState::Fail;
}

NodeState WeightedSelector::Evaluate(BattleTreeContext& context) const
{
    // Works on a copy, since nodes that failed are struck out and m_Nodes must stay whole for the
    // next evaluation.
    for (WeightedNodes left = m_Nodes; !left.empty();)
    {
        int total = 0;
        for (const auto& node : left)
            total += node->Weight;
        int draw = context.BattleContext.Random.Range(0, total);
        auto picked = left.begin();
        // With weights 1, 2 and 3 and a draw of 5, the 1 is taken off, then the 2, and the third
        // node is picked. The last node is taken without a comparison, so picked never reaches the
        // end.
        for (; picked + 1 != left.end() && (*picked)->Weight < draw; ++picked)
            draw -= (*picked)->Weight;
        if ((*picked)->Evaluate(context) == NodeState::Success)
            return NodeState::Success;
        // The total is summed anew in the next round, so the remaining nodes share the whole
        // chance.
        left.erase(picked);
    }
    return NodeState::Fail;
}

}
