/*
 * Gives the engine its type entry for ScreenSettings.
 */
#include "Packages/Screens/ScreenSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::ScreenSettings);
