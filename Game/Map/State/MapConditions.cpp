/*
 * Works out the answers to three conditions anew on each call, from the saved records or the
 * loaded map. Where the record, map or object is missing, the answer is false.
 */
#include "Game/Map/State/MapConditions.h"

#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Settings/MapSettings.h"
#include "Game/Map/World/IWorldMap.h"

namespace Vardun
{

bool MapRankReached::IsTrue()
{
    const auto& maps = SettingsManager::Maps().AllMaps();
    const auto first = std::ranges::find(maps, m_MapRank, &MapSettings::MapRank);
    return first != maps.end() && Service().LoadMap((*first)->Id);
}

bool FigureIsBeside::IsTrue()
{
    // The limit itself is too far: 2.9 is near, 3.0 is not.
    constexpr float Near = 3.0f;
    const IWorldMap* map = Service().LoadedMap();
    const IMapInteractable* object = map ? map->Interactables().Find(m_ObjectId) : nullptr;
    return object && glm::distance(map->PlayerPosition(), object->WorldPosition()) < Near;
}

bool MapObjectExhaustedCondition::IsTrue()
{
    const MapData* map = Service().LoadMap(m_MapId);
    // Being active is the opposite of being exhausted, hence the unequal sign.
    return map && map->IsActive(m_ObjectId) != m_ShouldBeExhausted;
}

}
