/*
 * Sets up the engine's loggers from an XML file in the content folder, then logs a first line
 * through them.
 */
#include "Packages/Logging/LoggingConfiguration.h"

#include <cstdlib>

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Files.h"

namespace Orlamet
{

void LoggingConfiguration::Configure()
{
    const std::string path = Engine::ContentFolder().FullPath("Logging.xml").value();
    Engine::DataFolder().MakeFolder("");
    // Has to come before the file is configured; the 1 replaces a value the environment already
    // has.
    setenv("VARDUN_DATA_FOLDER", Engine::DataFolder().Root().c_str(), 1); // for the file's paths
    Engine::Logger::Configure(path);
    Engine::Logger::Plain().Info("Initializing Loggin file ", path,
                                 " Debugb Build: ", Engine::Platform::Current().Device->IsDeveloperBuild);
}

}
