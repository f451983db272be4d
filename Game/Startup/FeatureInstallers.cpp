#include "Game/Startup/FeatureInstallers.h"

#include "Engine/Types/Describe.h"
#include "Game/Map/MapServices.h"
#include "Game/Rewards/VardunChestSlotsService.h"
#include "Game/Shop/VardunShopDataService.h"
#include "Game/Shop/VardunSpecialOffersAggregator.h"
#include "Game/Startup/ChannelId.h"
#include "Game/TimedEvents/ITimedEvent.h"
#include "Game/TimedEvents/TimedEventsSystem.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(ChestSlotServiceInstaller);
ENGINE_TYPE(MapServicesInstaller);
ENGINE_TYPE(ShopInstaller);
ENGINE_TYPE(SpecialOffersInstaller);
ENGINE_TYPE(TimedEventsInstaller);

void ChestSlotServiceInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<VardunChestSlotsService>(context, SlotsSize);
}

void MapServicesInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<MapDataManager>(context);
    Install<MapService>(context);
    Install<DungeonService>(context);
}

void ShopInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<VardunShopDataService>(context);
}

void SpecialOffersInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<VardunSpecialOffersAggregator>(context);
}

void TimedEventsInstaller::RegisterServices(IVardunGameContext& context)
{
    m_System = &Install<TimedEventsSystem>(context);
}

void TimedEventsInstaller::Initialize(IVardunGameContext&)
{
    m_System->OnEventStart.Add(this, &TimedEventsInstaller::OnEventStart);
    m_System->OnEventFinished.Add(this, &TimedEventsInstaller::OnEventFinished);
}

void TimedEventsInstaller::DeInitialize()
{
    m_System->OnEventStart.Remove(this, &TimedEventsInstaller::OnEventStart);
    m_System->OnEventFinished.Remove(this, &TimedEventsInstaller::OnEventFinished);
}

void TimedEventsInstaller::OnEventStart(ITimedEvent& event)
{
    Orlamet::Messages::Publish(ChannelId::TimedEvents::EVENT_STARTED, event);
}

void TimedEventsInstaller::OnEventFinished(ITimedEvent& event)
{
    Orlamet::Messages::Publish(ChannelId::TimedEvents::EVENT_FINISHED, event);
}

}
