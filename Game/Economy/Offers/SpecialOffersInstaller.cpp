#include "Game/Economy/Offers/SpecialOffersInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Offers/SpecialOfferSettings.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOfferSettings);
ENGINE_TYPE(SpecialOffersInstaller);

void SpecialOffersInstaller::RegisterServices(IVardunGameContext& context)
{
    auto& offers = Install<VardunSpecialOffersAggregator>(context);
    const auto add = [&](const SpecialOfferSettings* setting) {
        if (setting)
            offers.AddOfferSystem(*setting);
    };
    add(ArenaSpecialoffers);
    add(MultioSpecialoffers);
    add(PaymentRangeSpecialOffers);
    add(DungeonSpecialOfferSettings);
    for (const auto* settings :
         {&DateBaseOfferSettings, &SingleOfferSettings, &HeroOfferSettings, &DayBasedDungeonKeysSpecialOfferSettings})
        std::ranges::for_each(*settings, add);
    add(ResourcesCyclicalOfferSettings);
}

}
