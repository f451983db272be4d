/*
 * Shows a number of copies by parking all present ones, then taking spares back before making new
 * ones. Each call runs the setup again for every copy shown, reused or new.
 */
#pragma once

#include "Packages/Panels/ItemPanel.h"

namespace Orlamet
{

/// Shows so many copies of a template, filled by their position.
template <class TPrefab>
class RecyclablePrefabPanel : public RecyclingPanel<TPrefab>
{
public:
    void Create(int count)
    {
        // From five copies, Create(3) parks five and takes three back. The last parked comes
        // first, so a copy can change its position.
        for (const Engine::Ref<TPrefab>& instance : this->m_Instances)
            if (instance)
                this->Park(*instance);
        this->m_Instances.clear();
        for (int i = 0; i < count; i++)
        {
            TPrefab& instance = TakeInstance();
            this->m_Instances.push_back(&instance);
            instance.Owner().SetIndex(i);
            instance.Owner().SetActive(true);
            SetupPrefab(instance, i);
        }
    }

protected:
    virtual void SetupPrefab(TPrefab& instance, int index) = 0;

private:
    /// The one that was parked last, if there is any.
    TPrefab& TakeInstance()
    {
        // Spares that have been destroyed in the meantime are dropped here.
        while (!this->m_Spares.empty())
        {
            const Engine::Ref<TPrefab> spare = this->m_Spares.back();
            this->m_Spares.pop_back();
            if (spare)
                return *spare;
        }
        return this->InstantiatePrefab();
    }

    BOOST_DESCRIBE_CLASS(RecyclablePrefabPanel, (RecyclingPanel<TPrefab>), (), (), ())
};

}
