#include "Game/Economy/Rewards/Chests/ChestSlotServiceInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/Chests/VardunChestSlotsService.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

ENGINE_TYPE(ChestSlotServiceInstaller);

void ChestSlotServiceInstaller::RegisterServices(IVardunGameContext& context)
{
    auto& timers = context.ServiceLocator().Require<Orlamet::ITimersManager>();
    auto storage = std::make_unique<Orlamet::MigrationDataStorage<ChestSlots, ChestSlots>>(
        "Chest_Slots_System", "Chest_Slots", &ChestSlots::FromOld);
    storage->RegisterToManager(context.ServiceLocator().Require<Orlamet::IPersistenceManager>());
    Install<VardunChestSlotsService>(context, SlotsSize, timers, std::move(storage), ConcurrentUnlocks);
}

}
