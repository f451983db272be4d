#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::RewardChest);
ENGINE_TYPE(Vardun::VardunRewardChest);
