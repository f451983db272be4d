#pragma once

#include "Packages/Panels/ItemPanel.h"

namespace Orlamet
{

/// Shows a copy of a template for each number of a list; TPrefab is an IIdentificable that knows what its number means.
template <class TPrefab>
class GenericPrefabSelectPanel : public IdentifiedPanel<TPrefab>
{
public:
    void Create(const std::vector<int>& ids)
    {
        this->Show(
            ids, [this](TPrefab& instance, int index) { SetupPrefab(instance, index); },
            [this](TPrefab& instance, int index) { UpdatePrefab(instance, index); });
    }

protected:
    /// Fills a new copy.
    virtual void SetupPrefab(TPrefab& instance) = 0;
    virtual void SetupPrefab(TPrefab& instance, int index) { SetupPrefab(instance); }
    /// Fills one that there was before, perhaps under another number.
    virtual void UpdatePrefab(TPrefab& instance) {}
    virtual void UpdatePrefab(TPrefab& instance, int index) { UpdatePrefab(instance); }

private:
    BOOST_DESCRIBE_CLASS(GenericPrefabSelectPanel, (IdentifiedPanel<TPrefab>), (), (), ())
};

}
