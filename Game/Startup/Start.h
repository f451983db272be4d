#pragma once

namespace Vardun
{

/// Begins the game in an empty process, or after a restart.
void StartGame();

}
