/*
 * Payment comes before the hand-over: an offer already marked bought is refused before any money
 * moves, and `OnOfferPurchased` runs only after a successful spend.
 */
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"

#include "Game/Cards/Spells/VardunSpellCard.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

bool ShopCardOffer::IsSpell() const
{
    return dynamic_cast<const VardunSpellCard*>(Card.get()) != nullptr;
}

bool IShopCardOffersService::TryToBuy(ShopCardOffer& offer, std::string_view source)
{
    if (offer.Purchased || !offer.Cost.Currency->TryToSpend(offer.Cost.Value, source))
        return false;
    OnOfferPurchased(offer);
    return true;
}

}
