/*
 * Builds the chest slot service from the timers, a storage that migrates old records, and the two
 * numbers set on the installer.
 */
#include "Game/Economy/Rewards/Chests/ChestSlotServiceInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/Chests/VardunChestSlotsService.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

ENGINE_TYPE(ChestSlotServiceInstaller);

void ChestSlotServiceInstaller::RegisterServices(IVardunGameContext& context)
{
    auto& timers = Orlamet::Require<Orlamet::ITimersManager>(context.ServiceLocator());
    auto storage = std::make_unique<Orlamet::MigrationDataStorage<ChestSlots, ChestSlots>>(
        "Chest_Slots_System", "Chest_Slots", &ChestSlots::FromOld);
    // Registered while `storage` still owns the object; the next line moves it into the service,
    // and it must not be used here after that.
    storage->RegisterToManager(Orlamet::Require<Orlamet::IPersistenceManager>(context.ServiceLocator()));
    Install<VardunChestSlotsService>(context, SlotsSize, timers, std::move(storage), ConcurrentUnlocks);
}

}
