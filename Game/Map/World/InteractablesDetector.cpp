/*
 * Keeps a list of map objects near the figure that are still worth a visit. Seek asks the physics
 * for colliders in a circle, narrows them to interactables that pass the filter, and turns the
 * valid ones into sorted targets; OnUpdate later prunes the front of that list. SetupCurrentMap
 * has to run before Seek, which uses the movement and the map without a check, whereas OnUpdate
 * tests Initialised itself.
 */
#include "Game/Map/World/InteractablesDetector.h"

#include "Engine/Physics2D/Collider.h"
#include "Game/Map/Objects/Behaviours/GuardableBaseInteractionBehaviour.h"
#include "Game/Map/Objects/InteractableMonoBase.h"
#include "Game/Map/Walking/IWorldMapMovement.h"
#include "Game/Map/World/IWorldMap.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(InteractablesSeeking);

namespace
{

bool IsUnguarded(InteractableMonoBase& object)
{
    const auto* guarded = object.Owner().Get<GuardableBaseInteractionBehaviour>();
    return !guarded || guarded->Guardsleft() < 1;
}

}

InteractablesDetector::InteractablesDetector(float radius, std::uint32_t detectionMask, float repathDelay,
                                             Orlamet::ITimeService& time, Filter detectionFilter)
    : Radius(radius), m_DetectionMask(detectionMask), m_RepathDelay(repathDelay), m_Time(time),
      m_DetectionFilter(detectionFilter ? std::move(detectionFilter) : &IsUnguarded)
{
}

void InteractablesDetector::SetupCurrentMap(IWorldMapMovement& movement, const MapInstance& map, IWorldMap& worldMap)
{
    m_PlayerMovement = &movement;
    m_MapInstance = map;
    m_MonoMapObject = &worldMap;
}

Engine::Task<bool> InteractablesDetector::Seek()
{
    const glm::vec3 figure = m_PlayerMovement->WorldPosition();
    Engine::Collider::FindInCircle(figure, Radius, m_DetectionMask, MostHits, m_hits);
    if (m_hits.empty())
        co_return false;

    RaycastTargets.clear();
    for (const Engine::Collider* hit : m_hits)
        if (auto* object = hit->Owner().Get<InteractableMonoBase>(); object && m_DetectionFilter(*object))
            if (RaycastTargets.empty() || RaycastTargets.back() != object) // a door has a trigger, too
                RaycastTargets.emplace_back(object);
    // PossibleTargets has not been cleared yet, so hits that the filter turns down also leave the
    // earlier targets in place, although the answer is false.
    if (RaycastTargets.empty())
        co_return false;
    std::ranges::stable_sort(RaycastTargets, {},
                             [&](const auto& object) { return glm::distance(object->WorldPosition(), figure); });

    PossibleTargets.clear();
    for (const Engine::Ref<InteractableMonoBase>& candidate : RaycastTargets)
        if (IsValidTarget(candidate.Get()))
        {
            // This cast cannot give null, because IsValidTarget has just made the same cast and
            // turned down whatever failed it.
            auto* object = dynamic_cast<IMapInteractable*>(candidate.Get());
            const MapInetractableType type = m_MonoMapObject->Interactables().GetObjectType(object->Id());
            PossibleTargets.push_back({object->Name(), object, type, object->Id()});
        }
    // Sorted a second time because the distance that counts here is the one to the interaction
    // point, not to the object's own position.
    std::ranges::stable_sort(PossibleTargets, {}, [&](const SeekTarget& target) {
        return glm::distance(target.Object->InteractionPoint(), figure);
    });
    co_return !PossibleTargets.empty();
}

void InteractablesDetector::Clear()
{
    RaycastTargets.clear();
    PossibleTargets.clear();
}

void InteractablesDetector::OnUpdate()
{
    if (!Initialised() || PossibleTargets.empty() || m_Time.Time() < m_NextRepath)
        return;
    // The index stays put after an erase, since the next target moves into the freed slot. With
    // seven targets and the second used up, the third moves to index 1 and the sixth to index 4,
    // so the sixth is checked in the same pass.
    for (std::size_t i = 0; i < std::min(PossibleTargets.size(), RepathTargets);)
        if (IsWorthAVisit(PossibleTargets[i].Id))
            i++;
        else
            PossibleTargets.erase(PossibleTargets.begin() + static_cast<std::ptrdiff_t>(i));
    m_NextRepath = m_Time.Time() + m_RepathDelay;
}

bool InteractablesDetector::IsValidTarget(InteractableMonoBase* object) const
{
    const auto* ofMap = dynamic_cast<const IMapInteractable*>(object);
    return ofMap && IsWorthAVisit(ofMap->Id());
}

bool InteractablesDetector::IsWorthAVisit(int id) const
{
    // A portal stays worth a visit even when the map's data does not list its id as active.
    return m_MapInstance.Data->IsActive(id) ||
           m_MonoMapObject->Interactables().GetObjectType(id) == MapInetractableType::Portal;
}

}
