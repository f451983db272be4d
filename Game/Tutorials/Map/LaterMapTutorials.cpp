/*
 * Builds the step lists of five tutorials and plays none of them: each constructor hands an id,
 * its trigger and a flag to its base and then adds steps in the order of the story. Texts and
 * settings are fetched by name from the tutorial's definitions. Map objects are given as FirstMap
 * ids, and the steps look them up on the loaded map only when they run.
 */
#include "Game/Tutorials/Map/LaterMapTutorials.h"

#include "Game/Tutorials/Map/DungeonSteps.h"
#include "Game/Tutorials/Map/FirstMap.h"
#include "Game/Tutorials/Map/MapObjectSteps.h"
#include "Game/Tutorials/Map/MapPositionSteps.h"
#include "Game/Tutorials/Map/MovementPointSteps.h"
#include "Game/Tutorials/Runner/GeneralSteps.h"

namespace Vardun
{

RampartAfterMapIntroTutorial1Command::RampartAfterMapIntroTutorial1Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("RampartAfterMapIntro1", std::move(trigger), true)
{
    Add<ShowDialogPopupStep>(DialogStep("thanks_dialog"));
    Add<FocusMapInteractableTutorialStep>(FirstMap::Well, Avatar::Queen, &DialogStep("focus_well"), 2.0f);
    Add<FocusMapPositionStep>(DialogStep("focus_castle"), 1.5f);
}

RampartAfterMapIntroTutorial2Command::RampartAfterMapIntroTutorial2Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("RampartAfterMapIntro2", std::move(trigger), true)
{
    // The attack at the end asks for the same guard. When he is no longer active on the map, it is
    // passed over without a tap.
    Add<FocusMapInteractableTutorialStep>(FirstMap::Guard, Avatar::None, &DialogStep("focus_gate_guard"), 1.0f);
    Add<ShowDialogPopupStep>(DialogStep("fight_shadow_dialog"));
    Add<ClickToAttackEnemy>(FirstMap::Guard, &DialogStep("attack_well_guard"), Avatar::None);
}

RampartAfterMapIntroTutorial3Command::RampartAfterMapIntroTutorial3Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("RampartAfterMapIntro3", std::move(trigger), true)
{
    Add<ShowDialogPopupStep>(DialogStep("thanks_for_cleansing_dialog"));
    Add<FocusMapInteractableTutorialStep>(FirstMap::Gate, Avatar::None, &DialogStep("focus_gate"), 0.8f);
}

// It derives from TutorialCommand itself, so the command neither looks for a loaded map nor locks
// the camera, as the others here do.
MapMovementPointsTutorialCommand::MapMovementPointsTutorialCommand(TutorialTrigger trigger)
    : TutorialCommand("MapMovementPoints", std::move(trigger), true)
{
    Add<ShowMapMovementPointsRefillTutorialStep>(RequiredStep("show_button"));
    Add<ClickMovementPointsRefillTutorialStep>(RequiredStep("click_button"));
}

FirstDungeonTutorialCommand::FirstDungeonTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : GuidedMapTutorialCommand("FirstDungeon", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<FocusMapInteractableTutorialStep>(FirstMap::DungeonEntrance, Avatar::Ranger, RequiredStep("focus_on_dungeon"),
                                          0.8f);
    // True makes the entrance a target even when the map's data does not have it as active; with
    // false the step would then be passed over. The player is led here twice, before and after the
    // chest.
    Add<ClickToMoveToMapObject>(FirstMap::DungeonEntrance, true, RequiredStep("go_to_dungeon_no_keys"), Avatar::Ranger);
    Add<IntroduceKeyOnEnterScreen>(RequiredStep("introduce_keys"));
    // If the chest is no longer active, this ends at once and the way back to the entrance
    // follows.
    Add<ClickToOpenChest>(FirstMap::KeyChest, RequiredStep("open_key_chest"));
    Add<ClickToMoveToMapObject>(FirstMap::DungeonEntrance, true, RequiredStep("go_to_dungeon_with_keys"),
                                Avatar::Ranger);
    Add<EnterDungeonStep>(RequiredStep("enter_dungeon"), Step("inside_dungeon"));
}

}
