#include "Game/Economy/Rewards/UpgradeCardRewardsDefinition.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::UpgradeCardRewardsDefinition);
