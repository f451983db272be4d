#include "Game/Economy/Rewards/RewardsSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::RewardsSettings);
