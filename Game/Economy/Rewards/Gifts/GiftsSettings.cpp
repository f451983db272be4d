/*
 * Applies ENGINE_TYPE to the settings with the two seasonal chests.
 */
#include "Game/Economy/Rewards/Gifts/GiftsSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::GiftsSettings);
