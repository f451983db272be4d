/*
 * Leads the player through the hero's popup by pointing at one part of it after another. A step's
 * FindTarget picks the object for the window, Prepare holds the step back until the popup is
 * ready, Highlight adjusts the overlay or the popup, and Press carries out what the tap stands
 * for. Changes made for show, such as a free price or a badge, are put back in OnEnd. The rank and
 * the ability levels are given by calling the popup's panels directly.
 */
#include "Game/Tutorials/Cards/HeroInfoSteps.h"

#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Game/Cards/Screens/Details/AbilitiesPanel.h"
#include "Game/Cards/Screens/Details/AbilityPrefab.h"
#include "Game/Cards/Screens/Faces/UnitUpgradePanel.h"
#include "Game/Cards/Screens/HeroInfo/AbilityDetailsPanel.h"
#include "Game/Cards/Screens/HeroInfo/HeroLevelUpStatsPanel.h"
#include "Game/Cards/Screens/HeroInfo/HeroModificationDetails.h"
#include "Game/Cards/Screens/HeroInfo/HeroNotificationsWidget.h"
#include "Game/Cards/Screens/HeroInfo/StatModificationPanel.h"
#include "Game/Cards/Screens/Heroes/RankStars.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Packages/Utilities/Objects/SceneObjects.h"

namespace Vardun
{

namespace
{

/// In full light.
Engine::Task<> LetCelebrationEnd(Engine::Ref<HeroCardInfoPopup> popup, TutorialOverlay& overlay)
{
    // The alpha is set anew in each frame, so a change made by others in the meantime does not
    // last. If nothing is being celebrated, the task ends at once and leaves the overlay as it
    // was. It does not bring the dark back afterwards.
    while (popup->IsReacting())
    {
        overlay.SetAlpha(0.0f);
        co_await Engine::NextFrame();
    }
}

}

// Remembers both objects, because OnEnd has to swap them back. OnEnd is final, so a derived step
// that calls this needs no cleanup of its own.
void FreePriceStep::ShowAsFree(Engine::SceneObject& freeIndicator, Engine::SceneObject& costs)
{
    m_FreeIndicator = &freeIndicator;
    m_Costs = &costs;
    freeIndicator.SetActive(true);
    costs.SetActive(false);
}

void FreePriceStep::OnEnd()
{
    Orlamet::Deactivate(m_FreeIndicator);
    Orlamet::Activate(m_Costs);
}

Engine::SceneObject* SelectHeroStatsTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    // The index counts from 0 and includes the steps that the base classes of the lesson add, so 6
    // is the seventh step, "show_hero_info".
    constexpr int PointsStep = 6;
    const HeroLevelUpStatsPanel& stats = *popup.HeroDetails->LevelUpStats;
    if (Index == PointsStep)
        return stats.StatModificationPanel->StatsToDistribute->Owner().Parent();

    // The order must match that of the step names in LevelUpHeroTutorialCommand, since only the
    // position links a text to its statistic.
    const std::array values{stats.AttackText, stats.DefenseText, stats.LuckText, stats.LeadershipText, stats.MagicText};
    // Index 7 gives 0, the attack, and index 11 gives 4, the magic. Index 3 gives -4 and index 12
    // gives 5; both are outside the list and get the whole panel.
    const int stat = Index - PointsStep - 1;
    if (stat < 0 || stat >= std::ssize(values))
        return &stats.Owner();
    return &values[stat]->Owner().GetAbove<Engine::Button>()->Owner(); // the row, which names it
}

Engine::SceneObject* ShowStarsOnHeroCardInfoScreenTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.HeroDetails->HeroStars->Owner();
}

Engine::Task<> ShowLevelOnHeroCardInfoScreenTutorialStep::Prepare()
{
    co_await LetCelebrationEnd(triggerScreen, *m_TutorialOverlay);
    // After a rank-up the popup may be on another tab, where the level row is hidden. Without the
    // switch the window would be put over something that is not to be seen.
    if (!triggerScreen->HeroDetails->LevelRow->Owner().IsActiveInScene())
    {
        co_await Engine::WaitGame(1.2f); // a look at the ability that the rank has brought
        triggerScreen->NavigateStats();
    }
}

Engine::SceneObject* ShowLevelOnHeroCardInfoScreenTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.HeroDetails->LevelRow->Owner();
}

void ShowLevelOnHeroCardInfoScreenTutorialStep::Highlight()
{
    // The base goes first, so that the zero set here is the last word on the alpha.
    HeroInfoStep::Highlight();
    if (m_AlphaOverride)
        m_TutorialOverlay->SetAlpha(0.0f);
}

Engine::SceneObject* TapRankUpHeroButtonTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.HeroDetails->UpgradeDetails->UpgradeButton->Owner();
}

// The price is swapped once the step is highlighted, and FreePriceStep::OnEnd shows the costs
// again when it is over.
void TapRankUpHeroButtonTutorialStep::Highlight()
{
    FreePriceStep::Highlight();
    const UnitUpgradePanel& panel = *triggerScreen->HeroDetails->UpgradeDetails;
    ShowAsFree(*panel.FreeIndicator, panel.CostPanel->Owner());
}

void TapRankUpHeroButtonTutorialStep::Press()
{
    triggerScreen->HeroDetails->UpgradeClick(true);
}

Engine::SceneObject* ShowAbilityButtonCardInfoScreenTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.m_AbilitesButton->Owner();
}

void ShowAbilityNotificationCardInfoScreenTutorialStep::Highlight()
{
    HeroInfoStep::Highlight();
    triggerScreen->Notifications->EnableAbilitiesButtonNotification(true);
}

void ShowAbilityNotificationCardInfoScreenTutorialStep::OnEnd()
{
    // The popup may be gone by the time the step ends, and its badge with it.
    if (triggerScreen)
        triggerScreen->Notifications->EnableAbilitiesButtonNotification(false);
}

Engine::SceneObject* ShowAbilitiesPanelCardInfoScreenTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.HeroAbilities->Owner();
}

Engine::SceneObject* TapSecondAbilityHeroCardInfoButtonTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    // Abilities count from 0, so 1 is the second. If the popup has no such ability, the step has
    // no target.
    const AbilityPrefab* ability = popup.HeroAbilities->GetIndexAbility(1);
    return ability ? &ability->Owner() : nullptr;
}

void TapSecondAbilityHeroCardInfoButtonTutorialStep::Press()
{
    // FindTarget returned the object that owns the AbilityPrefab, so the component is found on the
    // target itself.
    Target().Get<AbilityPrefab>()->Click();
}

Engine::Task<> ShowHeroSelectedAbilityScreenTutorialStep::Prepare()
{
    // Nothing follows the wait, so the helper's task is handed on as it is. When the ability has
    // only been selected and nothing is celebrated, it is over at once.
    return LetCelebrationEnd(triggerScreen, *m_TutorialOverlay);
}

Engine::SceneObject* ShowHeroSelectedAbilityScreenTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.m_HeroSelectedAbilityTransform->Owner();
}

Engine::SceneObject* ShowHeroAbilityLevelsScreenTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.m_HeroAbilitiesTransform->Owner();
}

Engine::SceneObject* ShowHeroAbilityUpgradeButtonScreenTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    return &popup.AbilityDetails->UpgradeButton().Owner();
}

void ShowHeroAbilityUpgradeButtonScreenTutorialStep::Highlight()
{
    FreePriceStep::Highlight();
    const AbilityDetailsPanel& details = *triggerScreen->AbilityDetails;
    // The price reads as free here too, although this step has no Press of its own, so the player
    // sees the same price as in the tapping steps that follow.
    ShowAsFree(details.FreeIndicator(), details.UpgradeCost().Owner());
}

Engine::SceneObject* TapRankUpHeroAbilityButtonTutorialStep::FindTarget(HeroCardInfoPopup& popup)
{
    const AbilityDetailsPanel& details = *popup.AbilityDetails;
    // The target is the whole panel, yet its presence depends on the button: while that is
    // switched off there is nothing to tap, and so no target.
    return details.UpgradeButton().Owner().IsActive() ? &details.Owner() : nullptr;
}

void TapRankUpHeroAbilityButtonTutorialStep::Highlight()
{
    FreePriceStep::Highlight();
    const AbilityDetailsPanel& details = *triggerScreen->AbilityDetails;
    ShowAsFree(details.FreeIndicator(), details.UpgradeCost().Owner());

    // The window lies over the whole panel, so a guide aimed at its centre would miss the button.
    // The offset is the way from one centre to the other: with the window at (0, 0) and the button
    // at (120, -200) it is (120, -200, 0), plus the offset of the step's definition. Both centres
    // have to be measured in the overlay's place for this to hold.
    const glm::vec2 window = m_TutorialOverlay->TargetRect().Centre;
    const Orlamet::FocusRect button = TutorialHelper::TargetRect(
        m_TutorialOverlay->Owner().GetPlace(), *details.UpgradeButton().Owner().Get<Engine::UIPlace>());
    m_TutorialOverlay->WithClickGuide().WithOffset(glm::vec3(button.Centre - window, 0.0f) +
                                                   Definition.FollowingObjectOffset);
}

void TapRankUpHeroAbilityButtonTutorialStep::Press()
{
    // The target is the panel and not the button, so the upgrade is called directly instead of
    // clicking on the target.
    triggerScreen->AbilityDetails->UpgradeAbility(true);
}

}
