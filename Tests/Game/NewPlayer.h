#pragma once

#include "Game/Core/Beginning.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{

/// Starts the game as a brand-new player has it, on the first map, and waits until he can act. Without this, a driver
/// skips the beginning; with it, its later starts do not either.
inline void StartAsNewPlayer(Driver& game)
{
    Beginning::IsSkipped = false;
    game.Start();
    game.WaitFor("MapScreen");
    game.WaitUntilGone("LoadingScreen");
}

}
