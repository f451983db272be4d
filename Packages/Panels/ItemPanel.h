#pragma once

#include <climits>
#include <unordered_map>
#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "Packages/Services/IIdentificable.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Orlamet
{

/// What all panels share: they show copies of one template, below one object.
template <class TPrefab>
class ItemPanel : public Engine::Component
{
public:
    Engine::Ref<TPrefab> Prefab;
    Engine::Ref<Engine::SceneObject> PanelContent; // its own object when none is named

    /// What is shown, in the order of the list.
    const std::vector<Engine::Ref<TPrefab>>& Instances() const { return m_Instances; }
    /// None where there is none.
    TPrefab* GetPrefabInstance(int index) const
    {
        return index >= 0 && index < static_cast<int>(m_Instances.size()) ? m_Instances[index].Get() : nullptr;
    }

protected:
    TPrefab& MakeInstance()
    {
        return Engine::MakeCopy(*Prefab, PanelContent ? PanelContent.Get() : &Owner(), Engine::Keep::LocalPlace);
    }

    std::vector<Engine::Ref<TPrefab>> m_Instances;

private:
    BOOST_DESCRIBE_CLASS(ItemPanel, (Engine::Component), (Prefab, PanelContent), (), ())
};

/// One that never destroys its copies: those that are not needed wait, switched off, to be used again.
template <class TPrefab>
class RecyclingPanel : public ItemPanel<TPrefab>
{
protected:
    /// Makes one copy more.
    virtual TPrefab& InstantiatePrefab() { return this->MakeInstance(); }

    void Park(TPrefab& instance)
    {
        instance.Owner().SetActive(false);
        m_Spares.push_back(&instance);
    }

    std::vector<Engine::Ref<TPrefab>> m_Spares;

private:
    BOOST_DESCRIBE_CLASS(RecyclingPanel, (ItemPanel<TPrefab>), (), (), ())
};

/// Knows its copies by a number: a copy stays with its number as long as that is listed.
template <class TPrefab>
class IdentifiedPanel : public RecyclingPanel<TPrefab>
{
protected:
    TPrefab* InstanceOf(int id) const
    {
        for (const Engine::Ref<TPrefab>& instance : this->m_Instances)
            if (instance && instance->Id() == id)
                return instance.Get();
        return nullptr;
    }

    /// `update(instance, index)` fills a copy that there was before, `setup` a new one. Equal numbers share a copy.
    template <class Setup, class Update>
    void Show(const std::vector<int>& ids, Setup setup, Update update)
    {
        std::unordered_map<int, int> places;
        for (int i = 0; i < static_cast<int>(ids.size()); i++)
            places.try_emplace(ids[i], i);
        std::erase_if(this->m_Instances, [&](const Engine::Ref<TPrefab>& instance) {
            const bool isListed = instance && places.contains(instance->Id());
            if (instance && !isListed)
                this->Park(*instance);
            return !isListed;
        });
        for (int i = 0; i < static_cast<int>(ids.size()); i++)
        {
            if (TPrefab* present = InstanceOf(ids[i]))
            {
                update(*present, i);
                continue;
            }
            std::erase_if(this->m_Spares, [](const auto& spare) { return !spare; });
            if (const Engine::Ref<TPrefab> spare = PickRandom(this->m_Spares))
            {
                spare->SetId(ids[i]);
                update(*spare, i);
                spare->Owner().SetActive(true);
                this->m_Instances.push_back(spare);
                continue;
            }
            TPrefab& made = this->InstantiatePrefab();
            made.SetId(ids[i]);
            setup(made, i);
            this->m_Instances.push_back(&made);
        }

        const auto placeOf = [&](const Engine::Ref<TPrefab>& instance) {
            const auto place = places.find(instance->Id());
            return place == places.end() ? INT_MAX : place->second;
        };
        std::ranges::stable_sort(this->m_Instances, {}, placeOf);
        for (int i = 0; i < static_cast<int>(this->m_Instances.size()); i++)
            this->m_Instances[i]->Owner().SetIndex(i);
    }

private:
    BOOST_DESCRIBE_CLASS(IdentifiedPanel, (RecyclingPanel<TPrefab>), (), (), ())
};

}
