#pragma once

#include "Engine/Tasks/Task.h"

namespace Vardun
{

/// Begins the game anew, with what is stored by then. Whoever calls this is gone soon: do not wait for it.
Engine::Task<> RestartGame();
/// The same as a new player: everything saved is deleted, here and in the cloud.
Engine::Task<> RestartWithoutProfile();

}
