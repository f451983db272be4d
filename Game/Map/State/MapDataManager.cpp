/*
 * Holds the records of the maps in memory as shared objects, and converts them to and from the
 * saved form. Loading replaces the whole list.
 */
#include "Game/Map/State/MapDataManager.h"

#include "Game/Map/Settings/MapSettings.h"

namespace Vardun
{

ENGINE_TYPE(MapData);
ENGINE_TYPE(MapsData);

std::shared_ptr<MapData> MapDataManager::Find(int mapId) const
{
    const auto found = std::ranges::find(m_Maps, mapId, &MapData::MapId);
    return found == m_Maps.end() ? nullptr : *found;
}

std::shared_ptr<MapData> MapDataManager::Add(int mapId)
{
    // Does not look for an existing record, so call Find first: of two with one id, Find would see
    // only the earlier.
    m_Maps.emplace_back(std::make_shared<MapData>())->MapId = mapId;
    return m_Maps.back();
}

void MapDataManager::Delete(int mapId)
{
    // For an unknown id Find gives null, which equals no entry, so nothing is erased.
    std::erase(m_Maps, Find(mapId));
}

bool MapDataManager::IsListed(int mapId) const
{
    const MapSettings* map = m_MapSettings.TryGet(mapId);
    return map && !map->Hidden;
}

int MapDataManager::CurrentMapId() const
{
    if (IsListed(m_CurrentMapId))
        return m_CurrentMapId;
    // Stands in when the remembered map is hidden or unknown; -1 means that there are no maps.
    return m_MapSettings.AllMaps().empty() ? -1 : m_MapSettings.AllMaps().front()->Id;
}

void MapDataManager::SetCurrentMap(int mapId)
{
    if (IsListed(mapId))
        m_CurrentMapId = mapId;
}

void MapDataManager::OnLoadSuccessful(MapsData record)
{
    m_CurrentMapId = record.CurrentMapId;
    m_Maps.clear();
    for (MapData& map : record.Maps)
    {
        map.ProgresInteractablesCount = std::max(map.ProgresInteractablesCount, 0);
        map.ProgressIgnore = std::max(map.ProgressIgnore, 0);
        // Of several records with one id, the first is kept.
        if (!Find(map.MapId))
            m_Maps.push_back(std::make_shared<MapData>(std::move(map)));
    }
}

std::optional<MapsData> MapDataManager::OnSave()
{
    // Must come before the copying, or changes that listeners make now would miss this save.
    OnSaving();
    MapsData record{CurrentMapId()};
    for (const std::shared_ptr<MapData>& map : m_Maps)
        record.Maps.push_back(*map);
    return record;
}

}
