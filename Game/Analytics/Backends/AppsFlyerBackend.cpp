/*
 * Sends events, purchases and cross-promotion views and clicks to the platform's attribution
 * service. Init subscribes to the cross-promotion service and starts attribution if it is not yet
 * running; DeInit takes back the subscriptions but leaves attribution running. User properties are
 * not sent when set: they are gathered in m_UserProperties and travel with purchases and promoted
 * games.
 */
#include "Game/Analytics/Backends/AppsFlyerBackend.h"

#include "Engine/Network/Web.h"
#include "Engine/Platform/Analytics.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Game/Analytics/Backends/AppsFlyerSettings.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Packages/Analytics/AnalyticsProduct.h"
#include "Packages/Analytics/Harmlessly.h"
#include "Packages/CrossPromo/StorePage.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::AppsFlyerSettings);

namespace Vardun
{

namespace
{

Engine::Attribution& AttributionService()
{
    return *Engine::Platform::Current().Attribution;
}

Engine::AnalyticsParameters ParametersOf(const Engine::OrderedMap<std::string, std::string>& texts)
{
    Engine::AnalyticsParameters parameters;
    for (const auto& [name, text] : texts)
        parameters.push_back({name, text});
    return parameters;
}

}

void AppsFlyerBackend::Init(Orlamet::IGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_CrossPromoService);
    // Add and Remove must name the same object and method, so a handler added here needs its match
    // in DeInit.
    m_CrossPromoService->ImpressionClicked.Add(this, &AppsFlyerBackend::OnPromoClicked);
    m_CrossPromoService->ImpressionShown.Add(this, &AppsFlyerBackend::OnPromoImpressed);

    // After a restart the service runs already, but the player may be another.
    AttributionService().SetCustomerUserId(m_UserId);
    // The id is already set at this point, so a first start begins with the right player.
    if (!AttributionService().IsStarted())
        AttributionService().Start({.AppKey = m_Settings.AppKey,
                                    .AppId = m_Settings.AppleID,
                                    .CollectsConsent = true,
                                    .ObservesPurchases = true});
}

void AppsFlyerBackend::DeInit()
{
    // Null when Init has not run or failed before it found the service; there is then nothing to
    // unsubscribe.
    if (!m_CrossPromoService)
        return;
    m_CrossPromoService->ImpressionClicked.Remove(this, &AppsFlyerBackend::OnPromoClicked);
    m_CrossPromoService->ImpressionShown.Remove(this, &AppsFlyerBackend::OnPromoImpressed);
}

void AppsFlyerBackend::Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties)
{
    if (eventName.empty() || properties.empty())
        return;
    Engine::AnalyticsParameters parameters;
    parameters.reserve(properties.size());
    // A parameter without a name or with an empty text is left out, and the rest still go: of "a"
    // = "1" and "b" = "", just "a" is sent.
    for (const Orlamet::AnalyticsParam& param : properties)
        if (std::string text = param.Text(); !param.Name.empty() && !text.empty())
            parameters.push_back({param.Name, std::move(text)});
    AttributionService().SendEvent(eventName, parameters);
}

void AppsFlyerBackend::SetUserId(const std::string& id)
{
    // Kept as well as sent, because Init hands m_UserId to the service again.
    m_UserId = id;
    AttributionService().SetCustomerUserId(id);
}

void AppsFlyerBackend::SendInApp(const Orlamet::AnalyticsProduct& product,
                                 const Orlamet::AnalyticsParams& extraParams) const
{
    Engine::OrderedMap<std::string, std::string> texts;
    for (const Orlamet::AnalyticsParam& param : extraParams)
        texts[param.Name] = param.Text();
    // Written after the extra parameters, so a user property wins over an extra one of the same
    // name: "level" = "3" from the call and "level" = "4" from the properties sends "4".
    for (const auto& [name, value] : m_UserProperties)
        texts[name] = value;

    // The store's purchase token is used when the receipt has details, otherwise the transaction
    // id stands in its place.
    const auto& details = product.IapReceipt.Details;
    AttributionService().ValidateAndSendPurchase(
        product.ProductId, details ? details->PurchaseToken : product.TransactionId, ParametersOf(texts));
}

void AppsFlyerBackend::OnPromoImpressed(const VardunCrossPromoItem& item)
{
    Orlamet::Harmlessly([&] { AttributionService().RecordCrossPromoteImpression(AppOf(item)); });
}

void AppsFlyerBackend::OnPromoClicked(const VardunCrossPromoItem& item)
{
    // Stays false when the service refuses or throws, and the player is then led to the store page
    // directly. A click thus does not depend on attribution working.
    bool isOpened = false;
    Orlamet::Harmlessly([&] { isOpened = AttributionService().AttributeAndOpenStore(AppOf(item)); });
    if (!isOpened)
        OpenStorePage(item.TargetAppId());
}

Engine::PromotedApp AppsFlyerBackend::AppOf(const VardunCrossPromoItem& item) const
{
    // The properties are copied at the time of the view or click, so later changes do not reach a
    // game already reported.
    return {item.TargetAppId(), m_Settings.CrossPromoCampaignName, ParametersOf(m_UserProperties)};
}

void AppsFlyerBackend::OpenStorePage(const std::string& appId) const
{
    const std::string page = Orlamet::StorePageOf(m_Settings.StoreAddress, appId);
    if (page.empty())
        return Orlamet::LogOf<AppsFlyerBackend>().Warn("A promoted game has no page in the store");
    // Escaped as a whole, because the "=" inside belongs to the referrer's value. The "&" below
    // counts on the page's address having a query already.
    const std::string referrer = Engine::Web::Escape("utm_source=" + m_Settings.CrossPromoCampaignName);
    Engine::Platform::Current().Device->OpenAddress(page + "&referrer=" + referrer);
}

}
