#pragma once

#include <map>

#include "Engine/Objects/Scenes.h"
#include "Packages/Pools/FreeCopies.h"

namespace Orlamet
{

/// Keeps free copies of templates under keys of the game's choice. A cache of its own kind hears of every new copy.
/// A key without a template is a programming error: std::out_of_range.
template <class Name, class Type>
class ObjectCache
{
public:
    virtual ~ObjectCache() = default;

    /// With `createParent`, the copies live below an object of that name, which may outlive scene changes.
    void Initialize(std::string name, bool createParent, bool dontDestroy, bool setActiveStatus)
    {
        m_SetActiveStatus = setActiveStatus;
        if (!createParent)
            return;
        m_CacheParent = &Engine::MakeObject(std::move(name));
        if (dontDestroy)
            Engine::Scenes::SurviveScenes(*m_CacheParent);
    }
    virtual void DeInitialize() { Clear(); }

    /// The first template of a key stays. Makes `count` copies, or only as many as are missing to have so many free.
    void Allocate(const Name& name, const Type& prefab, int count, bool newInstances)
    {
        m_Prefabs.try_emplace(name, const_cast<Type*>(&prefab));
        AllocateNew(name, newInstances ? count : count - Count(name));
    }
    void AllocateNew(const Name& name, int count)
    {
        const Type& prefab = *m_Prefabs.at(name);
        auto& free = m_Cache[name];
        for (int i = 0; i < count; i++)
        {
            Type& copy = MakeCopy(prefab, m_CacheParent.Get());
            copy.Owner().SetActive(m_SetActiveStatus);
            free.Add(copy);
            OnNewInstance(name, copy);
        }
    }

    bool HasPrefab(const Name& name) const { return m_Prefabs.contains(name); }
    bool HasFree(const Name& name) const { return Count(name) > 0; }
    int Count(const Name& name) const
    {
        const auto free = m_Cache.find(name);
        return free == m_Cache.end() ? 0 : free->second.Count();
    }

    /// The copy that waits longest; none when none is free.
    Type* TryGet(const Name& name)
    {
        const auto free = m_Cache.find(name);
        return free == m_Cache.end() ? nullptr : free->second.Take();
    }
    /// The same, or a new one. The caller places and activates it.
    Type& Get(const Name& name)
    {
        if (!HasFree(name))
            AllocateNew(name, 1);
        return *TryGet(name);
    }
    void Return(const Name& name, Type& instance, bool setParent)
    {
        auto& free = m_Cache.at(name);
        if (setParent)
            instance.Owner().SetParent(m_CacheParent.Get(), Engine::Keep::LocalPlace);
        instance.Owner().SetActive(m_SetActiveStatus);
        free.Add(instance);
    }

    /// Forgets all templates and destroys the free copies; those that are out stay.
    void Clear()
    {
        for (auto& [name, free] : m_Cache)
            while (Type* instance = free.Take())
                Engine::Destroy(&instance->Owner());
        m_Cache.clear();
        m_Prefabs.clear();
    }

protected:
    virtual void OnNewInstance(const Name& name, Type& newInstance) = 0;

private:
    Engine::Ref<Engine::SceneObject> m_CacheParent;
    std::map<Name, FreeCopies<Type>> m_Cache;
    std::map<Name, Engine::Ref<Type>> m_Prefabs;
    bool m_SetActiveStatus = false;
};

}
