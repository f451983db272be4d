#include "Game/Progress/League/PlayerLeaderboardSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::PlayerLeaderboardSettings);
