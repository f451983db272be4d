#include "MapGenerator/Pipeline/MapModulesSetup.h"

#include "Engine/Types/Describe.h"
#include "MapGenerator/Filling/MapContentSetup.h"
#include "MapGenerator/Heights/HeightMapSettings.h"
#include "MapGenerator/Locations/RegionsSetup.h"
#include "MapGenerator/Painting/TilemapSetup.h"
#include "MapGenerator/Pipeline/Reports.h"
#include "MapGenerator/Tiles/TileType.h"

ENGINE_TYPE(Generator::MapModulesSetup);

namespace Generator
{

int MapModulesSetup::CheckedSize() const
{
    constexpr int largest = 8192; // beyond it a float no longer tells thousandths apart
    if (MapSize < 1 || MapSize > largest)
        throw SetupError(*this, "MapSize must lie between 1 and " + std::to_string(largest));
    return MapSize;
}

}
