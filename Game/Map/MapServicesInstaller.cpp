/*
 * Creates the services for maps, story, dungeons and promotions, and hands each its settings and
 * the services it builds on.
 */
#include "Game/Map/MapServicesInstaller.h"

#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Map/Dungeons/DungeonService.h"
#include "Game/Map/Dungeons/MapPromotionService.h"
#include "Game/Map/State/MapDataManager.h"
#include "Game/Map/State/MapGateService.h"
#include "Game/Map/State/MapService.h"
#include "Game/Map/Story/Storyteller.h"

ENGINE_TYPE(Vardun::MapServicesInstaller);

namespace Vardun
{

void MapServicesInstaller::RegisterServices(IVardunGameContext& context)
{
    // Comes first because the map service and the storyteller both take this same manager by
    // reference, and so share one state of the maps.
    MapDataManager& data = Install<MapDataManager>(context, SettingsManager::Maps());
    Install<MapService>(context, SettingsManager::Maps(), data);
    Install<MapGateService>(context);
    Install<Storyteller>(context, data);
    Install<DungeonService>(context, SettingsManager::Dungeons());
    Install<MapPromotionService>(context, SettingsManager::MapPromotions(), SettingsManager::Dungeons());
}

}
