#pragma once

#include "Engine/Events/Event.h"
#include "Game/Online/Promotion/VardunCrossPromoPersistence.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class IVardunRemoteConfigService;
class IVardunShopDataService;

/// Tells players of other games, and rewards them for trying one. Ids that it does not know are ignored.
class IVardunCrossPromoService : public virtual Orlamet::ICrossPromoService<VardunCrossPromoItem>
{
public:
    Engine::Event<const VardunCrossPromoItem&> ImpressionShown;
    /// Whoever listens leads the player to the game.
    Engine::Event<const VardunCrossPromoItem&> ImpressionClicked;
    Engine::Event<const VardunCrossPromoItem&> ImpressionClosed;
    Engine::Event<const VardunCrossPromoItem&> InstallationClaimed;

    /// The player sees it. The first time, its days begin to run.
    virtual void RecordImpression(const std::string& promoItemId, CrossPromoPlacement placement) = 0;
    virtual void RecordImpressionClick(const std::string& promoItemId) = 0;
    virtual void RecordImpressionClose(const std::string& promoItemId) = 0;
    /// The player has got its reward: the item is never active again.
    virtual void RecordInstallationClaimed(const std::string& promoItemId) = 0;
};

/// Promotes what the remote configuration named when the game started.
class VardunCrossPromoService final : public Orlamet::CrossPromoServiceBase<VardunCrossPromoItem>,
                                      public IVardunCrossPromoService,
                                      public Orlamet::IInitializable<Orlamet::IGameContext>,
                                      public Orlamet::IStarteable
{
public:
    using CrossPromoServiceBase::CrossPromoServiceBase;

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

    void RecordImpression(const std::string& promoItemId, CrossPromoPlacement placement) override;
    void RecordImpressionClick(const std::string& promoItemId) override;
    void RecordImpressionClose(const std::string& promoItemId) override;
    void RecordInstallationClaimed(const std::string& promoItemId) override;

private:
    bool IsItemActive(const VardunCrossPromoItem& item) const override;
    void OnActiveItemSelected(VardunCrossPromoItem& item) override;
    VardunCrossPromoItem* Find(const std::string& promoItemId);

    Orlamet::ITimeService* m_TimeService = nullptr;
    IVardunRemoteConfigService* m_VardunRemoteConfigService = nullptr;
    IVardunShopDataService* m_VardunShopDataService = nullptr;
    std::optional<VardunCrossPromoPersistence> m_VardunPromoPersistence;
    Engine::CancelSource m_Cts;
};

}
