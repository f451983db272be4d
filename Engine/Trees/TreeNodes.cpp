/*
 * Runs tree nodes as coroutines that await one child at a time and hand success or failure to
 * their parent. Null children are skipped.
 */
#include "Engine/Trees/TreeNodes.h"

#include "Engine/Types/Describe.h"

namespace Engine
{

Task<bool> SequenceNode::Run(const Blackboard& board) const
{
    for (const std::shared_ptr<TreeNode>& child : Children)
        if (child && !co_await child->Run(board))
            co_return false;
    // Without children a sequence succeeds, whereas a selector fails.
    co_return true;
}

Task<bool> OptionalNode::Run(const Blackboard& board) const
{
    co_await SequenceNode::Run(board);
    co_return true;
}

Task<bool> SelectorNode::Run(const Blackboard& board) const
{
    for (const std::shared_ptr<TreeNode>& child : Children)
        if (child && co_await child->Run(board))
            co_return true;
    co_return false;
}

Task<bool> SubTreeNode::Run(const Blackboard& board) const
{
    const auto* given = board.Find<const BehaviourTree*>(Variable);
    // A variable that is missing, of another type or null falls back to Tree.
    const BehaviourTree* tree = given && *given ? *given : Tree;
    co_return tree&& co_await tree->Run(board);
}

bool ChanceNode::Check(const Blackboard& board) const
{
    const float* given = board.Find<float>(Variable);
    const float chance = given ? *given : Chance;
    // A draw of exactly 1 is not below a chance of 1, hence the second test. The draw comes first,
    // so the board's Chance must be set even then.
    return board.Chance() < chance || chance >= 1.0f;
}

}

ENGINE_TYPE(Engine::SequenceNode);
ENGINE_TYPE(Engine::OptionalNode);
ENGINE_TYPE(Engine::SelectorNode);
ENGINE_TYPE(Engine::SubTreeNode);
ENGINE_TYPE(Engine::ConditionNode);
ENGINE_TYPE(Engine::ChanceNode);
