/*
 * Each installer registers a single sign-in service through the inherited Install, and none refers
 * to another, so leaving one out needs no change to the rest.
 */
#include "Game/Online/Cloud/SignInInstallers.h"

#include "Engine/Types/Describe.h"
#include "Game/Online/Cloud/SignInServices.h"

namespace Vardun
{

ENGINE_TYPE(DefaultSignInInstaller);
ENGINE_TYPE(FacebookInstaller);
ENGINE_TYPE(AppleSignInInstaller);

void DefaultSignInInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<DefaultSignInService>(context);
}

void FacebookInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<FacebookService>(context);
}

void AppleSignInInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<AppleSignInService>(context);
}

}
