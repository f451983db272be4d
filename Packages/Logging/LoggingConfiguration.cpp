#include "Packages/Logging/LoggingConfiguration.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Storage/Files.h"

namespace Orlamet
{

void LoggingConfiguration::Configure()
{
    const std::string path = Engine::ContentFolder().FullPath("Logging.xml").value();
    Engine::Logger::Plain().Info("Initializing Loggin file ", path,
                                 " Debugb Build: ", Engine::Platform::Current().Device->IsDeveloperBuild);
    Engine::Logger::Configure(path);
}

}
