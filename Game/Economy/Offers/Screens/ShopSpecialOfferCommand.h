#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPopup.h"

namespace Vardun
{

class IBattleProgressService;
class IPurchaser;
class IPurchaseTierService;
class IRewardAmountServiceFactory;
class IVardunConfiguration;
class IVardunRewardService;
class IVardunSpecialOffersAggregator;
class ShopProduct;
class VardunRewardChest;
struct ChestRewardScreenData;

/// Puts one of the running offers before the player, sells it if he wants it, and shows what he has got.
class ShopSpecialOfferCommand final : public ShowScreenCommand<SpecialOfferPopup>
{
public:
    static constexpr const char* Placement = "OfferPopup";
    static constexpr float CommandCancelTimeout = 45.0f; // seconds, after which an unanswered popup goes

    /// It takes an offer that he has not seen; with `showAlreadyShowed` any, unless one has popped up in this sitting.
    ShopSpecialOfferCommand(int priority, const std::vector<CommandCategories>& categories,
                            std::shared_ptr<Orlamet::Condition> condition, bool showAlreadyShowed,
                            bool repeatable = false);

private:
    void OnSetContexts(Orlamet::ILocator& locator) override;
    Engine::Task<> ShowScreen() override;

    Engine::Task<> Present(ISpecialOfferWithPrefab& offer);
    /// Whether he has bought it. After a purchase that failed he may try again.
    Engine::Task<bool> DoBuyOffer(SpecialOfferPopup& popup, ISpecialOffer& offer);
    Engine::Task<bool> TryToPurchase(const ShopProduct& product);
    /// Hands over what was paid for before its first wait, so that the store's confirmation comes after it.
    Engine::Task<> ProcessOffer(const ShopProduct& product, ISpecialOffer& offer);
    const VardunRewardChest* ChestOf(const ShopProduct& product) const;
    ChestRewardScreenData RollContents(const ShopProduct& product, const VardunRewardChest* chest) const;

    IVardunSpecialOffersAggregator* m_SpecialOfferManager = nullptr;
    IPurchaser* m_Purchaser = nullptr;
    IVardunRewardService* m_RewardService = nullptr;
    IVardunConfiguration* m_VardunConfiguration = nullptr;
    IBattleProgressService* m_BattleProgressService = nullptr;
    IPurchaseTierService* m_PurchaseTierService = nullptr;
    IRewardAmountServiceFactory* m_Claims = nullptr;
    bool m_ShowAlreadyShowed;
};

}
