/*
 * Fills the tiles of cards that are not owned. SetCard keeps the card and passes it to the virtual
 * Show, which the hero and spell kinds override, while SetLocked handles the overlay and rank
 * independently.
 */
#include "Game/Cards/Screens/Lists/LockedCardPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Cards/Spells/SpellCard.h"

ENGINE_TYPE(Vardun::LockedCardPrefab);
ENGINE_TYPE(Vardun::LockedHeroCardPrefab);
ENGINE_TYPE(Vardun::LockedSpellCardPrefab);

namespace Vardun
{

void LockedCardPrefab::SetCard(CardPtr card)
{
    m_Card = std::move(card);
    Show(*m_Card);
}

void LockedCardPrefab::SetLocked(bool locked, int unlockRank)
{
    ShowIf(LockedOverlay, locked);
    if (locked)
        WriteOn(UnlockRank, unlockRank);
}

void LockedCardPrefab::Show(const IGameCard& card)
{
    CardHeader->Show(card);
}

void LockedHeroCardPrefab::Show(const IGameCard& card)
{
    // Replaces the base drawing entirely. A card of another kind makes the reference cast throw
    // std::bad_cast.
    Header->SetHero(dynamic_cast<const CardsPlayerHero&>(card));
}

void LockedSpellCardPrefab::Show(const IGameCard& card)
{
    LockedCardPrefab::Show(card);
    // The cost is that of level 1.
    WriteOn(ManaConst, dynamic_cast<const SpellCard&>(card).GetCardAttributes(1).ManaCost);
}

}
