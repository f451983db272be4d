#pragma once

#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Task.h"

namespace Vardun
{

/// The very first thing in the game: asks whether it may notify the player, and goes on to the loading screen whatever
/// the answer.
class FirstScene final : public Engine::Component
{
    void FirstFrame() override { Open().Forget(); }
    Engine::Task<> Open();
    static void AskForNotifications();

    BOOST_DESCRIBE_CLASS(FirstScene, (Engine::Component), (), (), ())
};

/// Lies in the scene that is loaded between two runs of the game, and removes what survives scene changes but not a
/// restart.
class Cleanup final : public Engine::Component
{
    void Created() override;

    std::vector<std::string> CleanupObjects; // names

    BOOST_DESCRIBE_CLASS(Cleanup, (Engine::Component), (), (), (CleanupObjects))
};

}
