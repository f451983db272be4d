#include "Game/Player/PlayerAccountDetailsInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Player/PlayerDetailsService.h"

namespace Vardun
{

ENGINE_TYPE(PlayerAccountDetailsInstaller);

void PlayerAccountDetailsInstaller::RegisterServices(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(PlayerDetailsSettings);
    Install<PlayerDetailsService>(context, *PlayerDetailsSettings);
}

}
