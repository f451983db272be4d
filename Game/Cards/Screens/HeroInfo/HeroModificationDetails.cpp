/*
 * Shows a hero's rank, level and stats, and what the next rank would bring. Clicks on stats and on
 * the upgrade button are turned into this panel's own events, and SetDetails is called again once
 * the hero has changed. The parts about upgrading depend on whether the hero is a card and whether
 * that card can still rise.
 */
#include "Game/Cards/Screens/HeroInfo/HeroModificationDetails.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"
#include "Game/Cards/Screens/HeroInfo/HeroLevelUpStatsPanel.h"
#include "Game/Cards/Screens/Heroes/HeroHeader.h"
#include "Game/Cards/Screens/Heroes/HeroLevelDetails.h"
#include "Game/Cards/Screens/Heroes/RankStars.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::HeroModificationDetails);

namespace Vardun
{

void HeroModificationDetails::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.GeneralLocator(), m_Configuration);
    LevelUpStats->Initialize(context);
    LevelUpStats->OnStatAdd.Add(this, &HeroModificationDetails::StatClick);
    UpgradeDetails->UpgradeButton->OnClick.Add(this, &HeroModificationDetails::PaidUpgradeClick);
}

void HeroModificationDetails::DeInitialize()
{
    LevelUpStats->OnStatAdd.Remove(this, &HeroModificationDetails::StatClick);
    UpgradeDetails->UpgradeButton->OnClick.Remove(this, &HeroModificationDetails::PaidUpgradeClick);
}

void HeroModificationDetails::SetDetails(const IPlayerHero& hero)
{
    const Hero& definition = *hero.Hero();
    const auto* card = dynamic_cast<const IConcreteCard*>(&hero);
    // False for a hero who is no card, so every later use of the next rank is covered by this one
    // flag.
    const bool canRise = card && card->IsUpgradable();

    HeroHeader->SetHero(hero);
    LevelDetails->SetHero(hero);
    PaintOn(HeroType, definition.Type() ? definition.Type()->Icon : nullptr);
    // An upgradable hero of rank 2 gets 3 as his preview rank; one who cannot rise gets 0.
    HeroStars->Repaint(
        RankStarsSetup(hero.Rank()).WithMaxRank(definition.MaxRank).WithPreviewRank(canRise ? hero.Rank() + 1 : 0));
    LevelUpStats->SetStats(hero, hero.StatsToDistribute > 0);

    ShowIf(UpgradeDetails, card != nullptr);
    if (card)
        UpgradeDetails->SetUnit(*card);
    ShowIf(MaxLevelIncreaseInfoText, canRise);
    // Past this point card is not null and a next rank exists, which the lookup with Rank() + 1
    // relies on.
    if (!canRise)
        return;
    const int maxLevel = m_Configuration->HeroConfig()->GetSettings(card->Rarity(), hero.Rank() + 1).MaxLevel;
    WriteOn(MaxLevelIncreaseInfoText, Engine::Format(MaxLevelIncreaseInfoTerm.GetTranslation(), maxLevel));
}

}
