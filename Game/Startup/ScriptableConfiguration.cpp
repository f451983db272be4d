/*
 * Registers UnitCardAmount and ScriptableConfiguration as engine types. The includes bring in the
 * definitions behind the pointers that the header holds, two of which, LevelConfiguartion and
 * MiniNotificationTypes, it knows only by forward declaration.
 */
#include "Game/Startup/ScriptableConfiguration.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Cards/Heroes/HeroConfigurations.h"
#include "Game/Cards/Heroes/LevelConfiguartion.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Cards/Units/UnitConfigurations.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Game/Economy/Rewards/Battle/BattleRewardConfig.h"
#include "Game/Economy/Rewards/Gifts/GameplayRewardDefinitions.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaObjectRepository.h"
#include "Game/Progress/Opponents/OpponentArmyPower.h"

ENGINE_TYPE(Vardun::UnitCardAmount);
ENGINE_TYPE(Vardun::ScriptableConfiguration);
