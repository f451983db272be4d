#pragma once

#include "Game/Tutorials/Runner/TutorialCommand.h"

namespace Vardun
{

class MapScreen;

/// A tutorial on the map that is loaded: the figure stands still, the player cannot drag the camera, and the steps find
/// the map, its camera, its zoom and the figure's navigation among their dependencies.
class MapLockTutorialCommand : public TutorialCommand
{
protected:
    using TutorialCommand::TutorialCommand;

    Engine::Task<> OnBeforeStart() override;
    Engine::Task<> OnBeforeFinish() override;

    /// Anywhere on the stack. None when it is not there.
    Engine::Ref<MapScreen> m_MapScreen;
};

/// One that waits until there is a map, and begins with the camera on the figure.
class MapTutorialCommand : public MapLockTutorialCommand
{
protected:
    using MapLockTutorialCommand::MapLockTutorialCommand;

    Engine::Task<> OnBeforeStart() override;
};

}
