/*
 * Registers ScreenSettings with the engine's type system.
 */
#include "Game/Screens/ScreenSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::ScreenSettings);
