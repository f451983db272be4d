#pragma once

#include <algorithm>

#include "Game/Cards/Screens/Stacks/CombatModifiersPanel.h"

namespace Vardun
{

class GenericCaptionPanel;

using CombatModifications = std::vector<std::shared_ptr<const ICombatModification>>;

/// A rule of a battle as a small card: its first icon, and its captions one below the other.
class IconCombatModificationView final : public Engine::Component
{
public:
    void Setup(const ICombatModification& modification);

private:
    Engine::Ref<Engine::Icon> ModificationIcon;
    Engine::Ref<GenericCaptionPanel> Captions;

    BOOST_DESCRIBE_CLASS(IconCombatModificationView, (Engine::Component), (), (), (ModificationIcon, Captions))
};

/// Rules that belong together, under one icon.
class CombatModificatorGroup final : public Engine::Component
{
public:
    void Setup(const Engine::Sprite* groupIcon, const CombatModifications& modificators);

private:
    Engine::Ref<Engine::Icon> Icon;
    Engine::Ref<CombatModifiersPanel> Modificators;

    BOOST_DESCRIBE_CLASS(CombatModificatorGroup, (Engine::Component), (), (), (Icon, Modificators))
};

/// Where the groups of one key go.
struct GroupingParent
{
    std::string Key;
    Engine::Ref<Engine::SceneObject> Parent;
};

BOOST_DESCRIBE_STRUCT(GroupingParent, (), (Key, Parent))

/// A view for each group of rules, below the parent that its key names, or else below the first one.
template <class TKey, class TView>
class CombatModificatorGroupPanelBase : public Engine::Component
{
public:
    using Group = std::pair<TKey, CombatModifications>;

    void Setup(const std::vector<Group>& groups)
    {
        Clear();
        for (const Group& group : groups)
        {
            if (group.second.empty() || Parents.empty())
                continue;
            const auto named = std::ranges::find(Parents, GetGroupingKey(group.first), &GroupingParent::Key);
            TView& view = Engine::MakeCopy(*Prefab, (named == Parents.end() ? Parents.front() : *named).Parent.Get());
            SetupPrefab(view, group);
            m_Instances.push_back(&view);
        }
    }

    void Clear()
    {
        for (const Engine::Ref<TView>& view : std::exchange(m_Instances, {}))
            Engine::Destroy(&view->Owner());
    }

protected:
    virtual void SetupPrefab(TView& view, const Group& group) = 0;
    virtual std::string GetGroupingKey(const TKey& key) const = 0;

    Engine::Ref<TView> Prefab;
    std::vector<GroupingParent> Parents;

private:
    std::vector<Engine::Ref<TView>> m_Instances;

    BOOST_DESCRIBE_CLASS(CombatModificatorGroupPanelBase, (Engine::Component), (), (Prefab, Parents), ())
};

}
