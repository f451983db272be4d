/*
 * Makes the settings class known to the engine's type system.
 */
#include "Packages/Screens/ReferenceScreenSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::ReferenceScreenSettings);
