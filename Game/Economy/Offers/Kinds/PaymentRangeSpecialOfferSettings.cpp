/*
 * Picks the offer by the last purchase in the shop data.
 */
#include "Game/Economy/Offers/Kinds/PaymentRangeSpecialOfferSettings.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(PaymentRangeSpecialOfferSettings);

void PaymentRangeSpecialOfferSettings::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_ShopData);
}

ISpecialOffer* PaymentRangeSpecialOfferSettings::SelectNewOffer(
    const std::vector<PaymentRangeSpecialOffer>& definitions, const OfferList&) const
{
    // The amount is read at every selection, so a newer purchase counts at once. When no range
    // holds it, nothing is offered.
    return PaymentRangeSpecialOffer::Select(definitions, m_ShopData->Data().LastPurchase);
}

}
