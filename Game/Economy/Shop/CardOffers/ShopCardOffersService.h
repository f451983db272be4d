#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "Engine/Events/Event.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/Services/IService.h"

namespace Orlamet
{
class ITimer;
}

namespace Vardun
{

class IConcreteCard;

/// Copies of a unit or spell card, on sale.
class ShopCardOffer
{
public:
    std::shared_ptr<IConcreteCard> Card; // also of one that the player lacks
    int Count = 0;
    CurrencyChange Cost; // of them all
    bool Purchased = false;

    bool IsSpell() const;
};

using ShopCardOffers = std::vector<std::shared_ptr<ShopCardOffer>>;

/// Cards on sale that change after a while. There is one for the shop, and one by its name for each shop of an event.
class IShopCardOffersService : public virtual Orlamet::IService
{
public:
    /// With the number of open slots.
    Engine::Event<int> OnOffersRefreshed;
    Engine::Event<const ShopCardOffer&> OnOfferBought;

    /// Opens the sale as soon as the player may take part. True once it is open.
    virtual bool TryToInit() = 0;

    virtual int SlotCount() const = 0;
    /// 0, and no offers, until the sale is open.
    virtual int UnlockedSlotCount() const = 0;
    virtual const ShopCardOffers& GetOffers() const = 0;
    /// Until the next offers. There is one from the start of the game, but it runs only once the sale is open.
    virtual Orlamet::ITimer& GetTimer() const = 0;

    /// The player's purchase. False, and nothing changes, when he has bought it before or cannot pay. The source names
    /// the shop.
    bool TryToBuy(ShopCardOffer& offer, std::string_view source);
    /// Hands over an offer that is paid for.
    virtual void OnOfferPurchased(ShopCardOffer& offer) = 0;
};

}
