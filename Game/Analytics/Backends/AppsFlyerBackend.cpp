#include "Game/Analytics/Backends/AppsFlyerBackend.h"

#include "Engine/Platform/Analytics.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Game/Analytics/Backends/AppsFlyerSettings.h"
#include "Packages/Analytics/AnalyticsProduct.h"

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
    // After a restart the service runs already, but the player may be another.
    AttributionService().SetCustomerUserId(m_UserId);
    if (!AttributionService().IsStarted())
        AttributionService().Start({.AppKey = m_Settings.AppKey,
                                    .AppId = m_Settings.AppleID,
                                    .CollectsConsent = true,
                                    .ObservesPurchases = true});
}

void AppsFlyerBackend::DeInit() {}

void AppsFlyerBackend::Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties)
{
    if (eventName.empty() || properties.empty())
        return;
    Engine::AnalyticsParameters parameters;
    parameters.reserve(properties.size());
    for (const Orlamet::AnalyticsParam& param : properties)
        if (std::string text = param.Text(); !param.Name.empty() && !text.empty())
            parameters.push_back({param.Name, std::move(text)});
    AttributionService().SendEvent(eventName, parameters);
}

void AppsFlyerBackend::SetUserId(const std::string& id)
{
    m_UserId = id;
    AttributionService().SetCustomerUserId(id);
}

void AppsFlyerBackend::SendInApp(const Orlamet::AnalyticsProduct& product,
                                 const Orlamet::AnalyticsParams& extraParams) const
{
    Engine::OrderedMap<std::string, std::string> texts;
    for (const Orlamet::AnalyticsParam& param : extraParams)
        texts[param.Name] = param.Text();
    for (const auto& [name, value] : m_UserProperties)
        texts[name] = value;

    const auto& details = product.IapReceipt.Details;
    AttributionService().ValidateAndSendPurchase(
        product.ProductId, details ? details->PurchaseToken : product.TransactionId, ParametersOf(texts));
}

}
