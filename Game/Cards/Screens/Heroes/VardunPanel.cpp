/*
 * Runs the choice of a leading hero. FillCards lists the owned and the locked heroes, a tap on an
 * owned one lays the selector over his card, and the selector's buttons lead on to Choose or
 * ShowInfo. The leader has two cards, his own on PlayerHero and a hidden tile in the list, and
 * both are kept up to date.
 */
#include "Game/Cards/Screens/Heroes/VardunPanel.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Game/Cards/Heroes/HeroCardsService.h"
#include "Game/Cards/Screens/HeroInfo/HeroCardInfoPopup.h"
#include "Game/Cards/Screens/Heroes/HeroCardSelector.h"
#include "Game/Cards/Screens/Heroes/PlayerVardunPanel.h"
#include "Game/Cards/Screens/Lists/LockedCardsPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::VardunPanel);

namespace Vardun
{

void VardunPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerVardun, m_HeroCardsService, m_Screens);

    HeroSelector->OnInfoClick.Add(this, &VardunPanel::ShowInfo);
    HeroSelector->OnUseClick.Add(this, &VardunPanel::Choose);
    // The selector lies over the chosen card, so a second tap lands on it and undoes the
    // selection.
    HeroSelector->OnCardClick.Add(this, &VardunPanel::Deselect);
    HeroCards->OnCardClick.Add(this, &VardunPanel::Select);
    PlayerHero->OnCardClick.Add(this, &VardunPanel::Select);
    LockedVardun->OnCardClick.Add(this, &VardunPanel::ShowLockedInfo);
}

void VardunPanel::FillCards()
{
    std::vector<HeroPtr> heroes = m_PlayerVardun->PlayerVardun();
    // Tuples compare part by part: level 5 with rank 2 comes before level 5 with rank 1, whatever
    // the rarity. Equals keep the order of the roster.
    std::ranges::stable_sort(heroes, std::greater(), [](const HeroPtr& hero) {
        return std::tuple(hero->Level(), hero->Rank(), hero->Rarity()->Value);
    });
    HeroCards->Create(std::move(heroes));
    LockedVardun->CreateInOrder(m_HeroCardsService->GetUnOwnedCards(*m_PlayerVardun));
    // Comes after Create, because filling a reused tile shows it again, and the leader's has to
    // end up hidden.
    ShowLeader();
}

void VardunPanel::ShowLeader()
{
    PlayerHero->SetHeroCard(m_PlayerVardun->PlayerHero());
    HeroCards->RefreshFilled(*m_PlayerVardun->PlayerHero(), true);
}

void VardunPanel::Select(HeroCardPrefab& card)
{
    HeroSelector->SetHeroCard(card.HeroCard());
    HeroSelector->LayOver(card.Owner());
    // Has to follow SetHeroCard, which deselects.
    HeroSelector->Select();
    // Compares pointers, not ids: the leader is recognised only if both places share one object.
    ShowIf(HeroSelector->UseButton, card.HeroCard() != m_PlayerVardun->PlayerHero());
    OnSelectedCard(card);
}

void VardunPanel::Deselect()
{
    HeroSelector->Deselect();
    HeroSelector->Park();
}

void VardunPanel::Choose(const HeroPtr& hero)
{
    Deselect();
    // The old leader's tile has to come back before ChangeHero, since PlayerHero() is asked here
    // for the one who is about to step down.
    HeroCards->RefreshFilled(*m_PlayerVardun->PlayerHero(), false);
    m_PlayerVardun->ChangeHero(*hero);
    OnHeroChanged(*hero);
    ShowLeader();
}

void VardunPanel::Refresh(const IPlayerHero& hero)
{
    HeroCards->Refresh(hero);
    // Needs a leader on the card already, so FillCards must have run.
    if (PlayerHero->HeroCard()->Id() == hero.Id())
        PlayerHero->SetHeroCard(PlayerHero->HeroCard());
}

int VardunPanel::GetHeroIndex(const IPlayerHero& hero) const
{
    return HeroCards->GetIndex(hero);
}

ListedCard VardunPanel::OnIndexChanged(int index)
{
    if (const HeroCardPrefab* card = HeroCards->GetPrefabInstance(index))
        return card->HeroCard();
    return {};
}

void VardunPanel::ShowInfo(const HeroPtr& hero)
{
    Deselect();
    // Counts the leader's hidden tile as well, in step with GetHeroIndex, which searches the same
    // tiles.
    const int count = static_cast<int>(HeroCards->Instances().size());
    m_Screens->GetScreenHolder()->Show(HeroCardInfoPopup::ID, {{true, GetHeroIndex(*hero), count, this}, hero, this});
}

void VardunPanel::ShowLockedInfo(const std::shared_ptr<const IGameCard>& card)
{
    Deselect();
    // Throws std::bad_cast for a card that is no hero.
    const auto& hero = dynamic_cast<const CardsPlayerHero&>(*card);
    // Only the hero is set, so the popup gets neither a place in the list nor this panel as a
    // listener.
    m_Screens->GetScreenHolder()->Show(HeroCardInfoPopup::ID, {.Hero = CardsPlayerHero::Create(hero)});
}

}
