#pragma once

#include "Engine/Numbers/OrderedMap.h"
#include "Game/Analytics/Backends/IVardunAnalyticsBackend.h"

namespace Engine
{
struct PromotedApp;
}

namespace Vardun
{

class AppsFlyerSettings;
class IVardunCrossPromoService;
class VardunCrossPromoItem;

/// The attribution service. It gets every value as text, and no event without parameters. It also hears of the games
/// that the player is told about, and leads him to them.
class AppsFlyerBackend final : public IVardunAnalyticsBackend
{
public:
    AppsFlyerBackend(const AppsFlyerSettings& settings, std::string userId)
        : m_Settings(settings), m_UserId(std::move(userId))
    {
    }

    void Init(Orlamet::IGameContext& context) override;
    void DeInit() override;
    /// The service learns of purchases from the store.
    void TrackInApBuy(const Orlamet::AnalyticsProduct&, const std::string&, const Orlamet::AnalyticsParams&) override {}
    void Track(const std::string& eventName, const Orlamet::AnalyticsParams& properties) override;
    void SetUserId(const std::string& id) override;
    void SetUserProperty(const std::string& name, const std::string& value) override { m_UserProperties[name] = value; }

    /// For a store that the service cannot observe: it is to check the purchase and count it.
    void SendInApp(const Orlamet::AnalyticsProduct& product, const Orlamet::AnalyticsParams& extraParams) const;

private:
    void OnPromoImpressed(const VardunCrossPromoItem& item);
    void OnPromoClicked(const VardunCrossPromoItem& item);
    Engine::PromotedApp AppOf(const VardunCrossPromoItem& item) const;
    void OpenStorePage(const std::string& appId) const;

    const AppsFlyerSettings& m_Settings;
    IVardunCrossPromoService* m_CrossPromoService = nullptr;
    std::string m_UserId;
    Engine::OrderedMap<std::string, std::string> m_UserProperties;
};

}
