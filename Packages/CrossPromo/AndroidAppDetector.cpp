/*
 * Looks up an application on the device, turning a platform error into a logged "not installed".
 */
#include "Packages/CrossPromo/AndroidAppDetector.h"

#include "Engine/Platform/AppCatalogue.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Platform/PlatformError.h"
#include "Packages/CrossPromo/StorePage.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Orlamet
{

bool AndroidAppDetector::IsApplicationInstalled(const std::string& packageId) const
{
    try
    {
        // The order matters: an id that is no package name never reaches the device.
        return IsPackageName(packageId) && Engine::Platform::Current().InstalledApps->Has(packageId);
    }
    catch (const Engine::PlatformError& error)
    {
        LogOf<AndroidAppDetector>().Error(error.what());
        return false;
    }
}

}
