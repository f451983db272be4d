/*
 * Runs the shop's card offers from unlocking to purchase. Initialize finds the services, OnStart
 * gets the timer, and TryToInit opens the shop once the condition holds: it loads the saved offers
 * or makes new ones, then starts the timer, whose expiry replaces them all. A new offer passes
 * through the selector, the counting and the pricing in that order, since the price needs the
 * count. Refreshes, purchases and new slots are each followed by a save of m_Offers and
 * m_SlotsUnlocked.
 */
#include "Game/Economy/Shop/CardOffers/ShopCardOffersManager.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Collection/BelievableCopies.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Shop/CardOffers/ShopCardOffersDefinition.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimersManager.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

ENGINE_TYPE(CardOfferData);
ENGINE_TYPE(CardOffersData);

namespace
{

// Counts the first draw too, so a duplicate is drawn again at most 19 times.
constexpr int DrawsForSlot = 20;

/// Below 0 when the player has more.
int NeededForUpgrade(const IConcreteCard& card)
{
    return card.UpgradeDetails().CardsNeededForNextLevel - card.CurrentState().Count;
}

bool IsAmong(const std::vector<std::shared_ptr<IConcreteCard>>& cards, const IConcreteCard& card)
{
    return std::ranges::any_of(cards, [&](const auto& other) { return other->Id() == card.Id(); });
}

template <class Definition>
auto StrategyOf(const Definition* definition)
{
    // Fails while the manager is being built rather than at the first offer.
    Orlamet::Guard::ThrowIfNull(definition);
    return definition->GetStrategy();
}

template <class Strategy>
void InitializeStrategy(Strategy& strategy, IVardunGameContext& context)
{
    // Not every strategy takes the context; the pricing by rarity tables, for one, does not.
    if (auto* initializable = dynamic_cast<IInitializableContext*>(&strategy))
        initializable->Initialize(context);
}

}

ShopCardOffersManager::ShopCardOffersManager(const ShopCardOffersDefinition& definition)
    : m_Definition(definition), m_UnlockCondition(definition.UnlockCondition.GetInstance()),
      m_OfferCounting(StrategyOf(definition.OfferCounting)), m_OfferPricing(StrategyOf(definition.OfferPricing)),
      m_OfferCardSelector(StrategyOf(definition.OfferCardSelector))
{
}

std::string ShopCardOffersManager::Key() const
{
    return m_Definition.PersistentDataKey;
}

int ShopCardOffersManager::SlotCount() const
{
    return m_Definition.SlotsCount;
}

Orlamet::ITimer& ShopCardOffersManager::GetTimer() const
{
    Orlamet::Guard::ThrowIfNull(m_Timer.get());
    return *m_Timer;
}

void ShopCardOffersManager::Initialize(IVardunGameContext& context)
{
    m_UnlockCondition.SetContexts(context.GeneralLocator());
    Require(context.ServiceLocator(), m_SpellCardService, m_UnitCardsService, m_Persistence, m_TimersManager);
    InitializeStrategy(*m_OfferCounting, context);
    InitializeStrategy(*m_OfferPricing, context);
    InitializeStrategy(*m_OfferCardSelector, context);
}

void ShopCardOffersManager::DeInitialize()
{
    // The handler is added only when the offers open, and m_Timer may be null before that.
    if (m_Initialized)
        m_Timer->OnTimerExpired.Remove(this, &ShopCardOffersManager::Refresh);
}

void ShopCardOffersManager::OnStart()
{
    // Fetched even while the offers are locked, so that GetTimer works; it is started only in
    // TryToInit.
    m_Timer = m_TimersManager->GetOrCreateTimer(Key(), m_Definition.CardOfferInterval);
    TryToInit();
}

bool ShopCardOffersManager::TryToInit()
{
    // True if open already, false if there is no timer yet or the condition does not hold.
    if (m_Initialized || !m_Timer || !m_UnlockCondition.IsTrue())
        return m_Initialized;
    RegisterToManager(*m_Persistence);
    Load();
    m_Initialized = true;
    // Added after the load, so that Refresh comes only once the saved offers have been dealt with.
    m_Timer->OnTimerExpired.Add(this, &ShopCardOffersManager::Refresh);
    m_Timer->Start();
    return true;
}

void ShopCardOffersManager::Refresh()
{
    GenerateOffers();
    m_Timer->Restart(m_Definition.CardOfferInterval);
    Save();
    OnOffersRefreshed(m_SlotsUnlocked);
}

void ShopCardOffersManager::GenerateOffers()
{
    // Built aside, so that a pricing that throws leaves the old offers as they were.
    ShopCardOffers offers;
    for (const auto& card : SelectCards())
        offers.push_back(CreateOffer(card));
    m_Offers = std::move(offers);
}

ShopCardOffersManager::Cards ShopCardOffersManager::SelectCards() const
{
    Cards cards;
    // A slot without a card leaves no gap: if slot 1 of three gets none, slot 2's card stands at
    // index 1.
    for (int slot = 0; slot < m_SlotsUnlocked; slot++)
        if (auto card = SelectCard(slot, cards))
            cards.push_back(std::move(card));
    return cards;
}

std::shared_ptr<IConcreteCard> ShopCardOffersManager::SelectCard(int slotIndex, const Cards& chosen) const
{
    std::shared_ptr<IConcreteCard> card = m_OfferCardSelector->SelectCard(slotIndex);
    // Stops at no card as well. A fixed slot list gives the same card each time, so a repeat there
    // stays.
    for (int draw = 1; draw < DrawsForSlot && card && IsAmong(chosen, *card); draw++)
        card = m_OfferCardSelector->SelectCard(slotIndex);
    return card;
}

ShopCardOffersManager::Cards ShopCardOffersManager::CardsOnOffer() const
{
    Cards cards;
    std::ranges::transform(m_Offers, std::back_inserter(cards), &ShopCardOffer::Card);
    return cards;
}

std::shared_ptr<ShopCardOffer> ShopCardOffersManager::CreateOffer(std::shared_ptr<IConcreteCard> card) const
{
    const int count = m_OfferCounting->GetCount(NeededForUpgrade(*card), *card);
    const CurrencyChange cost = m_OfferPricing->GetPrice(count, *card);
    return std::make_shared<ShopCardOffer>(ShopCardOffer{std::move(card), count, cost});
}

void ShopCardOffersManager::OnOfferPurchased(ShopCardOffer& offer)
{
    offer.Purchased = true;
    if (offer.IsSpell())
        m_SpellCardService->AddVardunCard(*offer.Card, offer.Count);
    else
        m_UnitCardsService->AddVardunCard(*offer.Card, offer.Count);
    Save();
    OnOfferBought(offer);
    Orlamet::Messages::Publish(ChannelId::Shop::CARD_OFFER_BOUGHT, offer);
}

void ShopCardOffersManager::UnlockSlot()
{
    // The old count is the index of the new slot: from 4, slot 4 opens and the count is 5. It
    // stays counted even if no card turns up.
    const int slotIndex = m_SlotsUnlocked++;
    if (std::ssize(m_Offers) < m_SlotsUnlocked)
        if (auto card = SelectCard(slotIndex, CardsOnOffer()))
            m_Offers.push_back(CreateOffer(std::move(card)));
    Save();
}

void ShopCardOffersManager::OnLoadUnSuccessful()
{
    m_SlotsUnlocked = SlotCount();
    GenerateOffers();
}

void ShopCardOffersManager::OnLoadSuccessful(CardOffersData data)
{
    // Taken from the definition, so slots from UnlockSlot lapse. If more offers were saved than
    // there are slots, they stay until the next refresh.
    m_SlotsUnlocked = SlotCount();
    m_Offers.clear();
    for (const CardOfferData& saved : data.Offers)
        if (auto offer = Restore(saved))
            m_Offers.push_back(std::move(offer));
    if (std::ssize(m_Offers) < m_SlotsUnlocked)
        FillEmptySlots();
}

std::shared_ptr<ShopCardOffer> ShopCardOffersManager::Restore(const CardOfferData& saved) const
{
    std::shared_ptr<IConcreteCard> card;
    if (saved.CardType != 0 && m_SpellCardService->FindCard(saved.CardId))
        card = m_SpellCardService->GetVardunCard(saved.CardId);
    if (saved.CardType == 0 && m_UnitCardsService->FindCard(saved.CardId))
        card = m_UnitCardsService->GetVardunCard(saved.CardId);
    // A count that BelievableCopies would alter is refused, and the offer dropped.
    if (!card || saved.Count < 1 || saved.Count != BelievableCopies(saved.Count) || saved.Price < 0)
        return nullptr;
    // The amount is kept as saved rather than drawn again; only the currency is looked up by name.
    const CurrencyChange cost{m_OfferPricing->GetCurrency(saved.Currency), saved.Price};
    return std::make_shared<ShopCardOffer>(ShopCardOffer{std::move(card), saved.Count, cost, saved.Purchased});
}

void ShopCardOffersManager::FillEmptySlots()
{
    const Cards offered = CardsOnOffer();
    // Draws for all slots, not just the empty ones. With 6 slots and 4 offers, up to six cards are
    // drawn, those on offer go, and two are wanted from the rest.
    Cards others = SelectCards();
    std::erase_if(others, [&](const auto& card) { return IsAmong(offered, *card); });
    for (const auto& card : Orlamet::PickRandom(others, m_SlotsUnlocked - static_cast<int>(m_Offers.size())))
        m_Offers.push_back(CreateOffer(card));
}

std::optional<CardOffersData> ShopCardOffersManager::OnSave()
{
    CardOffersData data{.SlotsUnlocked = m_SlotsUnlocked};
    // The braces fill CardOfferData by position, so its fields must keep this order, and the 1 or
    // 0 must match what Restore tests.
    for (const auto& offer : m_Offers)
        data.Offers.push_back({offer->Card->Id(), offer->IsSpell() ? 1 : 0, offer->Count, offer->Cost.Value,
                               offer->Cost.Currency->Name(), offer->Purchased});
    return data;
}

}
