/*
 * Holds the cards of one family as a list and, beside it, an index from id to card. Initialize
 * calls Init, which fills the index from the list. Lookups by id read only the index and find
 * nothing before that, while GetAllCards reads the list and needs no preparation. The cards are
 * held by plain pointers and are not owned here.
 */
#pragma once

#include <span>
#include <unordered_map>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Text/Format.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

/// All cards of one family, by their ids.
template <class TCard>
class GameCardRepositoryScriptableService : public Engine::Asset,
                                            public virtual Orlamet::IService,
                                            public IInitializableContext
{
public:
    std::vector<const TCard*> CardRepository;

    void Initialize(IVardunGameContext&) override { Init(); }
    void DeInitialize() override {}

    /// Throws std::invalid_argument when two cards have one id.
    void Init()
    {
        // A filled index ends a repeated call at once, so cards put into CardRepository later are
        // not indexed.
        if (!m_CardCashe.empty())
            return;
        for (const TCard* card : CardRepository)
            if (!m_CardCashe.emplace(card->Id(), card).second)
                throw std::invalid_argument(
                    Engine::Format("Id duplicate {0} card {1} {2}", card->Id(), card->Name(), card->Description()));
    }

    const std::vector<const TCard*>& GetAllCards() const { return CardRepository; }
    /// None for an unknown id.
    const TCard* FindCard(int cardId) const
    {
        const auto found = m_CardCashe.find(cardId);
        return found == m_CardCashe.end() ? nullptr : found->second;
    }
    /// Throws std::out_of_range for an unknown id.
    const TCard& GetCard(int cardId) const
    {
        if (const TCard* card = FindCard(cardId))
            return *card;
        throw std::out_of_range(Name() + " has no card " + std::to_string(cardId));
    }
    /// Without those that are unknown.
    std::vector<const TCard*> GetCards(std::span<const int> cardIds) const
    {
        // Keeps the order of the ids and repeats a card whose id comes twice. Unknown ids leave no
        // gap, so positions need not match those in cardIds.
        std::vector<const TCard*> cards;
        for (const int id : cardIds)
            if (const TCard* card = FindCard(id))
                cards.push_back(card);
        return cards;
    }
    /// Levels count from 0 here.
    const auto& GetCardStaticStats(const TCard& card, int level) const { return card.GetCardAttributes(level + 1); }

private:
    std::unordered_map<int, const TCard*> m_CardCashe;

    BOOST_DESCRIBE_CLASS(GameCardRepositoryScriptableService, (Engine::Asset), (CardRepository), (), ())
};

}
