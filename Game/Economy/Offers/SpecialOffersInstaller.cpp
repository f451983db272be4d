/*
 * Flattens the configured offer settings into one ordered list of kinds and installs the scheduler
 * with it.
 */
#include "Game/Economy/Offers/SpecialOffersInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Offers/Kinds/ArenaSpecialOfferSettings.h"
#include "Game/Economy/Offers/Kinds/DungeonSpecialOfferSettings.h"
#include "Game/Economy/Offers/Kinds/HeroSpecialOfferSettings.h"
#include "Game/Economy/Offers/Kinds/IntervalOfferSettings.h"
#include "Game/Economy/Offers/Kinds/PaymentRangeSpecialOfferSettings.h"
#include "Game/Economy/Offers/VardunSpecialOffersAggregator.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOffersInstaller);

void SpecialOffersInstaller::RegisterServices(IVardunGameContext& context)
{
    Orlamet::Guard::ThrowIfNull(DungeonSpecialOfferSettings);
    // The scheduler gets bare pointers, so this member keeps the settings built here alive.
    m_DungeonOffers = std::make_shared<Vardun::DungeonSpecialOfferSettings>(DungeonSpecialOfferSettings->DungeonOffers);

    std::vector<const ISpecialOffersSetting*> kinds;
    const auto add = [&](const ISpecialOffersSetting* kind) {
        Orlamet::Guard::ThrowIfNull(kind);
        kinds.push_back(kind);
    };
    // OfferType numbers the first three places, 0 to 2, so these calls stay first and in this
    // order.
    add(ArenaSpecialoffers);
    add(MultioSpecialoffers);
    add(PaymentRangeSpecialOffers);
    add(m_DungeonOffers.get());
    // Empty lists add nothing; longer ones push later kinds back. Two date-based and three single
    // settings put the first hero kind at index 4 + 2 + 3 = 9.
    std::ranges::for_each(DateBaseOfferSettings, add);
    std::ranges::for_each(SingleOfferSettings, add);
    std::ranges::for_each(HeroOfferSettings, add);
    std::ranges::for_each(DayBasedDungeonKeysSpecialOfferSettings, add);
    add(ResourcesCyclicalOfferSettings);
    Install<VardunSpecialOffersAggregator>(context, kinds);
}

}
