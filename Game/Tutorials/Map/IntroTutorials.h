#pragma once

#include "Game/Tutorials/Map/MapTutorialCommand.h"

namespace Vardun
{

// The way home. Between two of them the player is free, until he comes to the next place of the story.

/// From the shore to the first battle.
class RampartMapIntroTutorial1Command final : public OpeningTutorialCommand
{
public:
    explicit RampartMapIntroTutorial1Command(TutorialTrigger trigger);
};

/// Back to that battle, for as long as it is not won.
class RampartMapIntroTutorial2Command final : public MapLockTutorialCommand
{
public:
    explicit RampartMapIntroTutorial2Command(TutorialTrigger trigger);
};

/// Over the bridge: the queen, her chest, and the caravan.
class RampartMapIntroTutorial3Command final : public MapLockTutorialCommand
{
public:
    explicit RampartMapIntroTutorial3Command(TutorialTrigger trigger);
};

/// Back from the caravan: the queen asks for wood and ore.
class RampartMapIntroTutorial5Command final : public MapLockTutorialCommand
{
public:
    explicit RampartMapIntroTutorial5Command(TutorialTrigger trigger);
};

/// The castle is repaired, the arena opens, and the player comes home.
class RampartMapIntroTutorial6Command final : public MapLockTutorialCommand
{
public:
    explicit RampartMapIntroTutorial6Command(TutorialTrigger trigger);
};

/// Where a tutorial has sent the player, for one who comes back to the map before he has been there.
class WayOnTutorialCommand final : public MapLockTutorialCommand
{
public:
    /// An object, and the step of the tutorial that shows it.
    using Place = std::pair<int, std::string_view>;

    WayOnTutorialCommand(TutorialTrigger trigger, std::string_view tutorialId, const std::vector<Place>& places,
                         bool isRepeatable);

private:
    Engine::Task<> OnBeforeFinish() override;
};

}
