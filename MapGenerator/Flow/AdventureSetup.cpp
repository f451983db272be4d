#include "MapGenerator/Flow/AdventureSetup.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Map/Dungeons/DungeonSettings.h"
#include "Game/Map/Dungeons/MapPromotionSettings.h"
#include "MapGenerator/Passes/MapBalance.h"
#include "MapGenerator/Pipeline/MapGenerator.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::RegionPlan);
ENGINE_TYPE(Generator::LandPlan);
ENGINE_TYPE(Generator::AdventureSetup);

namespace Generator
{

void AdventureSetup::Refuse(int region, std::string_view reason) const
{
    throw SetupError(*this, Engine::Format("region {0} of {1}: {2}", region, ExportScene, reason));
}

}
