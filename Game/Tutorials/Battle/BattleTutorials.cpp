/*
 * Assembles the battle lessons from steps. The concrete commands pass their id and trigger to the
 * base and then add steps in the order in which the lesson is told. Waiting steps come before
 * pointing steps so that the battle has reached a state in which a target can be found; a battle
 * step that finds none is over at once, and its part of the lesson is lost.
 */
#include "Game/Tutorials/Battle/BattleTutorials.h"

#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Tutorials/Battle/CombatSteps.h"
#include "Game/Tutorials/Battle/CombatWaitSteps.h"
#include "Game/Tutorials/Map/EntrySteps.h"

namespace Vardun
{

BattleTutorialCommand::BattleTutorialCommand(std::string_view tutorialId, TutorialTrigger trigger,
                                             bool enableBackNavigationAfterFinish)
    : TutorialCommand(tutorialId, std::move(trigger), enableBackNavigationAfterFinish)
{
    Repeatable = true; // until it is completed, and so disposed of
}

FirstBattleTutorialCommand::FirstBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : BattleTutorialCommand("FirstBattle", std::move(trigger), enableBackNavigationAfterFinish)
{
    constexpr bool onAnyTap = true;
    Add<WaitForPlayerTurn>();
    Add<HighlightUnitTutorialStep>(onAnyTap, Step("highlight_friendly"));
    Add<HighlightStackTutorialStep>(onAnyTap, Step("highlight_friendly_count"));
    Add<HightlighPossibleTargetStep>(onAnyTap, Step("highlight_enemy"));
    Add<SelectCellStep>(Step("highlight_move"));
    Add<ConfirmCellStep>(Step("highlight_confirm_move"));
    // After the move the first enemy may still be out of reach. Without this wait
    // SelectAttackPositionStep could find no cell to strike from and would be skipped.
    Add<WaitForTargetInReach>();
    Add<HightlighPossibleTargetStep>(Step("highlight_target"));
    Add<SelectAttackPositionStep>(Step("highlight_attack_direction"));
    // Completes on a victory alone. A battle that ends otherwise cancels the lesson.
    Add<WaitForCombatFinish>();
}

RangedBattleTutorialCommand::RangedBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : BattleTutorialCommand("RangedBattle", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<WaitForArcherTurn>();
    // Both steps take the front of the enemy list, so the confirming tap falls on the same unit
    // while that list keeps its head.
    Add<HightlighPossibleTargetStep>(Step("highlight_target"));
    Add<HightlighPossibleTargetStep>(Step("confirm_target"));
}

SpellBattleTutorialCommand::SpellBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : BattleTutorialCommand("SpellBattle", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<WaitForPlayerTurn>();
    Add<SpellbookClickTutorialStep>(Step("click_spellbook"));
    Add<SpellSelectTutorialClick>(Step("select_attack_spell"));
    Add<HightlighPossibleTargetStep>(Step("select_spell_target"));
}

EntryBattleTutorialCommand::EntryBattleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : TutorialCommand("EntryBattle", std::move(trigger), enableBackNavigationAfterFinish)
{
    // The base here is TutorialCommand itself, so Repeatable is not set as it is for the lessons
    // above.
    Add<EntryBattleTutorialStep>();
}

}
