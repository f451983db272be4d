#pragma once

#include "Engine/Content/Asset.h"
#include "Packages/Persistence/SerializableTime.h"
#include "Packages/Settings/ILocatorSettings.h"

namespace Orlamet
{

/// Names the build for players and logs.
class BuildInfo : public Engine::Asset, public ILocatorSettings
{
public:
    struct VersionInfo
    {
        std::string Version;
        int BuildVersion = 0;
        int Revision = 0;

        std::string ToString() const;

        BOOST_DESCRIBE_CLASS(VersionInfo, (), (Version, BuildVersion, Revision), (), ())
    };

    const VersionInfo& Version() const { return m_VersionInfo; }
    /// The day on which this version came out. A device that shows an earlier one has lost the time.
    Engine::DateTime Released() const { return m_Released; }
    std::string FormatBuildInfo() const { return "BuildInfo.Version : " + m_VersionInfo.ToString(); }

    /// Logs the version, once a process.
    void FieldsReady() override;

private:
    VersionInfo m_VersionInfo;
    SerializableDateTime m_Released;

    BOOST_DESCRIBE_CLASS(BuildInfo, (Engine::Asset), (), (), (m_VersionInfo, m_Released))
};

}
