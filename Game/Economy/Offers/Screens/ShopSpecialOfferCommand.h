#pragma once

#include "Game/Core/Commands/ShowScreenCommand.h"
#include "Game/Economy/Offers/Screens/SpecialOfferPopup.h"

namespace Vardun
{

class IPurchaser;
class IPurchaseTierService;
class IVardunSpecialOffersAggregator;
class ShopProduct;

/// Puts one of the running offers before the player, and sells it if he wants it. It ends with the popup, whether the
/// store has answered by then or not.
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
    /// Whether he has bought it, or the store has yet to say. After a purchase that failed he may try again.
    Engine::Task<bool> DoBuyOffer(SpecialOfferPopup& popup, ISpecialOffer& offer, Engine::CancelToken end);
    /// Its buy action hands it over. All that follows happens inside the store's report, also when the popup has gone.
    Engine::Task<bool> TryToPurchase(const ShopProduct& product, ISpecialOffer& offer);

    IVardunSpecialOffersAggregator* m_SpecialOfferManager = nullptr;
    IPurchaser* m_Purchaser = nullptr;
    IPurchaseTierService* m_PurchaseTierService = nullptr;
    bool m_ShowAlreadyShowed;
};

}
