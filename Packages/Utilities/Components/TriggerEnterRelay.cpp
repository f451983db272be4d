/*
 * Registers the relay, which hands the entering collider on to its event.
 */
#include "Packages/Utilities/Components/TriggerEnterRelay.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Orlamet::TriggerEnterRelay);
