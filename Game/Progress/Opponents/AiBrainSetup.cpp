/*
 * Carries the ENGINE_TYPE line of the abstract brain setup.
 */
#include "Game/Progress/Opponents/AiBrainSetup.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(AiBrainSetup);

}
