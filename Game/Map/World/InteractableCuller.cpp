/*
 * Rebuilds one reused list of the scene objects that are working and whose position lies in the
 * area the map's camera sees at the time of the call.
 */
#include "Game/Map/World/InteractableCuller.h"

#include "Engine/Drawing/Camera.h"
#include "Game/Map/World/IWorldMap.h"

namespace Vardun
{

ENGINE_TYPE(InteractableCuller);

const std::vector<Engine::SceneObject*>& InteractableCuller::VisibleObjects()
{
    const IWorldMap& map = *Engine::Ref(Owner().GetAbove<IWorldMap>());
    const Engine::Area seen = map.MapCamera().Seen();
    m_Visible.clear();
    for (const Engine::Ref<IMapInteractable>& object : map.Interactables().Interactables())
    {
        if (!object || !object->MonoObject().IsWorking())
            continue;
        const glm::vec2 position = object->WorldPosition();
        // Clamping leaves a point unchanged only if it already lies within both corners, so a
        // position exactly on the edge counts as seen.
        if (glm::clamp(position, seen.Low, seen.High) == position)
            m_Visible.push_back(&object->MonoObject().Owner());
    }
    return m_Visible;
}

}
