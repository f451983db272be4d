/*
 * Registers the services of several game areas, one installer for each. Most have the context
 * install a service by its type, while AdBridgeInstaller registers an object that already exists.
 */
#include "Game/Startup/FeatureInstallers.h"

#include "Engine/Types/Describe.h"
#include "Game/Ads/AdEventRequest.h"
#include "Game/Map/MapServices.h"
#include "Game/Rewards/VardunChestSlotsService.h"
#include "Packages/GameEvents/EventAggregator.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(ChestSlotServiceInstaller);
ENGINE_TYPE(MapServicesInstaller);
ENGINE_TYPE(AdBridgeInstaller);
ENGINE_TYPE(EventAggregatorInstaller);

void ChestSlotServiceInstaller::RegisterServices(IVardunGameContext& context)
{
    // The slot count is handed on to the service as a constructor argument.
    Install<VardunChestSlotsService>(context, SlotsSize);
}

void MapServicesInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<MapDataManager>(context);
    Install<MapService>(context);
    Install<DungeonService>(context);
}

void AdBridgeInstaller::RegisterServices(IVardunGameContext& context)
{
    // Throws here, at registration, when no request is set, so that a null pointer never reaches
    // the dependency manager.
    Orlamet::Guard::ThrowIfNull(Request.Get());
    context.DependencyManager().Register(Request.Get());
}

void EventAggregatorInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<Orlamet::EventAggregator>(context);
}

}
