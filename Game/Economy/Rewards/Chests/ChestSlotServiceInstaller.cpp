#include "Game/Economy/Rewards/Chests/ChestSlotServiceInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/Chests/VardunChestSlotsService.h"

ENGINE_TYPE(Vardun::ChestSlotServiceInstaller);

namespace Vardun
{

void ChestSlotServiceInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<VardunChestSlotsService>(context, SlotsSize);
}

}
