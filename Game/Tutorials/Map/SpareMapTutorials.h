#pragma once

#include "Game/Tutorials/Map/MapTutorialCommand.h"

namespace Vardun
{

// Other ways to begin. The table of tutorials has no row for them, and some need objects that the first map lacks.

/// The way back from the caravan, by itself.
class RampartMapIntroTutorial4Command final : public MapLockTutorialCommand
{
public:
    explicit RampartMapIntroTutorial4Command(TutorialTrigger trigger);
};

/// A shorter opening, for a map that is reached by boat.
class MapIntroTutorialCommand final : public OpeningTutorialCommand
{
public:
    explicit MapIntroTutorialCommand(TutorialTrigger trigger);
};

/// A look at the gate, and at the well that holds its key.
class MapGateTutorialCommand final : public MapLockTutorialCommand
{
public:
    explicit MapGateTutorialCommand(TutorialTrigger trigger);
};

/// The fight for a castle that the enemy holds.
class CastleFightTutorialCommand final : public GuidedMapTutorialCommand
{
public:
    CastleFightTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// A repair whose price must first be fought for.
class RepairCastleTutorialCommand final : public GuidedMapTutorialCommand
{
public:
    RepairCastleTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

/// A fleeing goblin shows the way out of the map.
class NavigateToMapPortalTutorialCommand final : public MapTutorialCommand
{
public:
    static constexpr const char* ID = "NavigateToPortal";

    NavigateToMapPortalTutorialCommand(TutorialTrigger trigger, bool enableBackNavigationAfterFinish);
};

}
