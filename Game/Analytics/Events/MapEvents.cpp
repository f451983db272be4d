#include "Game/Analytics/Events/MapEvents.h"

#include "Engine/Numbers/Rounding.h"
#include "Game/Core/ChannelId.h"
#include "Game/Map/State/IMapService.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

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
    const std::optional<MapInstance> map = std::exchange(m_CurrentMap, std::nullopt);
    if (!map || map->MapId != mapId || map->Settings->Hidden)
        return;
    SendEvent({{"map_name", map->Settings->SceneName},
               {"progress", Engine::RoundEven(static_cast<double>(map->Progress()), 2)},
               {"time_spent_in_map", m_Time->Time() - m_MapOpenTime}});
}

void MapVipGateUnlockAnalyticsEvent::Initialize(Orlamet::IGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_MapService);
    Listen(ChannelId::Map::EXHAUST_INTERACTABLE, this, &MapVipGateUnlockAnalyticsEvent::OnObjectExhausted);
}

void MapVipGateUnlockAnalyticsEvent::OnObjectExhausted(int id)
{
    const MapInstance* map = m_MapService->CurrentMap();
    if (!map || id != map->Settings->AdditionalSettings.VIP_Id)
        return;
    SendEvent({{"map_name", map->Settings->SceneName}, {"current_map_progress", Engine::RoundEven(map->Progress(), 2)}});
}

}
