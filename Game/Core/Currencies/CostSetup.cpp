/*
 * Holds the ENGINE_TYPE entry for the price struct, and nothing else.
 */
#include "Game/Core/Currencies/CostSetup.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::CostSetup);
