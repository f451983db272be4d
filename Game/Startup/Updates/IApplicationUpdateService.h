#pragma once

#include <cstdint>

#include <boost/describe/class.hpp>

#include "Game/Core/AppUpdate.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// Versions are whole numbers, as SettingsConstants::APP_VERSION gives them.
struct VersionInfoData
{
    std::int32_t LastVersion = 0;
    std::int32_t CurrentVersion = 0;
    bool AppWasUpdated = false; // since the last run

    BOOST_DESCRIBE_CLASS(VersionInfoData, (), (LastVersion, CurrentVersion, AppWasUpdated), (), ())
};

class IApplicationUpdateService : public virtual Orlamet::IService
{
public:
    virtual VersionInfoData VersionData() const = 0;
};

}
