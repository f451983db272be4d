/*
 * Declares two schedulers that differ in where their offers come from. Each fills the hooks
 * AllOffers and GetNewOffer, and the base class does the timing, saving and loading.
 * ISpecialOffersManager is a virtual base, so the poster queries of IVardunSpecialOfferManager run
 * on the implementation that SpecialOffersManager supplies.
 */
#pragma once

#include "Game/Economy/Offers/Kinds/SpecialOfferDefinitions.h"
#include "Game/Economy/Offers/Managers/SpecialOffersManager.h"

namespace Vardun
{

class IVardunShopDataService;
struct PlayerMovedArenaArgs;

/// Offers for new arenas; and by time, by chance one of several products, else one that suits the last purchase.
class VardunSpecialOffersManager final
    : public SpecialOffersManager,
      public IVardunSpecialOfferManager,
      public Orlamet::IMigrationPersistentDataObject<SpecialOffersData, SpecialOffersData>
{
public:
    std::string OldMigrationPersistentDataKey;
    // A score near this brings the offer for arena 1.
    int FirstOfferScore = 0;
    int MultipleOfferChance = 0; // percent
    std::vector<ArenaSpecialOffer> ArenaSpecialOffers;
    std::vector<PaymentRangeSpecialOffer> PaymentRangedOffers;
    std::vector<MultipleSpecialOffer> MultipleOffers;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    // Does not wait for the interval. When Select finds nothing for the arena, AddOffer ignores
    // the null and the interval runs on.
    void AddArenaOffer(int arena) { AddOffer(ArenaSpecialOffer::Select(ArenaSpecialOffers, arena)); }
    void AddMultipleOffer() { AddOffer(SelectMultipleOffer()); }

    std::string MigrationKey() const override { return OldMigrationPersistentDataKey; }
    // Old data has the same type, so it takes the path of an ordinary load.
    void OnMigratedLoaded(SpecialOffersData old) override { OnLoadSuccessful(std::move(old)); }

private:
    OfferList AllOffers() const override;
    ISpecialOffer* GetNewOffer() const override;
    ISpecialOffer* SelectMultipleOffer() const;
    void OnArenaChange(const PlayerMovedArenaArgs& move);
    void OnScoreEarned(int score);

    // Set in Initialize and used unchecked by GetNewOffer, so Initialize has to come before the
    // first refresh.
    IVardunShopDataService* m_VardunShopDataService = nullptr;

    BOOST_DESCRIBE_CLASS(VardunSpecialOffersManager, (SpecialOffersManager),
                         (OldMigrationPersistentDataKey, FirstOfferScore, MultipleOfferChance, ArenaSpecialOffers,
                          PaymentRangedOffers, MultipleOffers),
                         (), ())
};

/// Any of its offers, only by time.
class TimedEventSpecialOfferManager final : public SpecialOffersManager, public IVardunSpecialOfferManager
{
public:
    // The running list holds plain pointers to these offers, so an entry must outlive its time as
    // active or resting.
    std::vector<std::shared_ptr<MultipleProductsSpecialOfferWithPrefab>> MultipleOffers;

private:
    OfferList AllOffers() const override { return ListOf(MultipleOffers); }
    ISpecialOffer* GetNewOffer() const override;

    BOOST_DESCRIBE_CLASS(TimedEventSpecialOfferManager, (SpecialOffersManager), (MultipleOffers), (), ())
};

}
