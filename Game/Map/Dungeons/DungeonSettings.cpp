/*
 * Registers the dungeon settings types with the engine and builds the request that loads a map,
 * scaled to an army score where the map allows it.
 */
#include "Game/Map/Dungeons/DungeonSettings.h"

#include "Engine/Types/Describe.h"
#include "Game/Map/Settings/MapInteractablesSettings.h"

namespace Vardun
{

ENGINE_TYPE(DungeonSettings);
ENGINE_TYPE(DungeonSettingsCollection);

MapLoadSetup ScaledMapSetup(const MapSettings& map, float armyScore)
{
    // Settings of another kind give null here, and the request then carries no override.
    const auto* dynamic = dynamic_cast<const DynamicMapInteractableSettings*>(map.InteractableSettings());
    return {.MapId = map.Id, .InteractableSettingsOverride = dynamic ? dynamic->GetSettings(armyScore) : nullptr};
}

}
