/*
 * Puts the advertisement request hub into the game's service container, and stops with an error
 * when its reference was left unset.
 */
#include "Game/Online/Ads/AdBridgeInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Online/Ads/AdEventRequest.h"
#include "Packages/Services/Guard.h"

ENGINE_TYPE(Vardun::AdBridgeInstaller);

namespace Vardun
{

void AdBridgeInstaller::RegisterServices(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(Request.Get());
    context.DependencyManager().Register(Request.Get());
}

}
