#include "Game/Economy/Rewards/RewardsSettings.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Economy/Rewards/Gifts/VideoRewardDefinition.h"

ENGINE_TYPE(Vardun::ArenaFactor);
ENGINE_TYPE(Vardun::CardValue);
ENGINE_TYPE(Vardun::CardKindIcon);
ENGINE_TYPE(Vardun::RewardsSettings);
