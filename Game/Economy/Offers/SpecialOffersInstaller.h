#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class SpecialOfferSettings;

/// The order of its fields is that in which the kinds are asked for offers.
class SpecialOffersInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    const SpecialOfferSettings* ArenaSpecialoffers = nullptr;
    const SpecialOfferSettings* MultioSpecialoffers = nullptr;
    const SpecialOfferSettings* PaymentRangeSpecialOffers = nullptr;
    const SpecialOfferSettings* DungeonSpecialOfferSettings = nullptr;
    std::vector<const SpecialOfferSettings*> DateBaseOfferSettings;
    std::vector<const SpecialOfferSettings*> SingleOfferSettings;
    std::vector<const SpecialOfferSettings*> HeroOfferSettings;
    std::vector<const SpecialOfferSettings*> DayBasedDungeonKeysSpecialOfferSettings;
    const SpecialOfferSettings* ResourcesCyclicalOfferSettings = nullptr;

    BOOST_DESCRIBE_CLASS(SpecialOffersInstaller, (ServiceInstaller), (), (),
                         (ArenaSpecialoffers, MultioSpecialoffers, PaymentRangeSpecialOffers,
                          DungeonSpecialOfferSettings, DateBaseOfferSettings, SingleOfferSettings, HeroOfferSettings,
                          DayBasedDungeonKeysSpecialOfferSettings, ResourcesCyclicalOfferSettings))
};

}
