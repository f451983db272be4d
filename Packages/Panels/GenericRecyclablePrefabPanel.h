#pragma once

#include "Packages/Panels/ItemPanel.h"

namespace Orlamet
{

/// Shows a list by copies of a template that stay with their items from list to list, known by their numbers: cards of
/// a collection, rows of goals. T is an IIdentificable or points to one, TPrefab is one.
template <class T, class TPrefab>
class GenericRecyclablePrefabPanel : public IdentifiedPanel<TPrefab>
{
public:
    void Create(std::vector<T> items)
    {
        m_Objects = std::move(items);
        std::vector<int> ids;
        for (const T& item : m_Objects)
            ids.push_back(IdOf(item));
        this->Show(
            ids, [this](TPrefab& instance, int index) { SetupPrefab(m_Objects[index], instance, index); },
            [this](TPrefab& instance, int index) { UpdatePrefab(m_Objects[index], instance, index); });
    }

    using IdentifiedPanel<TPrefab>::GetPrefabInstance;
    TPrefab* GetPrefabInstance(const T& item) const { return this->InstanceOf(IdOf(item)); }

protected:
    /// Fills a new copy.
    virtual void SetupPrefab(const T& item, TPrefab& instance) = 0;
    virtual void SetupPrefab(const T& item, TPrefab& instance, int index) { SetupPrefab(item, instance); }
    /// Fills one that there was before, perhaps for another item.
    virtual void UpdatePrefab(const T& item, TPrefab& instance) {}
    virtual void UpdatePrefab(const T& item, TPrefab& instance, int index) { UpdatePrefab(item, instance); }

    std::vector<T> m_Objects; // the present list

private:
    static int IdOf(const T& item)
    {
        if constexpr (requires { item->Id(); })
            return item->Id();
        else if constexpr (requires { item.Id(); })
            return item.Id();
        else
            return item.Id;
    }

    BOOST_DESCRIBE_CLASS(GenericRecyclablePrefabPanel, (IdentifiedPanel<TPrefab>), (), (), ())
};

}
