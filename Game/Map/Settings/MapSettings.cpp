#include "Game/Map/Settings/MapSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::MapSettings);
ENGINE_TYPE(Vardun::MapSettingsCollection);
