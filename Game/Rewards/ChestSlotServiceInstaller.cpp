/*
 * Installs the chest slots service into the game context, passing on the installer's own
 * SlotsSize.
 */
#include "Game/Rewards/ChestSlotServiceInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Rewards/VardunChestSlotsService.h"

ENGINE_TYPE(Vardun::ChestSlotServiceInstaller);

namespace Vardun
{

void ChestSlotServiceInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<VardunChestSlotsService>(context, SlotsSize);
}

}
