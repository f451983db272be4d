#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Startup/Updates/IApplicationUpdateService.h"

namespace Vardun
{

/// This is the first run of a new version: of any, or of the one that is given.
class AppWasUpdated final : public ServiceCondition<IApplicationUpdateService>
{
public:
    explicit AppWasUpdated(int version = AnyVersion) : m_Version(version) {}

    bool IsTrue() override
    {
        const VersionInfoData data = Service().VersionData();
        return data.AppWasUpdated && (m_Version == AnyVersion || data.CurrentVersion == m_Version);
    }

private:
    static constexpr int AnyVersion = -1;

    int m_Version;
};

}
