#pragma once

#include "Game/Core/Conditions/ConditionCollection.h"
#include "Game/Economy/Shop/CardOffers/CardOfferCounting.h"
#include "Game/Economy/Shop/CardOffers/CardOfferPricing.h"
#include "Game/Economy/Shop/CardOffers/CardOfferSelection.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersService.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Orlamet
{
class ITimersManager;
}

namespace Vardun
{

class ShopCardOffersDefinition;

struct CardOfferData
{
    int CardId = 0;
    int CardType = 0; // 0 for a unit, 1 for a spell
    int Count = 0;
    int Price = 0;
    std::string Currency; // the name of its asset
    bool Purchased = false;

    BOOST_DESCRIBE_CLASS(CardOfferData, (), (CardId, CardType, Count, Price, Currency, Purchased), (), ())
};

/// The saved record.
struct CardOffersData
{
    std::vector<CardOfferData> Offers;
    int SlotsUnlocked = 0; // never read back

    BOOST_DESCRIBE_CLASS(CardOffersData, (), (Offers, SlotsUnlocked), (), ())
};

/// Sells what the three strategies of its definition come up with: which card, how many, for how much.
class ShopCardOffersManager final : public IShopCardOffersService,
                                    public Orlamet::PersistentObjectBase<CardOffersData>,
                                    public IInitializableContext,
                                    public Orlamet::IStarteable
{
public:
    explicit ShopCardOffersManager(const ShopCardOffersDefinition& definition);

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

    bool TryToInit() override;
    int SlotCount() const override;
    int UnlockedSlotCount() const override { return m_SlotsUnlocked; }
    const ShopCardOffers& GetOffers() const override { return m_Offers; }
    Orlamet::ITimer& GetTimer() const override;
    void OnOfferPurchased(ShopCardOffer& offer) override;
    /// One more, until the next start.
    void UnlockSlot();

    std::string Key() const override;
    void OnLoadSuccessful(CardOffersData data) override;
    void OnLoadUnSuccessful() override;
    std::optional<CardOffersData> OnSave() override;

private:
    using Cards = std::vector<std::shared_ptr<IConcreteCard>>;

    void Refresh();
    void GenerateOffers();
    /// One a slot, where the selector has one.
    Cards SelectCards() const;
    /// Another than those, if a few draws find one.
    std::shared_ptr<IConcreteCard> SelectCard(int slotIndex, const Cards& chosen) const;
    Cards CardsOnOffer() const;
    std::shared_ptr<ShopCardOffer> CreateOffer(std::shared_ptr<IConcreteCard> card) const;
    /// None for what cannot have been an offer.
    std::shared_ptr<ShopCardOffer> Restore(const CardOfferData& saved) const;
    void FillEmptySlots();

    const ShopCardOffersDefinition& m_Definition;
    ConditionCollection m_UnlockCondition;
    std::unique_ptr<IShopCardOfferCountingStrategy> m_OfferCounting;
    std::unique_ptr<IShopCardOfferPricingStrategy> m_OfferPricing;
    std::unique_ptr<IShopCardOfferCardSelectionStrategy> m_OfferCardSelector;

    bool m_Initialized = false;
    int m_SlotsUnlocked = 0;
    ShopCardOffers m_Offers;
    std::shared_ptr<Orlamet::ITimer> m_Timer;

    IVardunSpellCardService* m_SpellCardService = nullptr;
    IVardunUnitCardService* m_UnitCardsService = nullptr;
    Orlamet::ITimersManager* m_TimersManager = nullptr;
    Orlamet::IPersistenceManager* m_Persistence = nullptr;
};

}
