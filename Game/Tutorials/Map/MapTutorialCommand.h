#pragma once

#include "Game/Tutorials/Runner/TutorialCommand.h"

namespace Vardun
{

class MapScreen;

/// Puts the loaded map, its camera, its zoom and the figure's navigation among a tutorial's dependencies. Without a map
/// the tutorial is cancelled.
void RegisterLoadedMap(ITutorialContext& context);

/// A tutorial on the map that is loaded: the figure stands still, and the player cannot drag the camera.
class MapLockTutorialCommand : public TutorialCommand
{
protected:
    using TutorialCommand::TutorialCommand;

    Engine::Task<> OnBeforeStart() override;
    Engine::Task<> OnBeforeFinish() override;

    /// Anywhere on the stack.
    Engine::Ref<MapScreen> m_MapScreen;
};

/// One with which a new player begins: at its end he gets the map's bars, still without the ways to shop and home.
class OpeningTutorialCommand : public MapLockTutorialCommand
{
protected:
    using MapLockTutorialCommand::MapLockTutorialCommand;

    Engine::Task<> OnBeforeFinish() override;
};

/// One that waits until there is a map, and begins with the camera on the figure.
class MapTutorialCommand : public MapLockTutorialCommand
{
protected:
    using MapLockTutorialCommand::MapLockTutorialCommand;

    Engine::Task<> OnBeforeStart() override;
};

/// One of those in which only its steps use the objects of the map.
class GuidedMapTutorialCommand : public MapTutorialCommand
{
protected:
    using MapTutorialCommand::MapTutorialCommand;

    Engine::Task<> OnBeforeStart() override;
    Engine::Task<> OnBeforeFinish() override;
};

}
