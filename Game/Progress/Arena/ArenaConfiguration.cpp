#include "Game/Progress/Arena/ArenaConfiguration.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ArenaRankConfiguration);
ENGINE_TYPE(Vardun::ArenaRankRewardsConfig);
ENGINE_TYPE(Vardun::CardUnlocking);
ENGINE_TYPE(Vardun::ArenaConfiguration);
