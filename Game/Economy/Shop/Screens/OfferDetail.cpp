/*
 * Puts the price on an offer's detail view, and the caption if it has a label.
 */
#include "Game/Economy/Shop/Screens/OfferDetail.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(OfferDetail);

void OfferDetail::SetPrice(const CurrencyChange& cost, const std::string& caption)
{
    Cost->SetCurrencyChange(cost);
    if (Caption)
        Caption->SetText(caption);
}

}
