#pragma once

#include <memory>

#include "Packages/FirebaseBridge/FirebaseAnalyticsService.h"

namespace Vardun
{

/// Hands every kind of number to the cloud's analytics as a number. What is neither that nor a text is left out.
class FirebaseAnalyticsBridge final : public Orlamet::IFirebaseAnalyticsBridge
{
public:
    void LogEvent(const std::string& name, const std::vector<Orlamet::LogParameter>& parameters = {}) override;
    /// Without its one parameter the event is not worth sending.
    void LogEvent(const std::string& name, const std::string& parameter, const Orlamet::AnalyticsValue& value);
};

class FirebaseAnalyticsServiceImpl final : public Orlamet::FirebaseAnalyticsService
{
public:
    explicit FirebaseAnalyticsServiceImpl(std::unique_ptr<Orlamet::IFirebaseAnalyticsBridge> analytics)
        : m_Analytics(std::move(analytics))
    {
    }

private:
    Orlamet::IFirebaseAnalyticsBridge& GetFirebaseBridge() override { return *m_Analytics; }

    std::unique_ptr<Orlamet::IFirebaseAnalyticsBridge> m_Analytics;
};

}
