/*
 * Installs the clock first, because the timers manager is built with a pointer to it.
 */
#include "Game/Core/Time/TimersManagerInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Time/DebugTimeService.h"
#include "Game/Core/Time/VardunTimeComponentsManager.h"
#include "Packages/BuildInfo/BuildInfo.h"

namespace Vardun
{

ENGINE_TYPE(TimersManagerInstaller);

void TimersManagerInstaller::RegisterServices(IVardunGameContext& context)
{
    // The release date of the build is the earliest time that the clock believes of a device.
    auto& time = Install<DebugTimeService>(context, SettingsManager::BuildInfo().Released());
    auto* persistence = context.ServiceLocator().Get<Orlamet::IPersistenceManager>();
    // The persistence manager has to be registered before this installer runs.
    Orlamet::Guard::ThrowIfNull(persistence);
    Install<VardunTimeComponentsManager>(context, &time, persistence, PersistenceKey, MigrationPersistenceKey);
}

}
