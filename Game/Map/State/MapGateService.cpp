#include "Game/Map/State/MapGateService.h"

#include "Game/Core/ChannelId.h"
#include "Game/Map/State/IMapService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(MapGateData);
ENGINE_TYPE(MapGatesData);

void MapGateService::Initialize(Orlamet::IGameContext& context)
{
    RegisterToManagerOf(context);
    Orlamet::Require(context.ServiceLocator(), m_MapService);
    Orlamet::Messages::Subscribe(ChannelId::Map::MAP_LOADED, this, &MapGateService::OnMapLoaded);
}

void MapGateService::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::Map::MAP_LOADED, this, &MapGateService::OnMapLoaded);
}

int MapGateService::GetKeyCount(GateKeyType type) const
{
    const auto found = m_Maps.find(m_MapService->LoadedMapId());
    return found == m_Maps.end() ? -1 : MapGateData(found->second).Keys(type);
}

void MapGateService::AddKey(GateKeyType type, int amount)
{
    const int mapId = m_MapService->LoadedMapId();
    if (mapId == -1)
        return;
    int& keys = m_Maps.try_emplace(mapId, MapGateData{mapId}).first->second.Keys(type);
    keys = static_cast<int>(std::clamp<std::int64_t>(std::int64_t{keys} + amount, 0, std::numeric_limits<int>::max()));
    Save();
    OnKeyCountChange(keys, type);
}

void MapGateService::ResetKeyCounts()
{
    const int mapId = m_MapService->LoadedMapId();
    if (mapId == -1)
        return;
    m_Maps[mapId] = {mapId};
    Save();
}

/// A map that was cleared keeps no keys.
void MapGateService::OnMapLoaded(int mapId, bool isFirstLoad)
{
    if (!isFirstLoad || !m_Maps.contains(mapId))
        return;
    ResetKeyCounts();
    OnKeyCountChange(0, GateKeyType::Progress);
    OnKeyCountChange(0, GateKeyType::Treasure);
}

void MapGateService::OnLoadSuccessful(MapGatesData record)
{
    m_Maps.clear();
    for (const MapGateData& map : record.Data)
        if (map.MapId != -1)
            m_Maps.try_emplace(map.MapId,
                               MapGateData{map.MapId, std::max(map.ProgressKeys, 0), std::max(map.TreasureKeys, 0)});
}

std::optional<MapGatesData> MapGateService::OnSave()
{
    MapGatesData record;
    for (const auto& [mapId, map] : m_Maps)
        record.Data.push_back(map);
    return record;
}

}
