/*
 * Joins a family's collection, its repository and the player's arena progress into one set of
 * queries and upgrades. Initialize has to run first, since queries and changes go through the
 * pointers it fetches. Cards are handed out as fresh instances built from the collection. Changes
 * go to the collection by id, and Refresh then brings the caller's card up to date. Subclasses
 * supply the unlocking rank and can add rules on promotion and on the use of further copies.
 */
#pragma once

#include "Game/Cards/CardUnlocking.h"
#include "Game/Cards/Collection/IVardunCardService.h"
#include "Game/Cards/Collection/PlayerCardsDatabase.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

/// What the services of unit cards and of spell cards have in common.
template <class TService, class TInstance, class TDatabase>
class VardunCardService : public Engine::Asset, public TService, public IInitializableContext
{
public:
    using Definition = typename TInstance::Definition;
    using TService::GetVardunCard;

    void Initialize(IVardunGameContext& context) override
    {
        // The locator knows objects by their bases, not by their own class.
        using Collection = PlayerCardsDatabseScriptableService<TInstance>;
        // The cast gives null when the collection found is not a TDatabase, and the guard below
        // then stops the start.
        m_Database = dynamic_cast<TDatabase*>(context.ServiceLocator().Get<Collection>());
        context.ServiceLocator().Get(m_Configuration);
        context.ServiceLocator().Get(m_Progress);
        Orlamet::Guard::ThrowIfNull(m_Database);
        Orlamet::Guard::ThrowIfNull(m_Configuration);
        Orlamet::Guard::ThrowIfNull(m_Progress);
    }
    void DeInitialize() override {}

    const std::vector<const Definition*>& GetAllCards() const override { return m_Database->Repository->GetAllCards(); }
    const Definition* FindCard(int cardId) const override { return m_Database->Repository->FindCard(cardId); }
    bool IsOwned(int cardId) const override { return m_Database->IsInDatabase(cardId); }

    std::shared_ptr<TInstance> GetVardunCard(int cardId) const override
    {
        return m_Database->GetConcreteCard(m_Database->Repository->GetCard(cardId));
    }

    std::vector<std::shared_ptr<TInstance>> GetOwnedCards() const override
    {
        std::vector<std::shared_ptr<TInstance>> owned;
        // Walking the repository instead of the collection gives its order and passes over saved
        // cards that the content does not know.
        for (const Definition* card : GetAllCards())
            if (IsOwned(card->Id()))
                owned.push_back(m_Database->GetConcreteCard(*card));
        return owned;
    }

    std::vector<UnOwnedVardunCard> GetUnOwnedCards() const override
    {
        return GetUnOwnedCards(m_Progress->MaxArenaReached());
    }

    std::vector<UnOwnedVardunCard> GetUnOwnedCards(int arenaRank) const override
    {
        std::vector<UnOwnedVardunCard> missing;
        // Nothing is filtered by rank: a card beyond arenaRank is listed too, with both ranks
        // handed on to UnOwnedVardunCard::Of.
        for (const Definition* card : GetAllCards())
            if (!IsOwned(card->Id()))
                missing.push_back(UnOwnedVardunCard::Of(*card, UnlockRank(card->Id()), arenaRank));
        return missing;
    }

    std::vector<const Definition*> GetUnlockedCards() const override
    {
        std::vector<const Definition*> cards = GetUnlockedCards(m_Progress->MaxArenaReached());
        // Owned cards are taken out here because they are appended below, whatever their rank.
        // With A, B and C unlocked and B and D owned, the result is A, C, B, D, if copies of both
        // are of use.
        std::erase_if(cards, [this](const Definition* card) { return IsOwned(card->Id()); });
        for (const std::shared_ptr<TInstance>& owned : GetOwnedCards())
            if (HasUseForCopies(*owned))
                cards.push_back(&owned->Card());
        return cards;
    }

    std::vector<const Definition*> GetUnlockedCards(int arenaRank) const override
    {
        // This must be a copy, because GetAllCards refers to the repository's own list and the
        // next line erases from it.
        std::vector<const Definition*> cards = GetAllCards();
        // A card of exactly arenaRank stays: for arena 3, cards of ranks 1 and 3 are kept and one
        // of rank 4 goes.
        std::erase_if(cards, [&](const Definition* card) { return UnlockRank(card->Id()) > arenaRank; });
        return cards;
    }

    void AddVardunCard(int cardId, int count) override
    {
        // GetCard throws for an unknown id before anything changes. AddCard alone would enter and
        // save any id.
        m_Database->AddCard(m_Database->Repository->GetCard(cardId).Id(), count);
    }

    void AddVardunCard(IConcreteCard& card, int count) override
    {
        AddVardunCard(card.Id(), count);
        Refresh(card);
    }

    UpgradeResult CanUpgrade(const IConcreteCard& card) const override
    {
        if (!IsOwned(card.Id()))
            return UpgradeResult::NotOwned;
        // The collection's present state is judged, not the caller's card, which may be out of
        // date.
        const std::shared_ptr<TInstance> now = GetVardunCard(card.Id());
        if (now->IsFullyUpgraded())
            return UpgradeResult::FullyUpgraded;
        // Asked before the copies are looked at, so a card that lacks both promotion and copies
        // reports NeedsPromotion.
        if (NeedsPromotion(*now))
            return UpgradeResult::NeedsPromotion;
        if (!now->IsUpgradable())
            return UpgradeResult::NotEnoughCards;
        // The price comes last, so NotEnoughCurrency means that every other condition is met.
        if (FindShortfall(now->UpgradeDetails().Resources, "CardUpgrade"))
            return UpgradeResult::NotEnoughCurrency;
        return UpgradeResult::Success;
    }

    UpgradeResult TryToUpgrade(IConcreteCard& card) override
    {
        const UpgradeResult result = CanUpgrade(card);
        // The price is read from the collection before the level rises, as afterwards it would be
        // that of the following level. A refused upgrade never gets as far as TryToPay.
        if (result == UpgradeResult::Success && TryToPay(GetVardunCard(card.Id())->UpgradeDetails().Resources))
            UpgradeVardunCard(card);
        return result;
    }

    bool UpgradeVardunCard(IConcreteCard& card) override
    {
        const bool hasRisen = m_Database->UpgradeCard(card.Id());
        // Needed even when no level was gained: for a card that is not owned, UpgradeCard enters
        // one copy and returns false.
        Refresh(card);
        return hasRisen;
    }

protected:
    virtual int UnlockRank(int cardId) const = 0;
    // Decides whether an owned card stays among those that GetUnlockedCards offers; cards not yet
    // owned are not asked about.
    virtual bool HasUseForCopies(const TInstance& card) const { return true; }
    virtual bool NeedsPromotion(const TInstance& card) const { return false; }

    TDatabase& Database() const { return *m_Database; }
    const CardUnlocking& Unlocking() const { return *m_Configuration->ArenaConfig()->UnlockConfig; }

private:
    void Refresh(IConcreteCard& card) const
    {
        // A card of another class is left as it is, though the collection has already changed.
        if (auto* instance = dynamic_cast<TInstance*>(&card))
            m_Database->Refresh(*instance, card.Id());
    }

    TDatabase* m_Database = nullptr;
    const IVardunConfiguration* m_Configuration = nullptr;
    IBattleProgressService* m_Progress = nullptr;
};

}
