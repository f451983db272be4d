/*
 * Extends the stats display with the highest level, the controls for adding points and a tooltip
 * for each stat. Clicks on StatModificationPanel are passed on through this panel's own OnStatAdd,
 * so the owner decides what a click does. Initialize has to run before InfoClick, which needs the
 * tooltip service.
 */
#include "Game/Cards/Screens/HeroInfo/HeroLevelUpStatsPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Cards/Screens/HeroInfo/StatModificationPanel.h"
#include "Game/Cards/Screens/OptionalViews.h"
#include "Game/Core/Widgets/ITooltipService.h"
#include "Packages/Services/Require.h"

ENGINE_TYPE(Vardun::HeroLevelUpStatsPanel);

namespace Vardun
{

void HeroLevelUpStatsPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_TooltipService);
    StatModificationPanel->OnStatAdd.Add(this, [this](int stat) { OnStatAdd(stat); });
}

void HeroLevelUpStatsPanel::SetStats(const IPlayerHero& hero, bool additionAvailable)
{
    HeroStatsPanel::SetStats(hero);
    const auto* card = dynamic_cast<const IConcreteCard*>(&hero);
    // A card whose highest level is 20 shows "/ 20"; a hero who is no card gets an empty text.
    WriteOn(MaxLevel, card ? Engine::Format("/ {0}", card->UpgradeDetails().MaxLevel) : "");
    StatModificationPanel->SetStatAdittion(hero, additionAvailable);
}

void HeroLevelUpStatsPanel::InfoClick(int stat)
{
    // The order is the stat number, counted from 1: 1 gives "attack" and 5 "magic", while 0 and 6
    // are ignored below. Each label is the place where the tooltip is anchored.
    const std::pair<const char*, const Engine::Ref<Engine::Label>&> explanations[] = {{"attack", AttackBonusText},
                                                                                      {"defense", DefenseBonusText},
                                                                                      {"luck", CriticalHitLabel},
                                                                                      {"leadership", MoraleLabel},
                                                                                      {"magic", MaxManaTExt}};
    if (stat < 1 || stat > std::ssize(explanations))
        return;
    const auto& [key, anchor] = explanations[stat - 1];
    m_TooltipService->Show(InfoStatDescriptions->GetByKey(key), anchor->Rect(), false, false);
}

}
