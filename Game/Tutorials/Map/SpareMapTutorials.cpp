/*
 * Each constructor lists the steps of one tutorial from first to last, and passes its name and
 * trigger on to the base class. The steps share no state here: what ties them together is their
 * order and the map object ids that several of them repeat.
 */
#include "Game/Tutorials/Map/SpareMapTutorials.h"

#include "Game/Tutorials/Map/EntrySteps.h"
#include "Game/Tutorials/Map/FirstMap.h"
#include "Game/Tutorials/Map/MapObjectSteps.h"
#include "Game/Tutorials/Map/MapPositionSteps.h"
#include "Game/Tutorials/Runner/GeneralSteps.h"

namespace Vardun
{

// DialogStep gives a reference, so its address can be handed to a step that takes a pointer.
RampartMapIntroTutorial4Command::RampartMapIntroTutorial4Command(TutorialTrigger trigger)
    : MapLockTutorialCommand("MapIntroRampart4", std::move(trigger), false)
{
    Add<ShowDialogPopupStep>(DialogStep("go_back_to_castle"));
    Add<FocusMapPositionStep>(DialogStep("focus_way_to_capitol"), 1.5f);
    Add<ClickPlayerToMoveOnMap>(&DialogStep("click_to_move"), Avatar::None);
}

MapIntroTutorialCommand::MapIntroTutorialCommand(TutorialTrigger trigger)
    : OpeningTutorialCommand("MapIntro", std::move(trigger), false)
{
    Add<MapIntroStartTutorialStep>();
    Add<ShowAvatarTutorialHint>(Avatar::Ranger, RequiredStep("welcome"));
    Add<ClickPlayerToMoveOnMap>(RequiredStep("click_to_move"), Avatar::Ranger);
    // This step and the next must name the same object. The id picks the target and the dialog key
    // picks only the words, so a goblin key goes with Skeletons.
    Add<FocusMapInteractableTutorialStep>(FirstMap::Skeletons, Avatar::Queen, RequiredStep("goblin_intro"), 0.8f);
    Add<ClickToAttackEnemy>(FirstMap::Skeletons, RequiredStep("attack_goblin"), Avatar::Ranger);
}

MapGateTutorialCommand::MapGateTutorialCommand(TutorialTrigger trigger)
    : MapLockTutorialCommand("MapGateTutorial", std::move(trigger), false)
{
    // The gate comes first, so that the player has seen what is locked before the look at the
    // well.
    Add<FocusMapInteractableTutorialStep>(FirstMap::Gate, Avatar::Ranger, &DialogStep("highlight_gate"), 0.8f);
    Add<FocusMapInteractableTutorialStep>(FirstMap::Well, Avatar::Ranger, &DialogStep("highlight_well"), 0.8f);
}

CastleFightTutorialCommand::CastleFightTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : GuidedMapTutorialCommand("ReclaimCastle", std::move(trigger), enableBackNavigationAfterFinish)
{
    // The look and the move must mean the same castle, so its id is written once.
    constexpr int HeldCastle = 1001;
    Add<FocusMapInteractableTutorialStep>(HeldCastle, Avatar::Ranger, RequiredStep("highlight_castle"), 0.8f);
    Add<ClickToMoveToMapObject>(HeldCastle, false, RequiredStep("fight_for_castle"), Avatar::Ranger);
}

// The castle is visited twice. The first visit shows the price, the guard and the caravan come
// next, and only the second visit pays, so the steps in between cannot be moved behind the
// payment.
RepairCastleTutorialCommand::RepairCastleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : GuidedMapTutorialCommand("RepairCastle", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<ClickToMoveToMapObject>(FirstMap::Castle, false, RequiredStep("go_to_castle"), Avatar::Ranger);
    // The next step speaks about a screen, so the list waits for this popup first.
    Add<WaitForScreen<CurrencyConfirmPopup>>();
    Add<ShowResourceScreenStep>(RequiredStep("show_repair_screen"));
    Add<FocusMapInteractableTutorialStep>(FirstMap::Guard, Avatar::Ranger, RequiredStep("reveal_resources"), 0.8f);
    Add<ClickToInteractAndWaitForResult>(FirstMap::Guard, RequiredStep("fight_for_resources"));
    Add<ClickToChestAndGetReward>(FirstMap::Caravan, RequiredStep("pick_resources"), Avatar::Ranger);
    Add<ClickToMoveToMapObject>(FirstMap::Castle, false, RequiredStep("go_back_to_castle"), Avatar::Ranger);
    Add<PayForCastleRepairStep>(RequiredStep("pay_for_repair"));
    Add<UnlockAndMoveToCorrectArenaStep>();
    Add<ClickToInteractAndForceFinish>(FirstMap::Castle, RequiredStep("go_to_main_screen"));
}

// The name is the public ID of the class, so other code can refer to this tutorial without
// repeating the string.
NavigateToMapPortalTutorialCommand::NavigateToMapPortalTutorialCommand(TutorialTrigger trigger,
                                                                       bool enableBackNavigationAfterFinish)
    : MapTutorialCommand(ID, std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<MapExitTutorialStep>(RequiredStep("goblin_escape"));
}

}
