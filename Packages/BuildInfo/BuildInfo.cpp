/*
 * Formats the version of the build and logs it when the fields are ready.
 */
#include "Packages/BuildInfo/BuildInfo.h"

#include "Engine/Debug/Logger.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"

namespace Orlamet
{

std::string BuildInfo::VersionInfo::ToString() const
{
    return Engine::Format("{0}.{1}.{2}", Version, BuildVersion, Revision);
}

void BuildInfo::FieldsReady()
{
    // One flag serves all instances, so a second asset logs nothing.
    static bool isPrinted = false;
    if (!std::exchange(isPrinted, true))
        Engine::Logger::Plain().Info(FormatBuildInfo());
}

}

ENGINE_TYPE(Orlamet::BuildInfo);
ENGINE_TYPE(Orlamet::BuildInfo::VersionInfo);
