/*
 * Switches, destroys, delays and finds scene objects. The overloads for objects and components
 * meet in SetActive, with OwnerOf leading from a component to its object. The searches return
 * plain pointers that own nothing, so they must not be kept beyond the life of the objects.
 */
#include "Packages/Utilities/Objects/SceneObjects.h"

#include "Engine/Objects/Scenes.h"
#include "Engine/Text/Culture.h"

namespace Orlamet
{

using Engine::Component;
using Engine::Ref;
using Engine::SceneObject;

namespace
{

// Null for a missing component and for one without an owner; SetActive then does nothing.
SceneObject* OwnerOf(const Ref<Component>& component)
{
    return component && component->HasOwner() ? &component->Owner() : nullptr;
}

void SetActive(const Ref<SceneObject>& object, bool active)
{
    if (object)
        object->SetActive(active);
}

void SetChildrenActive(const Ref<SceneObject>& object, bool active)
{
    // Changes the direct children and leaves the object's own state alone.
    if (object)
        for (SceneObject* child : object->Children())
            child->SetActive(active);
}

// Takes the action by value, so the coroutine holds it through the pause, after Execute has
// returned.
Engine::Task<> CallAfter(std::function<void()> action, float delay)
{
    co_await Engine::WaitGame(delay);
    action();
}

}

void Activate(const Ref<SceneObject>& object)
{
    SetActive(object, true);
}

void Activate(const Ref<Component>& component)
{
    SetActive(OwnerOf(component), true);
}

void Deactivate(const Ref<SceneObject>& object)
{
    SetActive(object, false);
}

void Deactivate(const Ref<Component>& component)
{
    SetActive(OwnerOf(component), false);
}

void EnableChildern(const Ref<SceneObject>& object)
{
    SetChildrenActive(object, true);
}

void DisableChildern(const Ref<SceneObject>& object)
{
    SetChildrenActive(object, false);
}

void DestroySave(const Ref<SceneObject>& object)
{
    Engine::Destroy(object.Get());
}

// Does not go through OwnerOf as the switches do, so the object itself stays.
void DestroySave(const Ref<Component>& component)
{
    Engine::Destroy(component.Get());
}

Engine::Routine Execute(Component& component, std::function<void()> action, float delay)
{
    return Engine::RunOn(component, CallAfter(std::move(action), delay));
}

int CompareGameObjects(const SceneObject& a, const SceneObject& b)
{
    return Engine::CompareNames(a.Name, b.Name);
}

std::vector<SceneObject*> SortedByName(std::vector<SceneObject*> objects)
{
    // Stable, so objects with equal names keep the order they came in.
    std::ranges::stable_sort(objects, [](const auto* a, const auto* b) { return CompareGameObjects(*a, *b) < 0; });
    return objects;
}

std::vector<SceneObject*> FindGameObjectsOfTag(std::string_view tag)
{
    return SortedByName(Engine::Scenes::Tagged(tag));
}

SceneObject* FindChildByTag(const SceneObject& parent, std::string_view tag)
{
    // An empty tag would otherwise match the first child that has no tag.
    if (!tag.empty())
        for (SceneObject* child : parent.Children())
            if (child->Tag == tag)
                return child;
    return nullptr;
}

}
