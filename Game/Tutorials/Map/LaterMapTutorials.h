#pragma once

#include "Game/Tutorials/Map/MapTutorialCommand.h"

namespace Vardun
{

// What is shown on maps once the castle is repaired.

/// The queen shows the well from which the dead come.
class RampartAfterMapIntroTutorial1Command final : public MapLockTutorialCommand
{
public:
    explicit RampartAfterMapIntroTutorial1Command(TutorialTrigger trigger);
};

/// The fight with its guard.
class RampartAfterMapIntroTutorial2Command final : public MapLockTutorialCommand
{
public:
    explicit RampartAfterMapIntroTutorial2Command(TutorialTrigger trigger);
};

/// The well is clean, and the gate leads on.
class RampartAfterMapIntroTutorial3Command final : public MapLockTutorialCommand
{
public:
    explicit RampartAfterMapIntroTutorial3Command(TutorialTrigger trigger);
};

/// The points have run out for the first time: one refill is free.
class MapMovementPointsTutorialCommand final : public TutorialCommand
{
public:
    explicit MapMovementPointsTutorialCommand(TutorialTrigger trigger);
};

/// A locked door, the chest with its key, and the way down.
class FirstDungeonTutorialCommand final : public GuidedMapTutorialCommand
{
public:
    FirstDungeonTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

}
