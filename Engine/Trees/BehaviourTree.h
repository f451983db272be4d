#pragma once

#include <any>
#include <functional>
#include <map>

#include "Engine/Content/Asset.h"
#include "Engine/Tasks/Task.h"

namespace Engine
{

/// What the nodes of a tree know while it runs: values by name, and a source of chance.
class Blackboard
{
public:
    /// 0 to 1.
    std::function<float()> Chance;

    template <class T>
    void Set(std::string_view name, T value)
    {
        m_Variables.insert_or_assign(std::string(name), std::any(std::move(value)));
    }
    /// None when there is no such variable, or one of another type.
    template <class T>
    const T* Find(std::string_view name) const
    {
        const auto found = m_Variables.find(name);
        return found == m_Variables.end() ? nullptr : std::any_cast<T>(&found->second);
    }
    /// Throws std::out_of_range instead.
    template <class T>
    const T& Get(std::string_view name) const
    {
        if (const T* value = Find<T>(name))
            return *value;
        throw std::out_of_range("The blackboard has no " + std::string(name));
    }

private:
    std::map<std::string, std::any, std::less<>> m_Variables;
};

/// A step of a behaviour tree. It keeps nothing of a run, so one tree serves any number of players at once.
class TreeNode
{
public:
    virtual ~TreeNode() = default;
    /// Whether it succeeded; it may take many frames. The blackboard outlives the run.
    virtual Task<bool> Run(const Blackboard& board) const = 0;

private:
    BOOST_DESCRIBE_CLASS(TreeNode, (), (), (), ())
};

/// Decisions as designers write them:
///     "root": {"type": "SelectorNode", "children": [{"type": "AttackTask"}, {"type": "SkipTask"}]}
class BehaviourTree : public Asset
{
public:
    std::shared_ptr<TreeNode> Root;

    Task<bool> Run(const Blackboard& board) const { return Root->Run(board); }
    void CheckFields() override;

private:
    BOOST_DESCRIBE_CLASS(BehaviourTree, (Asset), (Root), (), ())
};

}
