/*
 * Tells how much ground a spot covers, whether it blocks the way, and which region ends the story
 * path.
 */
#include "MapGenerator/Flow/MapFlow.h"

namespace Generator
{

Engine::CellBox Spot::Footprint() const
{
    using enum SpotKind;
    const bool isLarge = Kind == Mine || Kind == Utopia || Kind == Castle || Kind == Entrance ||
                         Kind == PromotionGate || Kind == Village;
    // Large kinds cover 2 by 2 cells: at (4, 7) the box goes from (4, 7) to (6, 9).
    return {At, At + (isLarge ? 2 : 1)};
}

bool Spot::IsSolid() const
{
    using enum SpotKind;
    return Kind != ProgressKey && Kind != TreasureKey && Kind != Chest && Kind != Pile && Kind != Cards;
}

const FlowRegion& MapFlow::LastOfStory() const
{
    // Needs at least one region that is not a side region, since the result is dereferenced
    // unchecked.
    return *std::find_if(Regions.rbegin(), Regions.rend(),
                         [](const FlowRegion& region) { return !region.Plan->IsSide; });
}

}
