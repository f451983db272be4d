#pragma once

#include "Engine/Tasks/Task.h"

namespace Vardun
{

/// Begins the game in an empty process.
void StartGame();
/// What comes first each time, also after a restart.
Engine::Task<> OpenLoadingScene();

}
