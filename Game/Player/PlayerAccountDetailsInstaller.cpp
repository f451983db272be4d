#include "Game/Player/PlayerAccountDetailsInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Player/Account/PlayerDetailsService.h"
#include "Game/Player/PlayerServices.h"

namespace Vardun
{

ENGINE_TYPE(PlayerAccountDetailsInstaller);

void PlayerAccountDetailsInstaller::RegisterServices(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(PlayerDetailsSettings);
    Install<PlayerDataService>(context);
    Install<PlayerDetailsService>(context, *PlayerDetailsSettings);
    Install<PlayerArmyService>(context);
    Install<PlayerVardunService>(context);
    Install<PlayerSpellBookService>(context);
    Install<PlayerAccountService>(context);
}

}
