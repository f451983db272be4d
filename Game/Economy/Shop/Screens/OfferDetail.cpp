#include "Game/Economy/Shop/Screens/OfferDetail.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(OfferDetail);

/// It may have opened under a finger that taps in a row.
void OfferDetail::OnShow(bool)
{
    if (BuyButton)
        BuyButton->Rest(0.8f);
}

void OfferDetail::SetPrice(const CurrencyChange& cost, const std::string& caption)
{
    Cost->SetCurrencyChange(cost);
    if (Caption)
        Caption->SetText(caption);
}

}
