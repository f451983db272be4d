/*
 * Declares the data that ties dungeon classes to offers, and the setting that reacts when a player
 * leaves an entrance. The message handler stores a class, and the const methods that the scheduler
 * calls read and clear it.
 */
#pragma once

#include "Game/Economy/Offers/ISpecialOffersSetting.h"
#include "Game/Economy/Offers/SpecialOffer.h"
#include "Game/Map/Dungeons/DungeonClass.h"

namespace Vardun
{

// An entry may lack its offer; the setting's constructor then leaves it out.
struct DungeonClassOfferDefinition
{
    DungeonClass Class = DungeonClass::Bronze;
    std::shared_ptr<MultipleProductsSpecialOfferWithPrefab> Offer;

    BOOST_DESCRIBE_CLASS(DungeonClassOfferDefinition, (), (Class, Offer), (), ())
};

class DungeonSpecialOfferSettingsDefinition final : public Engine::Asset
{
public:
    std::vector<DungeonClassOfferDefinition> DungeonOffers;

private:
    BOOST_DESCRIBE_CLASS(DungeonSpecialOfferSettingsDefinition, (Engine::Asset), (DungeonOffers), (), ())
};

/// Makes an offer to a player who has turned away from the entrance of a dungeon, unless that offer runs.
class DungeonSpecialOfferSettings final : public ISpecialOffersSetting, public IInitializableContext
{
public:
    explicit DungeonSpecialOfferSettings(std::vector<DungeonClassOfferDefinition> offers);

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    OfferList Offers() const override;
    bool ShouldAddOffer(Engine::DateTime now, const SpecialOfferConditionInput& input,
                        const OfferList& activeOffers) const override;
    ISpecialOffer* GetNewOffer(const OfferList& activeOffers) const override;
    void StartOffer(ISpecialOffer& offer, Engine::DateTime startedAt) const override;

private:
    // Only the latest class is kept, so a second departure replaces one that has not been dealt
    // with.
    void HandleEntryLeft(int, DungeonClass dungeonClass) { m_DungeonEnterClosedImpression = dungeonClass; }

    // Shares ownership of the offers whose raw pointers Offers and GetNewOffer return.
    std::vector<DungeonClassOfferDefinition> m_DungeonOffers;
    // Mutable because ShouldAddOffer and StartOffer are const and yet clear it.
    mutable std::optional<DungeonClass> m_DungeonEnterClosedImpression; // until the scheduler has asked
};

}
