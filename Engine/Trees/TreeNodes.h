#pragma once

#include "Engine/Trees/BehaviourTree.h"

namespace Engine
{

// Children that could not be read are left out.

/// One child after the other, until one fails.
class SequenceNode : public TreeNode
{
public:
    std::vector<std::shared_ptr<TreeNode>> Children;

    Task<bool> Run(const Blackboard& board) const override;

private:
    BOOST_DESCRIBE_CLASS(SequenceNode, (TreeNode), (Children), (), ())
};

/// The same, and it succeeds whatever becomes of them.
class OptionalNode : public SequenceNode
{
public:
    Task<bool> Run(const Blackboard& board) const override;

private:
    BOOST_DESCRIBE_CLASS(OptionalNode, (SequenceNode), (), (), ())
};

/// One child after the other, until one succeeds.
class SelectorNode : public TreeNode
{
public:
    std::vector<std::shared_ptr<TreeNode>> Children;

    Task<bool> Run(const Blackboard& board) const override;

private:
    BOOST_DESCRIBE_CLASS(SelectorNode, (TreeNode), (Children), (), ())
};

/// Another tree: the one in a variable, else the one named here. Without any it fails.
class SubTreeNode : public TreeNode
{
public:
    std::string Variable;
    const BehaviourTree* Tree = nullptr;

    Task<bool> Run(const Blackboard& board) const override;

private:
    BOOST_DESCRIBE_CLASS(SubTreeNode, (TreeNode), (Variable, Tree), (), ())
};

/// A question that is answered at once and changes nothing.
class ConditionNode : public TreeNode
{
public:
    bool Inverted = false;

    Task<bool> Run(const Blackboard& board) const final { co_return Check(board) != Inverted; }

protected:
    virtual bool Check(const Blackboard& board) const = 0;

private:
    BOOST_DESCRIBE_CLASS(ConditionNode, (TreeNode), (Inverted), (), ())
};

/// Holds by chance, 0 to 1: that in a variable, else the one given here.
class ChanceNode : public ConditionNode
{
public:
    std::string Variable;
    float Chance = 0.5f;

protected:
    bool Check(const Blackboard& board) const override;

private:
    BOOST_DESCRIBE_CLASS(ChanceNode, (ConditionNode), (Variable, Chance), (), ())
};

}
