/*
 * Keeps the settings of the offer kinds as described fields, which registration flattens into the
 * scheduler's list. Those fields are borrowed pointers; the dungeon kind alone is built and owned
 * here. A single pointer must be set by then, while a list may be empty.
 */
#pragma once

#include "Game/Core/ServiceInstaller.h"

namespace Vardun
{

class ArenaSpecialOfferSettings;
class CyclicalMultipleSpecialOfferSettings;
class DungeonSpecialOfferSettingsDefinition;
class HeroSpecialOfferSettings;
class ISpecialOffersSetting;
class MultipleSpecialOfferSettings;
class PaymentRangeSpecialOfferSettings;
class SingleSpecialOfferSettings;

/// The order of its fields is that in which the kinds are asked for offers, and by which a saved game knows them.
class SpecialOffersInstaller final : public ServiceInstaller
{
public:
    void RegisterServices(IVardunGameContext& context) override;

private:
    const ArenaSpecialOfferSettings* ArenaSpecialoffers = nullptr;
    const MultipleSpecialOfferSettings* MultioSpecialoffers = nullptr;
    const PaymentRangeSpecialOfferSettings* PaymentRangeSpecialOffers = nullptr;
    // Not itself a kind: the one that joins the list is made from its DungeonOffers at
    // registration.
    const DungeonSpecialOfferSettingsDefinition* DungeonSpecialOfferSettings = nullptr;
    std::vector<const MultipleSpecialOfferSettings*> DateBaseOfferSettings;
    std::vector<const SingleSpecialOfferSettings*> SingleOfferSettings;
    std::vector<const HeroSpecialOfferSettings*> HeroOfferSettings;
    std::vector<const MultipleSpecialOfferSettings*> DayBasedDungeonKeysSpecialOfferSettings;
    const CyclicalMultipleSpecialOfferSettings* ResourcesCyclicalOfferSettings = nullptr;

    // Built at registration and not configured, so it is left out of the description below.
    std::shared_ptr<ISpecialOffersSetting> m_DungeonOffers;

    // A new field is seen through the description only once it is named here.
    BOOST_DESCRIBE_CLASS(SpecialOffersInstaller, (ServiceInstaller), (), (),
                         (ArenaSpecialoffers, MultioSpecialoffers, PaymentRangeSpecialOffers,
                          DungeonSpecialOfferSettings, DateBaseOfferSettings, SingleOfferSettings, HeroOfferSettings,
                          DayBasedDungeonKeysSpecialOfferSettings, ResourcesCyclicalOfferSettings))
};

}
