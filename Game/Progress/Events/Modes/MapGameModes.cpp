/*
 * Runs two kinds of event map: one that is played once, and one on which chosen objects come back
 * with each interval. EventStart takes the saved record or makes a new one, then begins the map
 * with the army power kept in it. StartGame enters the map, waits until the player leaves and
 * passes the progress on to the event. SaveData writes the record as JSON; for the refreshed map
 * it also notes whether a refresh was still due, which the next EventStart relies on.
 */
#include "Game/Progress/Events/Modes/MapGameModes.h"

#include "Game/Core/ChannelId.h"
#include "Game/Progress/Events/Screens/MapEventVisuals.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(MapGameModeData);
ENGINE_TYPE(IntervalMapData);

void MapGameMode::Initialize(IVardunGameContext& context)
{
    EventGameBase::Initialize(context);
    m_Map.Initialize(context.ServiceLocator());
    m_EventVisual = std::make_unique<MapGamePrefabVisual>(*this, Definition.EventMapVisualPrefab, context);
}

void MapGameMode::EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData)
{
    EventGameBase::EventStart(timedEvent, eventData);
    const std::optional<MapGameModeData> saved = ReadRecord<MapGameModeData>(eventData);
    m_ModeData = saved ? *saved : MapGameModeData{NewSeed(), ArmyScoreIn(Definition.Environment())};
    EnsureScore(m_ModeData.GeneratedPower, Definition.Environment());
    // The last argument is true only when no record was read, that is, when the map starts afresh.
    m_Map.Begin(timedEvent, m_ModeData.GeneratedPower, !saved);
    for (BattleInteractableSettings& battle : m_Map.Objects().Battles)
        battle.OverrideHeroStats = true;
}

Engine::Task<> MapGameMode::StartGame()
{
    co_await m_Map.Enter();
    GameStarted();

    Orlamet::Messages::Subscribe(ChannelId::Map::PICKUP_OBJECT, this, &MapGameMode::NoteProgress);
    co_await m_Map.WaitForLeave();
    Orlamet::Messages::Unsubscribe(ChannelId::Map::PICKUP_OBJECT, this, &MapGameMode::NoteProgress);

    NoteProgress(); // a pickup is told before its object is gone
    GameFinished();
}

void MapGameMode::NoteProgress()
{
    m_Event->SetProgress(m_Map.Instance().Progress());
}

void MapGameMode::SaveData(TimedEventData& data)
{
    data.EventData = Engine::Json::Write(m_ModeData);
}

// The map that is refreshed.

void RefreshingMapGameMode::Initialize(IVardunGameContext& context)
{
    IntervalBasedGameMode::Initialize(context);
    m_Map.Initialize(context.ServiceLocator());
    m_EventVisual = std::make_unique<IntervalMapGamePrefabVisual>(*this, Definition.VisualPrefab, context);
}

void RefreshingMapGameMode::EventStart(ITimedEvent& timedEvent, const TimedEventData& eventData)
{
    IntervalBasedGameMode::EventStart(timedEvent, eventData);
    const std::optional<IntervalMapData> saved = ReadRecord<IntervalMapData>(eventData);
    FollowClock();
    m_ModeData = saved ? *saved : IntervalMapData{NewSeed(), ArmyScoreIn(Definition.Environment()), CurrentInterval()};
    // Without a due refresh, the recorded interval counts as refreshed. A new event that starts in
    // interval 0 has Refresh false, so 0 is added and nothing is due until interval 1. A record
    // saved in interval 2 with Refresh true adds nothing, so the objects still come back if it is
    // 2 now.
    if (!m_ModeData.Refresh)
        Orlamet::AddUnique(m_ModeData.RefreshedIntervals, m_ModeData.CurrentInterval);
    EnsureScore(m_ModeData.GeneratedPower, Definition.Environment());
    m_Map.Begin(timedEvent, m_ModeData.GeneratedPower, !saved);
}

Engine::Task<> RefreshingMapGameMode::StartGame()
{
    if (IsRefreshDue())
    {
        // Kept before the wait, as entering may last into the next interval, and that one must
        // still get its own refresh.
        const int interval = CurrentInterval();
        co_await m_Map.Enter(Definition.RefreshingInteractableIds);
        m_ModeData.RefreshedIntervals.push_back(interval);
    }
    else
        co_await m_Map.Enter();
    GameStarted();

    co_await m_Map.WaitForLeave();
    GameFinished();
}

void RefreshingMapGameMode::GameFinished()
{
    const float progress = m_Map.Instance().Progress();
    // Leaving a finished map again in the same interval must not count that interval twice.
    if (progress >= 1.0f && std::ranges::count(m_ModeData.CompletedIntervals, CurrentInterval()) == 0)
        m_ModeData.CompletedIntervals.push_back(CurrentInterval());
    m_Event->SetProgress(progress);
    IntervalBasedGameMode::GameFinished();
}

void RefreshingMapGameMode::SaveData(TimedEventData& data)
{
    m_ModeData.CurrentInterval = CurrentInterval();
    m_ModeData.Refresh = IsRefreshDue();
    data.EventData = Engine::Json::Write(m_ModeData);
}

}
