#pragma once

#include <string>

namespace Orlamet
{

class ICrossPromoInstallDetector
{
public:
    virtual ~ICrossPromoInstallDetector() = default;

    virtual bool IsApplicationInstalled(const std::string& packageId) const = 0;
};

/// Asks the device, but only about what is a package name: the ids come from afar. No answer counts as no.
class AndroidAppDetector final : public ICrossPromoInstallDetector
{
public:
    bool IsApplicationInstalled(const std::string& packageId) const override;
};

}
