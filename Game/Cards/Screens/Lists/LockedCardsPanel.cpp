/*
 * Sorts the cards that are not owned, builds a tile for each through the base panel and passes
 * taps on.
 */
#include "Game/Cards/Screens/Lists/LockedCardsPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::LockedCardsPanel);

namespace Vardun
{

void LockedCardsPanel::CreateInOrder(std::vector<UnOwnedVardunCard> cards)
{
    // Stable, so cards with equal ranks keep the caller's order.
    std::ranges::stable_sort(cards, {}, &UnOwnedVardunCard::UnlockRank);
    // Must precede the move below, which gives the vector away.
    ShowIf(m_Heading, !cards.empty());
    Create(std::move(cards));
}

void LockedCardsPanel::SetupPrefab(const UnOwnedVardunCard& item, LockedCardPrefab& tile)
{
    UpdatePrefab(item, tile);
    tile.OnClick.Add(this, [this](const LockedCardPrefab::CardPtr& card) { OnCardClick(card); });
}

void LockedCardsPanel::UpdatePrefab(const UnOwnedVardunCard& item, LockedCardPrefab& tile)
{
    tile.SetCard(item.Card);
    tile.SetLocked(!item.Unlocked, item.UnlockRank);
}

}
