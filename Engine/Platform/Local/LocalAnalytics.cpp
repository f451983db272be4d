/*
 * Turns analytics calls into JSON lines appended to a file, for an event service and an
 * attribution service that share one journal. Calls shape their arguments into a parameter list
 * and hand it to the journal's `Write`, which adds the time and the current user. Failures surface
 * as `PlatformError`, except for a sale noticed by the attribution, which logs them. Sales are
 * noticed only once `Start` has stored a setup.
 */
#include "Engine/Platform/Local/LocalAnalytics.h"

#include <algorithm>
#include <cerrno>
#include <cstring>

#include "Engine/Debug/Logger.h"
#include "Engine/Platform/Local/LocalStore.h"
#include "Engine/Platform/PlatformError.h"
#include "Engine/Time/DateTime.h"
#include "Engine/Types/Describe.h"
#include "Engine/Types/Json.h"

namespace Engine
{

namespace
{

JsonValue JsonOf(const AnalyticsParameters& parameters)
{
    JsonValue::Members members;
    members.reserve(parameters.size());
    for (const auto& [name, value] : parameters)
        members.emplace_back(name, std::visit([](const auto& held) { return JsonValue(held); }, value));
    return members;
}

// `first` is a copy, so the caller's list stays as it was. Names are not compared: a promoted app
// whose own parameters hold "app" ends up with two such entries, the caller's last.
AnalyticsParameters Joined(AnalyticsParameters first, const AnalyticsParameters& more)
{
    first.insert(first.end(), more.begin(), more.end());
    return first;
}

AnalyticsParameters ParametersOf(const PromotedApp& app)
{
    return Joined({{"app", app.AppId}, {"campaign", app.Campaign}}, app.Parameters);
}

}

void AnalyticsJournal::Write(const std::string& event, const AnalyticsParameters& parameters)
{
    ThrowIfFailing();
    JsonValue::Members line{{"time", DateTime::UtcNow().Text()}, {"user", m_UserId}, {"event", event}};
    line.emplace_back("parameters", JsonOf(parameters));
    // `m_IsWritten` takes the new result while `wasWritten` gets the one before. With the results
    // good, bad, bad, good, bad, the second and the fifth call throw.
    const bool wasWritten = std::exchange(m_IsWritten, m_File.Append(Json::Write(JsonValue(std::move(line)))));
    if (!m_IsWritten && wasWritten) // of several failures in a row only the first is told
        throw PlatformError(std::string("The event cannot be written down: ") + std::strerror(errno));
}

void AnalyticsJournal::SetUser(const std::string& id)
{
    ThrowIfFailing();
    m_UserId = id;
}

void AnalyticsJournal::ThrowIfFailing() const
{
    if (IsFailing)
        throw PlatformError("The analytics service cannot be reached.");
}

void LocalEventAnalytics::SetUserProperty(const std::string& name, const std::string& value)
{
    Write("user_property", {{name, value}});
}

void LocalEventAnalytics::LogEvent(const std::string& name, const AnalyticsParameters& parameters)
{
    Write(name, parameters);
}

// Before `Start` there is no setup, so a sale leaves no line. The error is caught here because the
// sale itself is already done.
void LocalAttribution::NoticeSale(const StoreProduct& product)
{
    if (!m_Setup || !m_Setup->ObservesPurchases || product.Type == ProductType::Subscription)
        return;
    try
    {
        Write("purchase",
              {{"product", product.Id}, {"revenue", product.Price.ToDouble()}, {"currency", product.Currency}});
    }
    catch (const PlatformError& error)
    {
        Logger::For("LocalAttribution").Warn(error.what());
    }
}

void LocalAttribution::Start(const AttributionSetup& setup)
{
    // Written first: when this throws, `m_Setup` stays as it was, and a first start that failed so
    // leaves `IsStarted` false.
    Write("launch", {{"app", setup.AppId}});
    m_Setup = setup;
}

void LocalAttribution::SendEvent(const std::string& name, const AnalyticsParameters& parameters)
{
    Write(name, parameters);
}

void LocalAttribution::LogAdRevenue(const AdRevenue& revenue)
{
    Write("ad_revenue", Joined({{"network", revenue.MonetisationNetwork},
                                {"mediation", revenue.MediationNetwork},
                                {"revenue", revenue.Revenue},
                                {"currency", revenue.Currency}},
                               revenue.Parameters));
}

void LocalAttribution::ValidateAndSendPurchase(const std::string& productId, const std::string& purchaseToken,
                                               const AnalyticsParameters& parameters)
{
    // Product and token must match in the same sale. Without a match nothing is written and the
    // caller is not told.
    const auto isIt = [&](const LocalStore::Sale& sale) {
        return sale.ProductId == productId && sale.Token == purchaseToken;
    };
    if (std::ranges::any_of(LocalStore::ReadBooks().Sales, isIt))
        Write("validated_purchase", Joined({{"product", productId}}, parameters));
}

void LocalAttribution::RecordCrossPromoteImpression(const PromotedApp& app)
{
    Write("promoted_app_seen", ParametersOf(app));
}

bool LocalAttribution::AttributeAndOpenStore(const PromotedApp& app)
{
    Write("promoted_app_clicked", ParametersOf(app));
    return false;
}

}
