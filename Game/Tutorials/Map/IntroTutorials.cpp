/*
 * Writes the story of the first map as lists of steps: each constructor names its tutorial and
 * adds camera moves, dialogs and clicks in the order in which they are to be told. Texts and
 * places come from step definitions looked up by name, objects from the ids in FirstMap.
 * WayOnTutorialCommand is the general one, with its places handed in by the caller, and it alone
 * gives the camera back to the player by itself at the end.
 */
#include "Game/Tutorials/Map/IntroTutorials.h"

#include "Game/Map/World/CameraControl.h"
#include "Game/Tutorials/Map/EntrySteps.h"
#include "Game/Tutorials/Map/FirstMap.h"
#include "Game/Tutorials/Map/MapObjectSteps.h"
#include "Game/Tutorials/Map/MapPositionSteps.h"
#include "Game/Tutorials/Runner/GeneralSteps.h"

namespace Vardun
{

// Leads from the opening dialog to the first fight. A camera move comes before each walk and each
// place talked about, so the player has seen the spot before he is asked to act on it.
RampartMapIntroTutorial1Command::RampartMapIntroTutorial1Command(TutorialTrigger trigger)
    : OpeningTutorialCommand("MapIntroRampart1", std::move(trigger), false)
{
    Add<RampartMapIntroStartTutorialStep>();
    Add<ShowDialogPopupStep>(DialogStep("intro"));
    Add<FocusMapPositionStep>(DialogStep("move_camera"), 1.5f);
    Add<ClickPlayerToMoveOnMap>(&DialogStep("click_to_move"), Avatar::Ranger);
    Add<ShowDialogPopupStep>(DialogStep("home_dialog"));
    Add<FocusMapPositionStep>(DialogStep("show_burning"), 1.5f);
    Add<ShowDialogPopupStep>(DialogStep("something_wrong_dialog"));
    Add<FocusMapPositionStep>(DialogStep("move_camera_2"), 1.5f);
    Add<ClickPlayerToMoveOnMap>(&DialogStep("click_to_move_2"), Avatar::None);
    Add<FocusMapPositionStep>(DialogStep("show_skeletons"), 1.5f);
    Add<ShowDialogPopupStep>(DialogStep("undead_dialog"));
    Add<ClickToAttackEnemy>(FirstMap::Skeletons, &DialogStep("attack_skeletons"), Avatar::Ranger);
}

// Takes up the last three steps of the first tutorial under an id of its own, so the fight can be
// offered again without the walk there. A change to those steps belongs in both lists.
RampartMapIntroTutorial2Command::RampartMapIntroTutorial2Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("MapIntroRampart2", std::move(trigger), false)
{
    Repeatable = true;
    Add<FocusMapPositionStep>(DialogStep("show_skeletons"), 1.5f);
    Add<ShowDialogPopupStep>(DialogStep("undead_dialog"));
    Add<ClickToAttackEnemy>(FirstMap::Skeletons, &DialogStep("attack_skeletons"), Avatar::Ranger);
}

RampartMapIntroTutorial3Command::RampartMapIntroTutorial3Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("MapIntroRampart3", std::move(trigger), false)
{
    Add<FocusMapPositionStep>(DialogStep("focus_way_to_capitol"), 1.5f);
    Add<ClickPlayerToMoveOnMap>(&DialogStep("click_to_move"), Avatar::None);
    Add<FocusMapPositionStep>(DialogStep("focus_capitol"), 0.8f);
    Add<ShowDialogPopupStep>(DialogStep("queen_dialog"));
    // The chest is shown first and clicked in the next step; both must name the same object, or
    // the player is shown one thing and asked for another.
    Add<FocusMapInteractableTutorialStep>(FirstMap::QueensChest, Avatar::None, &DialogStep("focus_chest"), 0.8f);
    Add<ClickToChestAndGetReward>(FirstMap::QueensChest, &DialogStep("click_chest"), Avatar::None);
    Add<FocusMapInteractableTutorialStep>(FirstMap::Caravan, Avatar::None, &DialogStep("highlight_caravan"), 1.5f);
    // Uses the same definition as the earlier look at the capitol, with another number, so an edit
    // to that definition changes both moments.
    Add<FocusMapPositionStep>(DialogStep("focus_capitol"), 2.0f);
}

RampartMapIntroTutorial5Command::RampartMapIntroTutorial5Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("MapIntroRampart5", std::move(trigger), false)
{
    Add<ShowDialogPopupStep>(DialogStep("go_back_to_castle"));
    Add<FocusMapPositionStep>(DialogStep("focus_way_to_capitol"), 1.5f);
    Add<ClickPlayerToMoveOnMap>(&DialogStep("click_to_move"), Avatar::None);
    Add<ShowDialogPopupStep>(DialogStep("queen_dialog"));
    // Wood and ore are only shown: no click step follows for either, and the view ends on the
    // capitol.
    Add<FocusMapInteractableTutorialStep>(FirstMap::Wood, Avatar::None, &DialogStep("focus_wood"), 0.8f);
    Add<FocusMapInteractableTutorialStep>(FirstMap::Ore, Avatar::None, &DialogStep("focus_ore"), 0.8f);
    Add<FocusMapPositionStep>(DialogStep("focus_capitol"), 1.5f);
}

RampartMapIntroTutorial6Command::RampartMapIntroTutorial6Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("MapIntroRampart6", std::move(trigger), false)
{
    // Comes before the castle is highlighted and the player sent to it, so the interaction point
    // is active by the time he is asked to go.
    Add<ActivateMapInteractableInteractionPoint>(FirstMap::Castle, glm::vec3(0.0f, -1.0f, 0.0f));
    Add<FocusMapInteractableTutorialStep>(FirstMap::Castle, Avatar::Ranger, &DialogStep("highlight_castle"), 0.8f);
    Add<ClickToMoveToMapObject>(FirstMap::Castle, false, &DialogStep("go_to_castle"), Avatar::None);
    Add<PayForCastleRepairStep>(&DialogStep("pay_for_repair"));
    // The arena is opened after the payment step and before the way home, so the player comes to a
    // home screen where it is already unlocked.
    Add<UnlockAndMoveToCorrectArenaStep>();
    // Has to stay last: it marks the whole tutorial as completed when it starts, so a step added
    // behind it would belong to a tutorial already recorded as done.
    Add<ShowMainScreenTutorialStep>();
}

WayOnTutorialCommand::WayOnTutorialCommand(TutorialTrigger trigger, std::string_view tutorialId,
                                           const std::vector<Place>& places, bool isRepeatable)
    : MapLockTutorialCommand(tutorialId, std::move(trigger), false)
{
    Repeatable = isRepeatable;
    // Makes one step for each place, in the caller's order. Two places give two looks, a place
    // listed twice is shown twice, and an empty list adds no steps at all.
    for (const auto& [objectId, stepName] : places)
        Add<FocusMapInteractableTutorialStep>(objectId, Avatar::None, &DialogStep(stepName), 1.5f);
}

Engine::Task<> WayOnTutorialCommand::OnBeforeFinish()
{
    // The steps above leave the camera at the last place shown, so it is put back into the
    // player's state here. The control is looked up with Get and passed over when there is none.
    if (auto* camera = Dependencies().Get<CameraControl>())
        camera->SetState(CameraState::Player);
    // The base class has its own work to do before the finish, so an override must still await it.
    co_await MapLockTutorialCommand::OnBeforeFinish();
}

}
