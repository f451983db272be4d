/*
 * Reports visits to maps, the battle record of the newest map once the next one is reached, and
 * the opening of a map's barrier. The visit event pairs an enter with a leave in memory only. The
 * unlock event instead stores its record at every change, so the count goes on after a restart.
 * Hidden maps are left out of the first two events.
 */
#include "Game/Analytics/Events/MapEvents.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Battle/Setup/BattleSourceData.h"
#include "Game/Core/ChannelId.h"
#include "Game/Map/State/IMapService.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

ENGINE_TYPE(Vardun::MapUnlockStatistics);

namespace Vardun
{

void MapPlayAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_Time, m_MapService);
    Listen(ChannelId::Map::MAP_LEFT, this, &MapPlayAnalyticsEvent::HandleMapLeft);
    Listen(ChannelId::Map::MAP_ENTER, this, &MapPlayAnalyticsEvent::HandleMapEnter);
}

void MapPlayAnalyticsEvent::HandleMapEnter(int mapId)
{
    m_CurrentMap = m_MapService->GetMap(mapId);
    m_MapOpenTime = m_Time->Time();
}

void MapPlayAnalyticsEvent::HandleMapLeft(int mapId)
{
    // The visit is taken out before any test, so each enter yields one event at most: a second
    // leave, or one for another map id, finds or leaves nothing to report.
    const std::optional<MapInstance> map = std::exchange(m_CurrentMap, std::nullopt);
    if (!map || map->MapId != mapId || map->Settings->Hidden)
        return;
    SendEvent({{"map_name", map->Settings->SceneName},
               {"progress", Engine::RoundEven(static_cast<double>(map->Progress()), 2)},
               {"time_spent_in_map", m_Time->Time() - m_MapOpenTime}});
}

void MapUnlockAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    m_LastMap = LoadData<MapUnlockStatistics>();
    Orlamet::Require(context.ServiceLocator(), m_MapService);
    Listen(ChannelId::Map::MAP_LOADED, this, &MapUnlockAnalyticsEvent::OnMapLoaded);
    Listen(ChannelId::Combat::BATTLE_RESULTED, this, &MapUnlockAnalyticsEvent::OnBattleResult);
}

void MapUnlockAnalyticsEvent::OnMapLoaded(int mapId, bool firstLoad)
{
    const MapSettings& map = *m_MapService->GetMap(mapId).Settings;
    // Only the first load of a map that is not hidden moves the record on. The old record has to
    // be sent before it is replaced, and the very first map finds none to send. The new record
    // starts without battles and is saved at once.
    if (firstLoad && !map.Hidden)
    {
        if (m_LastMap && !m_LastMap->Map.empty())
            SendLastMap();
        m_LastMap = MapUnlockStatistics{.Map = map.SceneName};
        UpdateData(*m_LastMap);
    }
    // Worked out on every load, not just the first: a hidden or older map turns counting off, and
    // a return to the newest one turns it on again.
    m_HasLatestMapLoaded = m_LastMap && m_LastMap->Map == map.SceneName;
}

void MapUnlockAnalyticsEvent::SendLastMap()
{
    const BattleSessionStatistics& battles = m_LastMap->MapStatistics;
    SendEvent({{"map_name", m_LastMap->Map},
               {"last_map_battle_lost", battles.BattlesLost},
               {"last_map_battle_played", battles.BattlesPlayed()},
               {"last_map_battle_winrate", battles.WinRate()},
               {"last_map_battle_won", battles.BattlesWon}});
}

void MapUnlockAnalyticsEvent::OnBattleResult(const BattleResult& result)
{
    // The flag is true only while m_LastMap holds a value, which is what allows the dereference
    // below.
    if (!IsMap(result.Source.get()) || !m_HasLatestMapLoaded)
        return;
    m_LastMap->MapStatistics.LogBattleResult(result.Won());
    UpdateData(*m_LastMap);
}

void MapVipGateUnlockAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapService);
    Listen(ChannelId::Map::EXHAUST_INTERACTABLE, this, &MapVipGateUnlockAnalyticsEvent::OnObjectExhausted);
}

void MapVipGateUnlockAnalyticsEvent::OnObjectExhausted(int id)
{
    const MapInstance* map = m_MapService->CurrentMap();
    // The channel reports interactables by id, so the barrier is recognised by comparing with the
    // id in the settings of the current map.
    if (!map || id != map->Settings->AdditionalSettings.VIP_Id)
        return;
    SendEvent(
        {{"map_name", map->Settings->SceneName}, {"current_map_progress", Engine::RoundEven(map->Progress(), 2)}});
}

}
