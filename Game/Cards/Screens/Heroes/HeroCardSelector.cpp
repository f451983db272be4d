/*
 * Fills the one card that moves from hero to hero, and passes the player's taps on together with
 * the hero it holds. SetHeroCard has to come before Select, which reads that hero to decide
 * whether an upgrade is offered.
 */
#include "Game/Cards/Screens/Heroes/HeroCardSelector.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/OptionalViews.h"

ENGINE_TYPE(Vardun::HeroCardSelector);

namespace Vardun
{

void HeroCardSelector::SetHeroCard(HeroPtr hero)
{
    m_Card = std::move(hero);
    HeroHeader->SetHero(*m_Card);
    WriteOn(Mana, HeroMana::TextOf(*m_Card));
    WriteOn(Rank, m_Card->Rank());
    if (CardUpgradeDetail)
        CardUpgradeDetail->SetUnit(*m_Card);
    // A new hero must not inherit the selected state of the one before, so Select comes after this
    // call.
    Deselect();
}

void HeroCardSelector::Select()
{
    SelectableCardPrefab::Select();
    OfferUpgrade(m_Card->StatsToDistribute > 0 || m_Card->IsUpgradable());
}

void HeroCardSelector::Click()
{
    SelectableCardPrefab::Click();
    OnCardClick(m_Card);
}

void HeroCardSelector::InfoClick()
{
    Deselect();
    OnInfoClick(m_Card);
}

void HeroCardSelector::Raycast(bool turnOn)
{
    if (background)
        background->SetCatchesPointer(turnOn);
}

}
