#include "Game/Map/Settings/MapMovementPointsSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::MapMovementPointsSettings);
