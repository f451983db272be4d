/*
 * Installs the EventAggregator service into the game context when RegisterServices is called on
 * this installer.
 */
#include "Game/Startup/EventAggregatorInstaller.h"

#include "Engine/Types/Describe.h"
#include "Packages/GameEvents/EventAggregator.h"

ENGINE_TYPE(Vardun::EventAggregatorInstaller);

namespace Vardun
{

void EventAggregatorInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<Orlamet::EventAggregator>(context);
}

}
