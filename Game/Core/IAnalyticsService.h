#pragma once

#include <string>

#include "Packages/Services/IService.h"

namespace Vardun
{

class IAnalyticsService : public virtual Orlamet::IService
{
public:
    /// Who the player is for analytics; made at the first question.
    virtual std::string ZorvId() = 0;
    /// Another profile brings its own.
    virtual void SetZorvId(const std::string& id, bool setBackends) = 0;
};

}
