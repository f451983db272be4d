#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

namespace Engine
{

struct AnalyticsParameter
{
    std::string Name;
    std::variant<std::string, std::int64_t, double> Value;

    bool operator==(const AnalyticsParameter&) const = default;
};

using AnalyticsParameters = std::vector<AnalyticsParameter>;

/// Counts what players do, in the cloud. Each call may fail with a `PlatformError`.
class EventAnalytics
{
public:
    virtual ~EventAnalytics() = default;

    virtual void SetUserId(const std::string& id) = 0;
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;
    virtual void LogEvent(const std::string& name, const AnalyticsParameters& parameters) = 0;
};

struct AdRevenue
{
    std::string MonetisationNetwork;
    std::string MediationNetwork;
    std::string Currency;
    double Revenue = 0.0;
    AnalyticsParameters Parameters;
};

struct AttributionSetup
{
    std::string AppKey;
    std::string AppId; // in the store
    bool LogsForDebugging = false;
    bool CollectsConsent = false;   // reads what the player has answered in the consent form
    bool ObservesPurchases = false; // learns by itself what the store sells, subscriptions apart
};

/// The player was told of another application.
struct PromotedApp
{
    std::string AppId;
    std::string Campaign;
    AnalyticsParameters Parameters;
};

/// Finds out where players come from, and what they bring. Each call may fail with a `PlatformError`.
class Attribution
{
public:
    virtual ~Attribution() = default;

    virtual void SetCustomerUserId(const std::string& id) = 0;
    /// Once in the life of the process.
    virtual void Start(const AttributionSetup& setup) = 0;
    virtual bool IsStarted() const = 0;

    virtual void SendEvent(const std::string& name, const AnalyticsParameters& parameters) = 0;
    virtual void LogAdRevenue(const AdRevenue& revenue) = 0;
    /// Asks the store about the token, and counts the purchase if it is genuine.
    virtual void ValidateAndSendPurchase(const std::string& productId, const std::string& purchaseToken,
                                         const AnalyticsParameters& parameters) = 0;

    virtual void RecordCrossPromoteImpression(const PromotedApp& app) = 0;
    /// False when it has counted the click, but has no store to open.
    virtual bool AttributeAndOpenStore(const PromotedApp& app) = 0;
};

}
