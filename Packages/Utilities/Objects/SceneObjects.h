#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Tasks/Waits.h"

namespace Orlamet
{

template <class T>
bool IsNullOrDestroyed(const Engine::Ref<T>& object)
{
    return !object;
}

// These do nothing for a missing or destroyed object. A component stands for its object.

void Activate(const Engine::Ref<Engine::SceneObject>& object);
void Activate(const Engine::Ref<Engine::Component>& component);
void Deactivate(const Engine::Ref<Engine::SceneObject>& object);
void Deactivate(const Engine::Ref<Engine::Component>& component);
/// All direct children.
void EnableChildern(const Engine::Ref<Engine::SceneObject>& object);
void DisableChildern(const Engine::Ref<Engine::SceneObject>& object);

void DestroySave(const Engine::Ref<Engine::SceneObject>& object);
/// Only the component, not its object.
void DestroySave(const Engine::Ref<Engine::Component>& component);

/// Calls the action after so many seconds of game time, in a later turn at the earliest; never when the component is
/// switched off or destroyed before.
Engine::Routine Execute(Engine::Component& component, std::function<void()> action, float delay);

/// By their names, as people sort them: below 0, 0 or above 0.
int CompareGameObjects(const Engine::SceneObject& a, const Engine::SceneObject& b);
std::vector<Engine::SceneObject*> SortedByName(std::vector<Engine::SceneObject*> objects);
/// All active objects with the tag, sorted by name.
std::vector<Engine::SceneObject*> FindGameObjectsOfTag(std::string_view tag);
/// The objects of all active components of the class, sorted by name.
template <class T>
std::vector<Engine::SceneObject*> FindGameObjectsWithComponent()
{
    std::vector<Engine::SceneObject*> found;
    for (T* component : Engine::Scenes::AllOf<T>())
        found.push_back(&component->Owner());
    return SortedByName(std::move(found));
}
/// The first direct child with the tag; none for an empty tag.
Engine::SceneObject* FindChildByTag(const Engine::SceneObject& parent, std::string_view tag);

/// On the object or an active one below it that has this name.
template <class T>
T* GetComponentInChildrenByName(const Engine::SceneObject& object, std::string_view name)
{
    if (!object.IsActive())
        return nullptr;
    if (object.Name == name)
        if (T* found = object.Get<T>())
            return found;
    for (const Engine::SceneObject* child : object.Children())
        if (T* found = GetComponentInChildrenByName<T>(*child, name))
            return found;
    return nullptr;
}

/// Everything on the object and below it, then the object's own first one once more.
template <class T>
std::vector<T*> GetComponentsWithChildren(const Engine::SceneObject& object, bool includeInactive = false)
{
    std::vector<T*> found = object.GetAllBelow<T>(includeInactive ? Engine::Search::All : Engine::Search::Active);
    if (T* own = object.Get<T>())
        found.push_back(own);
    return found;
}

/// Everything in the whole tree that the object belongs to; what is on its topmost object comes more than once.
template <class T>
std::vector<T*> GetComponentsInHierarchy(Engine::SceneObject& object, bool includeInactive = false)
{
    const Engine::SceneObject& top = object.Topmost();
    const std::vector<T*> own = top.GetAll<T>();
    std::vector<T*> found = own;
    const auto add = [&](const std::vector<T*>& more) { found.insert(found.end(), more.begin(), more.end()); };
    add(top.GetAllBelow<T>(includeInactive ? Engine::Search::All : Engine::Search::Active));
    if (includeInactive || top.IsActiveInScene())
        add(own);
    add(own);
    return found;
}

}
