#pragma once

#include <functional>

#include "Engine/Objects/Component.h"
#include "Game/Map/MapMessages.h"
#include "Game/Map/Objects/IInteractable.h"
#include "Game/Map/State/MapInstance.h"

namespace Engine
{
class Collider;
}

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class IWorldMap;
class IWorldMapMovement;
class InteractableMonoBase;

/// On the figure: how its map's detector searches.
class InteractablesSeeking final : public Engine::Component
{
public:
    float RepathDelay = 0.5f; // seconds from one pruning to the next
    float Radius = 0.0f;
    std::vector<std::string> DetectionMask; // layers

private:
    BOOST_DESCRIBE_CLASS(InteractablesSeeking, (Engine::Component), (RepathDelay, Radius, DetectionMask), (), ())
};

struct SeekTarget
{
    std::string Name;
    Engine::Ref<IMapInteractable> Object;
    MapInetractableType Type = MapInetractableType::Other;
    int Id = 0; // the object may be gone
};

/// Finds the objects around the figure that are still worth a visit.
class InteractablesDetector
{
public:
    using Filter = std::function<bool(InteractableMonoBase&)>;

    /// Without a filter, what is still guarded is left out.
    InteractablesDetector(float radius, std::uint32_t detectionMask, float repathDelay, Orlamet::ITimeService& time,
                          Filter detectionFilter = {});

    std::vector<SeekTarget> PossibleTargets;                       // nearest first
    std::vector<Engine::Ref<InteractableMonoBase>> RaycastTargets; // all that the last search came upon
    float Radius;

    void SetupCurrentMap(IWorldMapMovement& movement, const MapInstance& map, IWorldMap& worldMap);
    bool Initialised() const { return m_PlayerMovement && m_MonoMapObject; }

    /// Whether there is a target. When nothing at all is in reach, the earlier targets stay.
    Engine::Task<bool> Seek();
    void Clear();
    /// Now and then drops those of the nearest targets that are used up.
    void OnUpdate();
    bool IsValidTarget(InteractableMonoBase* object) const;

private:
    static constexpr std::size_t MostHits = 150;
    static constexpr std::size_t RepathTargets = 5;

    bool IsWorthAVisit(int id) const;

    std::uint32_t m_DetectionMask;
    float m_RepathDelay;
    Orlamet::ITimeService& m_Time;
    Filter m_DetectionFilter;

    Engine::Ref<IWorldMapMovement> m_PlayerMovement;
    MapInstance m_MapInstance;
    Engine::Ref<IWorldMap> m_MonoMapObject;
    std::vector<Engine::Collider*> m_hits;
    float m_NextRepath = 0.0f;
};

}
