#pragma once

#include <unordered_map>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/UI/UIPlace.h"
#include "Packages/Messages/HashString.h"
#include "Packages/Pools/FreeCopies.h"
#include "Packages/Services/IIdentificable.h"

namespace Orlamet
{

/// Keeps the copies of several templates for use again: projectiles, effects, floating texts. A pool of its own kind
/// says how its copies are reset:
///     class UnitEffectsPool : public PrefabPool<UnitEffectPrefab>
/// T is a component that is IIdentificable: its number is that of its template, which the template's name gives.
template <class T>
class PrefabPool : public Engine::Component
{
public:
    std::vector<Engine::Ref<T>> EffectsPrefabs; // the templates whose copies are made beforehand
    int PreloadCount = 0;                       // copies of each

    /// The pool of this kind that was created last.
    static inline Engine::Ref<PrefabPool> Instance;

    void Created() override { Instance = this; }
    void FirstFrame() override
    {
        for (const Engine::Ref<T>& prefab : EffectsPrefabs)
            FreeCopiesOf(*prefab);
    }

    /// An active copy at the parent's origin, with the template's scale.
    T& GetEffect(const T& prefab, Engine::SceneObject& parent)
    {
        T* waiting = FreeCopiesOf(prefab).Take();
        T& instance = waiting ? *waiting : MakeInstance(prefab);
        Engine::SceneObject& object = instance.Owner();
        Engine::Place& place = object.GetPlace();
        object.SetParent(&parent, Engine::Keep::LocalPlace);
        place.SetLocalScale(prefab.Owner().GetPlace().LocalScale());
        place.SetLocalPosition(glm::vec3(0.0f));
        object.SetActive(true);
        if (auto* rectangle = dynamic_cast<Engine::UIPlace*>(&place))
            rectangle->SetAnchoredPosition(glm::vec2(0.0f));
        return instance;
    }

    /// Giving the same copy back twice does no harm.
    void Release(T& instance)
    {
        instance.Owner().SetActive(false);
        instance.Owner().SetParent(&Owner(), Engine::Keep::LocalPlace);
        ResetInstance(instance);
        FreeCopies<T>& free = m_Free[instance.Id()];
        if (!free.Has(instance))
            free.Add(instance);
    }
    /// Takes back all copies that are out.
    void ReleaseAll()
    {
        for (const Engine::Ref<T>& copy : m_Copies)
            if (copy && copy->Owner().Parent() != &Owner())
                Release(*copy);
    }
    /// For a copy that is just being switched off and cannot move yet: takes it back in the next frame, unless it is in
    /// use again by then.
    void ReleaseInactive(T& instance) { Engine::RunOn(*this, ReleaseLater(&instance)); }

protected:
    /// Called for every new copy and for each that comes back.
    virtual void ResetInstance(T& instance) = 0;

private:
    Engine::Task<> ReleaseLater(Engine::Ref<T> instance)
    {
        co_await Engine::NextFrame();
        if (instance && !instance->Owner().IsActiveInScene())
            Release(*instance);
    }

    static int KeyOf(const T& prefab) { return GetDeterministicHashCode(prefab.Owner().Name); }

    FreeCopies<T>& FreeCopiesOf(const T& prefab)
    {
        const auto [found, isNew] = m_Free.try_emplace(KeyOf(prefab));
        if (isNew)
            for (int i = 0; i < PreloadCount; i++)
                found->second.Add(MakeInstance(prefab));
        return found->second;
    }

    T& MakeInstance(const T& prefab)
    {
        T& instance = MakeCopy(prefab, &Owner(), Engine::Keep::LocalPlace, Engine::Copied::Inactive);
        ResetInstance(instance);
        instance.SetId(KeyOf(prefab));
        m_Copies.push_back(&instance);
        return instance;
    }

    std::vector<Engine::Ref<T>> m_Copies;          // all that were made
    std::unordered_map<int, FreeCopies<T>> m_Free; // by the template's number

    BOOST_DESCRIBE_CLASS(PrefabPool, (Engine::Component), (EffectsPrefabs, PreloadCount), (), ())
};

}
