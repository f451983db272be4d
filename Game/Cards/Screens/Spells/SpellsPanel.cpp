/*
 * Lists the player's spell cards and those he lacks, and opens the card popup for either.
 * Initialize must run first, because filling the lists and opening the popup both use the services
 * it finds. For an owned spell the popup also gets this panel as its handler of index changes, and
 * its upgrade event refreshes the owned list until its back event ends that.
 */
#include "Game/Cards/Screens/Spells/SpellsPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Screens/Details/CardInfoPopup.h"
#include "Game/Cards/Screens/Lists/LockedCardsPanel.h"
#include "Game/Cards/Screens/Spells/PlayerSpellLibraryPanel.h"
#include "Game/Cards/Spells/IVardunSpellCardService.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Player/Army/PlayerSpellBookService.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::SpellsPanel);

namespace Vardun
{

void SpellsPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_SpellBook, m_SpellCardService, m_Screens);

    SpellCards->OnInfoClick.Add(this, &SpellsPanel::ShowInfo);
    LockedSpells->OnCardClick.Add(this, &SpellsPanel::ShowLockedInfo);
}

void SpellsPanel::FillCards()
{
    std::vector<std::shared_ptr<VardunSpellCard>> spells = m_SpellBook->PlayerSpellCards();
    // Stable, so cards of equal rarity keep the spell book's order: rarities 2, 1, 2 come out as
    // the second card, the first, the third. Each card needs a rarity, since its value is read
    // directly.
    std::ranges::stable_sort(spells, {}, [](const auto& spell) { return spell->Rarity()->Value; });
    SpellCards->Create(std::move(spells));
    LockedSpells->CreateInOrder(m_SpellCardService->GetUnOwnedCards());
}

ListedCard SpellsPanel::OnIndexChanged(int index)
{
    if (const HeroSpellCardPrefab* tile = SpellCards->GetPrefabInstance(index))
        return tile->Card();
    // An index without a tile gives an empty card.
    return {};
}

void SpellsPanel::ShowInfo(const std::shared_ptr<VardunSpellCard>& spell)
{
    // Index and count both refer to the owned list, the same one that OnIndexChanged looks in.
    CardInfoScreenData data{
        {true, SpellCards->GetIndex(spell->Id()), static_cast<int>(SpellCards->Cards().size()), this}};
    data.VardunSpellCard = spell;
    CardInfoPopup::Open(*m_Screens->GetScreenHolder(), data);

    // The popup's events are static and outlast one opening. Removing first keeps a single handler
    // of each kind when another card is opened without going back.
    StopListeningToPopup();
    CardInfoPopup::OnBackClick.Add(this, &SpellsPanel::StopListeningToPopup);
    CardInfoPopup::OnUpgradeSpellClick.Add(SpellCards.Get(), &PlayerSpellLibraryPanel::Refresh);
}

void SpellsPanel::StopListeningToPopup()
{
    CardInfoPopup::OnBackClick.Remove(this, &SpellsPanel::StopListeningToPopup);
    CardInfoPopup::OnUpgradeSpellClick.Remove(SpellCards.Get(), &PlayerSpellLibraryPanel::Refresh);
}

void SpellsPanel::ShowLockedInfo(const std::shared_ptr<const IGameCard>& card)
{
    SpellCards->Deselect();
    // Only the card is set, so a locked spell opens without an index, a count or a handler from
    // this panel.
    CardInfoPopup::Open(*m_Screens->GetScreenHolder(), {.SpellCard = m_SpellCardService->FindCard(card->Id())});
}

}
