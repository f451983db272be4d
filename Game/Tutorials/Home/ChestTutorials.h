#pragma once

#include "Game/Tutorials/Map/MapTutorialCommand.h"

namespace Vardun
{

/// The first chest in a slot is started, and then opened.
class UnlockChestTutorialCommand final : public TutorialCommand
{
public:
    UnlockChestTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

// These two lead the player to a chest on the map, by its id there, and have him open it.

class ForceToOpenFirstChestTutorialCommand final : public MapTutorialCommand
{
public:
    ForceToOpenFirstChestTutorialCommand(TutorialTrigger trigger, int chestId, bool enableBackNavigationAfterFinish);
};

class ForceToOpenSecondChestTutorialCommand final : public MapTutorialCommand
{
public:
    ForceToOpenSecondChestTutorialCommand(TutorialTrigger trigger, int chestId, bool enableBackNavigationAfterFinish);
};

}
