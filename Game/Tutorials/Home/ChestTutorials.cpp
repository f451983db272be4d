/*
 * Puts together three chest tutorials, whose constructors do no more than name the tutorial and
 * add its steps. The slot tutorial uses one step type twice with different definitions, first to
 * start the chest and then to open it. The two map tutorials get their chest id from the caller.
 */
#include "Game/Tutorials/Home/ChestTutorials.h"

#include "Game/Tutorials/Home/HomeSteps.h"
#include "Game/Tutorials/Map/MapObjectSteps.h"

namespace Vardun
{

UnlockChestTutorialCommand::UnlockChestTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish)
    : TutorialCommand("ChestSlot", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<ChestClickTutorialStep>(Step("click_to_unlock"));
    Add<ChestClickTutorialStep>(Step("click_to_open"));
}

ForceToOpenFirstChestTutorialCommand::ForceToOpenFirstChestTutorialCommand(TutorialTrigger trigger, int chestId,
                                                                           bool enableBackNavigationAfterFinish)
    : MapTutorialCommand("ForceTotOpenFirstChest", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<ClickToChestAndGetReward>(chestId, Step("click_chest"), Avatar::Ranger);
}

// Apart from the tutorial id this is the same as the first chest's command; a change to the step
// in one most likely belongs in both.
ForceToOpenSecondChestTutorialCommand::ForceToOpenSecondChestTutorialCommand(TutorialTrigger trigger, int chestId,
                                                                             bool enableBackNavigationAfterFinish)
    : MapTutorialCommand("ForceTotOpenSecondtChest", std::move(trigger), enableBackNavigationAfterFinish)
{
    Add<ClickToChestAndGetReward>(chestId, Step("click_chest"), Avatar::Ranger);
}

}
