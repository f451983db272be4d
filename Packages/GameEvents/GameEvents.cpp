/*
 * Registers the bases that the GameEvent and RuntimeSet templates derive from.
 */
#include "Engine/Types/Describe.h"
#include "Packages/GameEvents/GameEvent.h"
#include "Packages/GameEvents/RuntimeSet.h"

ENGINE_TYPE(Orlamet::GameEventBase);
ENGINE_TYPE(Orlamet::RuntimeSetBase);
