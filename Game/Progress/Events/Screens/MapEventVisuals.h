#pragma once

#include <span>

#include "Game/Progress/Events/Screens/VardunEventVisualPrefab.h"

namespace Engine
{
class Bar;
}

namespace Vardun
{

class EventMap;
class MapGameMode;
class MapInstanceDetail;
class RefreshingMapGameMode;

/// The poster of an event's map: how much of it is done, and the camps and chests that are left.
class MapEventVisualBase : public VardunEventVisualPrefab
{
protected:
    /// The revived objects count as untouched, though the map does not know it yet.
    void ShowMap(const EventMap& map, std::span<const int> revived = {});

private:
    Engine::Ref<MapInstanceDetail> m_MapGraphic;
    Engine::Ref<Engine::Label> m_Camps;
    Engine::Ref<Engine::Bar> m_ProgressBar;

    BOOST_DESCRIBE_CLASS(MapEventVisualBase, (VardunEventVisualPrefab), (), (), (m_MapGraphic, m_Camps, m_ProgressBar))
};

class MapGameModeVisualPrefab final : public MapEventVisualBase
{
public:
    void Initialize(IVardunGameContext& context, MapGameMode& mode);
    void Setup(ITimedEvent& timedEvent) override;

private:
    MapGameMode* m_Mode = nullptr;

    BOOST_DESCRIBE_CLASS(MapGameModeVisualPrefab, (MapEventVisualBase), (), (), ())
};

/// With the time until the map is refreshed.
class IntervalMapGameModeVisualPrefab final : public MapEventVisualBase
{
public:
    void Initialize(IVardunGameContext& context, RefreshingMapGameMode& mode);
    void Setup(ITimedEvent& timedEvent) override;

    /// For developers.
    void AdvanceInterval();

private:
    void EachFrame() override;
    void ShowInterval();

    Engine::Ref<Engine::Label> m_IntervalRemaining;
    Engine::Ref<Engine::SceneObject> m_NextInterval; // not seen in the last

    RefreshingMapGameMode* m_Mode = nullptr;
    int m_CurrentInterval = -1; // as it is shown
    Countdown m_Countdown;

    BOOST_DESCRIBE_CLASS(IntervalMapGameModeVisualPrefab, (MapEventVisualBase), (AdvanceInterval), (),
                         (m_IntervalRemaining, m_NextInterval))
};

using MapGamePrefabVisual = TimedEventPrefabVisualBase<MapGameModeVisualPrefab, MapGameMode>;
using IntervalMapGamePrefabVisual = TimedEventPrefabVisualBase<IntervalMapGameModeVisualPrefab, RefreshingMapGameMode>;

}
