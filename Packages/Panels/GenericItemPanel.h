#pragma once

#include "Packages/Panels/ItemPanel.h"

namespace Orlamet
{

/// Shows a list by one copy of a template for each item, all made anew with each list. For short lists that seldom
/// change:
///     class ArmyPanel : public GenericItemPanel<IUnitStack*, UnitStackView>
template <class T, class TPrefab>
class GenericItemPanel : public ItemPanel<TPrefab>
{
public:
    void Create(const std::vector<T>& items)
    {
        Clear();
        for (int i = 0; i < static_cast<int>(items.size()); i++)
        {
            TPrefab& instance = Instantiete(items[i]);
            SetupPrefab(items[i], instance, i);
            this->m_Instances.push_back(&instance);
        }
    }

    virtual void Clear()
    {
        for (const Engine::Ref<TPrefab>& instance : this->m_Instances)
            if (instance)
                Engine::Destroy(&instance->Owner());
        this->m_Instances.clear();
    }

protected:
    virtual TPrefab& Instantiete(const T& item) { return this->MakeInstance(); }
    virtual void SetupPrefab(const T& item, TPrefab& instance, int index) { SetupPrefab(item, instance); }
    virtual void SetupPrefab(const T& item, TPrefab& instance) = 0;

private:
    BOOST_DESCRIBE_CLASS(GenericItemPanel, (ItemPanel<TPrefab>), (), (), ())
};

}
