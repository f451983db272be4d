#include "Game/Map/MapServicesInstaller.h"

#include "Engine/Types/Describe.h"
#include "Game/Map/State/MapServices.h"

ENGINE_TYPE(Vardun::MapServicesInstaller);

namespace Vardun
{

void MapServicesInstaller::RegisterServices(IVardunGameContext& context)
{
    Install<MapDataManager>(context);
    Install<MapService>(context);
    Install<DungeonService>(context);
}

}
