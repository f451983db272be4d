/*
 * Puts together the lessons about cards as ordered lists of steps. The constructors only add
 * steps, which are played later; the shared base class puts in the two that lead to the card
 * screen, and the derived class then appends its own. The order of the calls is therefore the
 * order of the lesson, and some steps also depend on their place in it. Lessons on the hero go
 * through one more class, which delays their start by a frame. Two lessons also look at the
 * player's state: one frees an army slot before it starts, the other offers a check whether a hero
 * is fit for it.
 */
#include "Game/Tutorials/Cards/CardTutorials.h"

#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Tutorials/Cards/CardScreenSteps.h"
#include "Game/Tutorials/Cards/HeroInfoSteps.h"
#include "Game/Tutorials/Cards/UnitInfoSteps.h"
#include "Game/Tutorials/Runner/GeneralSteps.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

// The leading step's name is a parameter because the lessons have different names for it, such as
// "navigate_to_cards" and "go_card_screen". This body runs before that of a derived class, so its
// two steps hold indices 0 and 1 in the lessons built on it.
CardTutorialCommand::CardTutorialCommand(std::string_view tutorialId, std::string_view leadingStep,
                                         TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : TutorialCommand(tutorialId, std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<NavigateToScreenTutorialStep<CardManagmentScreen>>(Step(leadingStep));
    Add<WaitForScreen<CardManagmentScreen>>();
}

PutUnitInHeroArmyTutorialCommand::PutUnitInHeroArmyTutorialCommand(TutorialTrigger trigger,
                                                                   bool enableBackNavigationAfterFinish)
    : CardTutorialCommand("PutUnitInHeroArmy", "navigate_to_cards", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<CardManagmentNavigateTo>(CardNavigationTab::Army, Step("navigate_to_army"));
    Add<CardManagmentScrollTo>(Step("scroll_to_target_position"));
    Add<SelectNonHeroArmyUnitCardTutorialStep>(Step("select_unit_card"));
    Add<UseUnitCardTutorialStep>(Step("use_unit_card"));
}

void PutUnitInHeroArmyTutorialCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    // The heroes are fetched here and used in OnBeforeStart, so the contexts have to be set before
    // the lesson starts; until then the pointer is null.
    CardTutorialCommand::OnSetContexts(locator);
    Orlamet::Require(locator, m_Heroes);
}

/// A gift may have taken the last slot by itself, while others waited for it. It steps back, so that the player can
/// learn to choose.
Engine::Task<> PutUnitInHeroArmyTutorialCommand::OnBeforeStart()
{
    // A position of -1 means that no slot is free. The last unit of the army is then taken out,
    // which leaves a slot for the step "use_unit_card" to fill. Taking back() relies on a full
    // army having at least one unit.
    co_await CardTutorialCommand::OnBeforeStart();
    if (m_Heroes->GetFreeSlotPosition() == -1)
        m_Heroes->RemoveUnitFromHero(m_Heroes->PlayerHero()->Units->Army().back()->CardTemplate().Id());
}

UpgradeUnitCardTutorialCommand::UpgradeUnitCardTutorialCommand(TutorialTrigger trigger,
                                                               bool enableBackNavigationAfterFinish)
    : CardTutorialCommand("UpgradeUnitCard", "navigate_to_cards", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<CardManagmentNavigateTo>(CardNavigationTab::Army, Step("navigate_to_army"));
    Add<CardManagmentScrollTo>(Step("scroll_to_target_pos"));
    Add<SelectUpgradableUnitCardTutorialStep>(Step("select_card"));
    Add<UnitCardInfoTutorialStep>(Step("click_to_unit_upgrade"));
    Add<WaitForScreen<CardInfoPopup>>();
    Add<UnitInfoUpgradeTutorialStep>(Step("click_upgrade"));
    // Completion comes right after the upgrade, so the lesson does not depend on the two steps
    // below, which only close the popup and lead back to the map.
    Add<SetTutorialAsCompletedStep>();
    Add<UnitInfoCloseTutorialStep>(Step("close_upgrade_screen"));
    Add<NavigateToScreenTutorialStep<MapScreen>>(Step("navigate_to_map"));
}

Engine::Task<> HeroTutorialCommand::ProcessTutorial()
{
    // This override is final and does not call the base version, so the hero lessons share the one
    // frame of delay and none of them can drop it.
    co_await Engine::NextFrame();
    co_await m_Tutorial->StartTutorialAsync();
}

LevelUpHeroTutorialCommand::LevelUpHeroTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : HeroTutorialCommand("LevelUpHero", "navigate_to_hero", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<CardManagmentScrollTo>(Step("scroll_to_target_pos"));
    Add<SelectHeroCardTutorialStep>(Step("select_hero"));
    Add<HeroCardUpgradeTutorialStep>(Step("click_level_up"));
    // This is the sixth step, index 5, counting the two of the base class. "show_hero_info" thus
    // gets index 6, where SelectHeroStatsTutorialStep shows the points, and attack to magic get 7
    // to 11. A step added or removed above shifts them all, and the texts no longer match what is
    // lit.
    Add<WaitForScreen<HeroCardInfoPopup>>();
    // These know what to show by their places in this list.
    for (const char* name : {"show_hero_info", "attack_description", "defense_description", "luck_description",
                             "morale_description", "magic_description"})
        Add<SelectHeroStatsTutorialStep>(Step(name));
}

HeroRankUpTutorialCommand::HeroRankUpTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : HeroTutorialCommand("HeroRankUp", "go_to_card_screen", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<ShowRankStarOnHeroTutorialStep>(Step("show_star_on_hero"));
    Add<ShowRankStarOnHeroTutorialStep>(Step("show_star_glowing"));
    Add<SelectHeroCardToRankUpTutorialStep>(Step("tap_on_hero"));
    Add<HeroCardUpgradeTutorialStep>(Step("tap_on_levelup"));
    Add<WaitForScreen<HeroCardInfoPopup>>();
    Add<ShowStarsOnHeroCardInfoScreenTutorialStep>(Step("show_rank"));
    // The level is shown twice with the same class: here before the rank-up and with the dark on,
    // and after it with `true`, which takes the dark away and leaves the whole popup to be seen.
    Add<ShowLevelOnHeroCardInfoScreenTutorialStep>(false, Step("show_lvl_cap_increase"));
    Add<TapRankUpHeroButtonTutorialStep>(Step("tap_rankup"));
    Add<ShowLevelOnHeroCardInfoScreenTutorialStep>(true, Step("show_increase"));
}

HeroAbilityRankUpTutorialCommand::HeroAbilityRankUpTutorialCommand(TutorialTrigger trigger,
                                                                   bool enableBackNavigationAfterFinish)
    : HeroTutorialCommand("HeroAbilityRankUp", "go_card_screen", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<SelectHeroCardToRankUpTutorialStep>(Step("tap_on_hero"));
    Add<HeroCardActiveButtonTutorialStep>(Step("tap_active_button"));
    Add<WaitForScreen<HeroCardInfoPopup>>();
    Add<ShowAbilityButtonCardInfoScreenTutorialStep>(Step("show_ability_button"));
    // A press in this step opens the tab of the abilities, which the steps after it point into.
    Add<ShowAbilityNotificationCardInfoScreenTutorialStep>(Step("show_notific"));
    Add<ShowAbilitiesPanelCardInfoScreenTutorialStep>(Step("abilities_panel"));
    Add<TapSecondAbilityHeroCardInfoButtonTutorialStep>(Step("select_second_ability"));
    Add<ShowHeroSelectedAbilityScreenTutorialStep>(Step("selected_ability"));
    Add<ShowHeroAbilityLevelsScreenTutorialStep>(Step("ability_levels"));
    Add<ShowHeroAbilityUpgradeButtonScreenTutorialStep>(Step("upgrade_button"));
    // Each of these two steps gives one level, so the lesson needs room for both. CanBeTaughtOn
    // checks that for the ability at index 1, the same one that "select_second_ability" picks.
    Add<TapRankUpHeroAbilityButtonTutorialStep>(Step("level_up_1"));
    Add<TapRankUpHeroAbilityButtonTutorialStep>(Step("level_up_2"));
    // The same class as "selected_ability" above; here its wait lets the celebration of the last
    // level finish before the closing words.
    Add<ShowHeroSelectedAbilityScreenTutorialStep>(Step("congrats"));
}

bool HeroAbilityRankUpTutorialCommand::CanBeTaughtOn(const CardsPlayerHero& hero)
{
    if (hero.Abilities.size() < 2)
        return false;
    const HeroAbility& ability = hero.Abilities[1];
    const std::vector<HeroAbilityLevelSetup>& levels = ability.Settings->AbilityLevels;
    // From level L the lesson ends at L + 2, which is entry L + 1 of the list. At level 1 that is
    // level 3, entry 2, so the list needs three entries or more.
    const int afterBoth = ability.AbilityLevel + 1; // levels count from 1, their list from 0
    // The size is compared before the list is read, so the index stays in range. Level 4 is the
    // highest to start from, however long the list is. Only the rank for the second new level is
    // compared; that covers the first as long as the unlock ranks do not fall along the list.
    return ability.Unlocked && ability.AbilityLevel <= 4 && afterBoth < std::ssize(levels) &&
           hero.Rank() >= levels[afterBoth].UnlockRank;
}

}
