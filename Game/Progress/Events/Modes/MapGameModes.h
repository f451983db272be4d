#pragma once

#include "Game/Progress/Events/Modes/EventGameBase.h"
#include "Game/Progress/Events/Modes/EventMap.h"
#include "Game/Progress/Events/Modes/MapModeSettings.h"

namespace Vardun
{

struct MapGameModeData
{
    int Seed = 0;
    float GeneratedPower = 0.0f; // of the player's army when the event began
};
BOOST_DESCRIBE_STRUCT(MapGameModeData, (), (Seed, GeneratedPower))

/// A map that is played once in the event.
class MapGameMode final : public EventGameBase
{
public:
    explicit MapGameMode(const MapGameModeDefinition& definition)
        : Definition(definition), m_Map(*definition.MapModeSetting, definition)
    {
    }

    const MapGameModeDefinition& Definition;

    const EventMap& Map() const { return m_Map; }

    void Initialize(IVardunGameContext& context) override;
    void EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData) override;
    Engine::Task<> StartGame() override;
    void SaveData(TimedEventData& data) override;

private:
    void NoteProgress();

    EventMap m_Map;
    MapGameModeData m_ModeData;
};

struct IntervalMapData
{
    int Seed = 0;
    float GeneratedPower = 0.0f;
    int CurrentInterval = 0;
    std::vector<int> CompletedIntervals; // in which the map was done
    bool Refresh = false;                // they are still to come back in this interval
    std::vector<int> RefreshedIntervals; // in which they have come back
};
BOOST_DESCRIBE_STRUCT(IntervalMapData, (),
                      (Seed, GeneratedPower, CurrentInterval, CompletedIntervals, Refresh, RefreshedIntervals))

/// A map on which some objects come back with every interval.
class RefreshingMapGameMode final : public IntervalBasedGameMode
{
public:
    explicit RefreshingMapGameMode(const RefreshingMapGameModeDefinition& definition)
        : Definition(definition), m_Map(*definition.MapSetting, definition)
    {
    }

    const RefreshingMapGameModeDefinition& Definition;

    const EventMap& Map() const { return m_Map; }
    int IntervalCount() const override { return Definition.RefreshIntervalsCount; }
    /// They will be back when the player next comes.
    bool IsRefreshDue() const { return std::ranges::count(m_ModeData.RefreshedIntervals, CurrentInterval()) == 0; }

    void Initialize(IVardunGameContext& context) override;
    void EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData) override;
    Engine::Task<> StartGame() override;
    void SaveData(TimedEventData& data) override;

private:
    void GameFinished() override;

    EventMap m_Map;
    IntervalMapData m_ModeData;
};

}
