/*
 * Hands out copies of one template and takes them back. The first frame makes a stock in advance,
 * and Get adds to it when nothing waits. Setup and cleanup come from the caller or from the
 * virtual defaults, and both run while the copy is switched off.
 */
#pragma once

#include <functional>

#include "Engine/Objects/SceneObject.h"
#include "Packages/Pools/FreeCopies.h"

namespace Orlamet
{

/// Keeps the copies of one template for use again.
template <class T>
class MonoPool : public Engine::Component
{
public:
    static constexpr int Growth = 500; // copies made whenever none is left

    Engine::Ref<T> Prefab;
    int InitPoolSize = 0;

    void FirstFrame() override { IncreasePool(InitPoolSize); }

    void IncreasePool(int number)
    {
        for (int i = 0; i < number; i++)
            m_Free.Add(MakeCopy(*Prefab, &Owner(), Engine::Keep::LocalPlace, Engine::Copied::Inactive));
    }

    /// An active copy below the parent.
    T& Get(Engine::SceneObject& parent)
    {
        return Get(parent, [this](T& item) { SetupAction(item); });
    }
    T& Get(Engine::SceneObject& parent, const std::function<void(T&)>& setup)
    {
        T* waiting = m_Free.Take();
        // Also reached when all waiting copies were destroyed meanwhile, since Take passes over
        // those. The whole growth is made within this one call.
        if (!waiting)
        {
            IncreasePool(Growth);
            waiting = m_Free.Take();
        }
        T& item = *waiting;
        // The parent is set before the setup, so the action already finds the item in its new
        // place.
        item.Owner().SetParent(&parent);
        setup(item);
        item.Owner().SetActive(true);
        return item;
    }

    void Release(T& item)
    {
        Release(item, [this](T& released) { CleanupAction(released); });
    }
    void Release(T& item, const std::function<void(T&)>& cleanup)
    {
        item.Owner().SetActive(false);
        cleanup(item);
        item.Owner().SetParent(&Owner());
        // Add does not look for duplicates, so an item may be released only once for each Get.
        m_Free.Add(item);
    }

protected:
    virtual void SetupAction(T& item) {}
    virtual void CleanupAction(T& item) {}

private:
    FreeCopies<T> m_Free;

    BOOST_DESCRIBE_CLASS(MonoPool, (Engine::Component), (Prefab, InitPoolSize), (), ())
};

}
