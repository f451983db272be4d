#pragma once

#include "Engine/Events/Event.h"
#include "Game/Economy/Offers/ISpecialOffer.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class ISpecialOffersSetting;

/// Starts special offers when their time has come, and ends them.
class ISpecialOffersAggregator : public virtual Orlamet::IService
{
public:
    Engine::Event<ISpecialOffer&> OnOfferAdded;

    /// Ends it, unless it has more products that may be bought one by one.
    virtual void OfferBought(ISpecialOffer& offer) = 0;
    /// Oldest first. The list itself, which changes.
    virtual const OfferList& GetActive() const = 0;
    virtual OfferList GetNotShown() const = 0;
    virtual void Show(ISpecialOffer& offer) = 0;
    /// While services are registered. It is asked after all that came before it; a saved game knows it by that place.
    virtual void AddOfferSystem(const ISpecialOffersSetting& settings, Engine::DateTime lastOfferAdded = {}) = 0;
};

/// Also hears from the screens what the player does with an offer, and passes that on. A placement says where:
/// "ShopScreen", "EventShop", "OfferPopup".
class IVardunSpecialOffersAggregator : public virtual ISpecialOffersAggregator
{
public:
    using SpecialOfferShown = Engine::Event<ISpecialOffer&, const std::string&>;
    using SpecialOfferHide = Engine::Event<ISpecialOffer&, const std::string&>;
    using SpecialOfferStartPurchase = Engine::Event<ISpecialOffer&, const std::string&>;
    using SpecialOfferResultPurchase = Engine::Event<ISpecialOffer&, bool, const std::string&>;

    SpecialOfferShown OnSpecialOfferImpression;
    SpecialOfferHide OnSpecialOfferImpressionClose;
    SpecialOfferStartPurchase OnSpecialOfferPurchase;
    SpecialOfferResultPurchase OnSpecialOfferResult;

    using ISpecialOffersAggregator::Show;
    /// Its products are seen with it, and so get their prices.
    virtual void Show(ISpecialOffer& offer, const std::string& placement) = 0;
    /// Any offer, since the game was started.
    virtual bool HasShownAt(const std::string& placement) const = 0;
    virtual void Hide(ISpecialOffer& offer, const std::string& placement) = 0;
    virtual void Purchase(ISpecialOffer& offer, const std::string& placement) = 0;
    virtual void PurchaseCompleted(ISpecialOffer& offer, bool successful, const std::string& placement) = 0;
};

}
