#pragma once

#include "Packages/Analytics/AnalyticsParams.h"
#include "Packages/FirebaseBridge/IFirebaseService.h"

namespace Orlamet
{

using LogParameter = AnalyticsParam;

struct EventRecord
{
    std::string EventName;
    std::vector<LogParameter> Parameters;
};

/// The way to the cloud's event analytics.
class IFirebaseAnalyticsBridge
{
public:
    virtual ~IFirebaseAnalyticsBridge() = default;
    virtual void LogEvent(const std::string& name, const std::vector<LogParameter>& parameters = {}) = 0;
};

/// Holds events back until the cloud backend is ready, and then logs them in their order.
class FirebaseAnalyticsService : public IFirebaseService
{
public:
    std::vector<EventRecord> EventCashe;

    bool IsInitialised() const { return m_Initialised; }
    void OnFirebaseInitialised() override;

protected:
    virtual IFirebaseAnalyticsBridge& GetFirebaseBridge() = 0;

private:
    bool m_Initialised = false;
};

}
