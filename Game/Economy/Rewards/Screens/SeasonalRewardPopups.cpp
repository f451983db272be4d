/*
 * Makes both greeting popups known to the engine's type system.
 */
#include "Game/Economy/Rewards/Screens/SeasonalRewardPopups.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ChristmasRewardPopup);
ENGINE_TYPE(Vardun::NewYearRewardPopup);
