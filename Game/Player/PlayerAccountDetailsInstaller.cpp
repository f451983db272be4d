/*
 * Installs the player's services into the game context, once the details settings are known to be
 * present.
 */
#include "Game/Player/PlayerAccountDetailsInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Player/Account/PlayerAccountService.h"
#include "Game/Player/Account/PlayerDataService.h"
#include "Game/Player/Account/PlayerDetailsService.h"
#include "Game/Player/Army/PlayerArmyService.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Game/Player/Roster/PlayerVardunService.h"

namespace Vardun
{

ENGINE_TYPE(PlayerAccountDetailsInstaller);

void PlayerAccountDetailsInstaller::RegisterServices(IVardunGameContext& context)
{
    // Checked before the first Install, because the settings are dereferenced further down and a
    // throw here leaves none of these services installed.
    Orlamet::Guard::ThrowIfNull(PlayerDetailsSettings);
    Install<PlayerDataService>(context);
    Install<PlayerDetailsService>(context, *PlayerDetailsSettings);
    Install<PlayerArmyService>(context);
    Install<PlayerVardunService>(context);
    Install<PlayerSpellBookService>(context);
    Install<PlayerAccountService>(context);
}

}
