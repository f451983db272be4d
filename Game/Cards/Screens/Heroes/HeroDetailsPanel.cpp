/*
 * Fills a hero's summary from one shared hero, and links the taps of the copies to the panel that
 * lists them.
 */
#include "Game/Cards/Screens/Heroes/HeroDetailsPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/Heroes/HeroStatsPanel.h"
#include "Game/Cards/Screens/Stacks/ArmyPanel.h"

ENGINE_TYPE(Vardun::HeroDetailsPanel);
ENGINE_TYPE(Vardun::SelectHeroPanel);

namespace Vardun
{

void HeroDetailsPanel::SetHero(HeroPtr hero)
{
    // Kept for Click, which hands out the same pointer. It must not be null, as the next lines
    // read through it.
    m_Hero = std::move(hero);
    HeroHeader->SetHero(*m_Hero);
    HeroStats->SetStats(*m_Hero);
    HeroArmy->Create(m_Hero->Stacks());
}

void SelectHeroPanel::SetupPrefab(const HeroDetailsPanel::HeroPtr& hero, HeroDetailsPanel& copy)
{
    copy.SetHero(hero);
    copy.OnClick.Add(this, &SelectHeroPanel::HeroClick);
}

}
