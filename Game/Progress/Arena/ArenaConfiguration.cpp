/*
 * Holds the ENGINE_TYPE lines of three arena asset types, beside the headers of the classes that
 * they point to.
 */
#include "Game/Progress/Arena/ArenaConfiguration.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/CardUnlocking.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Progress/Arena/ArenaObjectRepository.h"

ENGINE_TYPE(Vardun::ArenaRankRewardsConfig);
ENGINE_TYPE(Vardun::ArenaObjectRepository);
ENGINE_TYPE(Vardun::ArenaConfiguration);
