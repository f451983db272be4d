/*
 * Applies ENGINE_TYPE to CostSetup, which makes the type known to the engine.
 */
#include "Game/Shop/CostSetup.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CostSetup);
