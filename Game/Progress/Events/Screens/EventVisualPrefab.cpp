/*
 * Registers the base of the event popups and empties a parent object before new content goes in.
 */
#include "Game/Progress/Events/Screens/EventVisualPrefab.h"

namespace Vardun
{

ENGINE_TYPE(EventVisualPrefab);

void DestroyChildren(Engine::SceneObject& parent)
{
    for (Engine::SceneObject* child : parent.Children())
        Engine::Destroy(child);
}

}
