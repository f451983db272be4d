/*
 * Registers GiftsSettings with the engine's type system.
 */
#include "Game/Rewards/GiftsSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::GiftsSettings);
