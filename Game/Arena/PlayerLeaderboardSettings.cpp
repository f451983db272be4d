/*
 * Registers PlayerLeaderboardSettings with the engine's type system, nothing more.
 */
#include "Game/Arena/PlayerLeaderboardSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::PlayerLeaderboardSettings);
