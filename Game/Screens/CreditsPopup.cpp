/*
 * Registers CreditsPopup with the engine's type system.
 */
#include "Game/Screens/CreditsPopup.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CreditsPopup);
