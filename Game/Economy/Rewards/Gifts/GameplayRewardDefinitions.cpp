/*
 * Applies ENGINE_TYPE to the reward definitions, including the chest and notification classes that
 * their header only declares.
 */
#include "Game/Economy/Rewards/Gifts/GameplayRewardDefinitions.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

ENGINE_TYPE(Vardun::DailyRewardDefinition);
ENGINE_TYPE(Vardun::PlayTimeReward);
ENGINE_TYPE(Vardun::GameplayRewardDefinition);
