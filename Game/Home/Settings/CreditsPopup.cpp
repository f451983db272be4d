/*
 * Only enters the popup's type with the engine; it adds no behaviour.
 */
#include "Game/Home/Settings/CreditsPopup.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CreditsPopup);
