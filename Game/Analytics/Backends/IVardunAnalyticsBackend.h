#pragma once

#include "Packages/Analytics/IAnalyticsBackend.h"

namespace Vardun
{

/// A backend that knows who the player is.
class IVardunAnalyticsBackend : public Orlamet::IAnalyticsBackend
{
public:
    virtual void SetUserId(const std::string& id) = 0;
    /// Sends what it has held back.
    virtual void Flush() {}
    virtual void SetUserProperty(const std::string& name, const std::string& value) {}
};

}
