#include "Game/Map/Dungeons/DungeonSettings.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::DungeonSettings);
ENGINE_TYPE(Vardun::DungeonSettingsCollection);
