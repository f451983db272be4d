#pragma once

#include <optional>

#include "Engine/Platform/Analytics.h"
#include "Engine/Storage/LinesFile.h"

namespace Engine
{

struct StoreProduct;

/// What stands for an analytics service sends nothing. It writes what it is told to a file in the data folder:
///     {"time":"2027-03-09T09:00:00","user":"…","event":"buy_chest","parameters":{"cost":"80"}}
class AnalyticsJournal
{
public:
    bool IsFailing = false;

protected:
    explicit AnalyticsJournal(const char* path) : m_File(path) {}

    void Write(const std::string& event, const AnalyticsParameters& parameters);
    void SetUser(const std::string& id);

private:
    void ThrowIfFailing() const;

    LinesFile m_File;
    bool m_IsWritten = true; // the last event
    std::string m_UserId;
};

class LocalEventAnalytics : public EventAnalytics, public AnalyticsJournal
{
public:
    static constexpr const char* File = "Analytics/Events.jsonl";

    LocalEventAnalytics() : AnalyticsJournal(File) {}

    void SetUserId(const std::string& id) override { SetUser(id); }
    void SetUserProperty(const std::string& name, const std::string& value) override;
    void LogEvent(const std::string& name, const AnalyticsParameters& parameters) override;
};

class LocalAttribution : public Attribution, public AnalyticsJournal
{
public:
    static constexpr const char* File = "Analytics/Attribution.jsonl";

    LocalAttribution() : AnalyticsJournal(File) {}

    /// The store has sold it. Never fails.
    void NoticeSale(const StoreProduct& product);

    void SetCustomerUserId(const std::string& id) override { SetUser(id); }
    void Start(const AttributionSetup& setup) override;
    bool IsStarted() const override { return m_Setup.has_value(); }
    void SendEvent(const std::string& name, const AnalyticsParameters& parameters) override;
    void LogAdRevenue(const AdRevenue& revenue) override;
    void ValidateAndSendPurchase(const std::string& productId, const std::string& purchaseToken,
                                 const AnalyticsParameters& parameters) override;
    void RecordCrossPromoteImpression(const PromotedApp& app) override;
    /// This machine has no store of applications to open.
    bool AttributeAndOpenStore(const PromotedApp& app) override;

private:
    std::optional<AttributionSetup> m_Setup;
};

}
