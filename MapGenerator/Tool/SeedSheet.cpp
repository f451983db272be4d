/*
 * Draws each run into its own square of one shared sketch and counts what lies in it. The
 * constructor fixes the grid of squares, and every Add takes the next one, so there should be no
 * more calls than the plans announced.
 */
#include "MapGenerator/Tool/SeedSheet.h"

#include "Engine/Text/Format.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Flow/MapFlow.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

namespace
{

constexpr int SheetPixels = 1500;
constexpr Engine::Colour RoadColour{0.6f, 0.45f, 0.25f};

Engine::Colour PlanColourOf(const MapTile& tile, const MapFlow& flow, const LandPlan& land)
{
    if (tile.Path)
        return RoadColour;
    if (!tile.IsWalkable())
        return tile.Type == land.Water ? Engine::Colour{0.15f, 0.35f, 0.55f} : Engine::Colour{0.15f, 0.18f, 0.15f};
    return flow.Region(tile.Location).Plan->IsSide ? Engine::Colour{0.9f, 0.85f, 0.6f}
                                                   : Engine::Colour{0.7f, 0.85f, 0.55f};
}

Engine::Colour PlanColourOf(const Spot& spot)
{
    return spot.Kind == SpotKind::Camp ? Engine::Colour{0.9f, 0.1f, 0.1f}
           : spot.IsSolid()            ? Engine::Colour{0.6f, 0.2f, 0.9f}
                                       : Engine::Colour{1.0f, 0.65f, 0.0f};
}

}

// Five plans give three columns, as the root 2.24 is rounded up. The pitch leaves a tile of margin
// on each side. m_Sketch is computed from m_Columns and m_Pitch, which must stay declared before
// it.
SeedSheet::SeedSheet(int plans, int tilesASide)
    : m_Columns(static_cast<int>(std::ceil(std::sqrt(plans)))), m_Pitch(tilesASide + 2),
      m_Sketch(SheetPixels, glm::vec2(0.0f), static_cast<float>(m_Columns * m_Pitch))
{
}

std::string SeedSheet::Add(MapModulesData& run)
{
    // Rows count down from the top because y grows upwards. With 3 columns and a pitch of 52, plan
    // 0 starts at (1, 105) and plan 4 at (53, 53).
    const Cell corner = Cell(m_Count % m_Columns, m_Columns - 1 - m_Count / m_Columns) * m_Pitch + 1;
    m_Count++;
    const auto fill = [&](const Engine::CellBox& cells, const Engine::Colour& colour) {
        m_Sketch.Box(corner + cells.Low, corner + cells.High, colour);
    };
    const MapFlow& flow = FlowOf(run);
    const LandPlan& land = AdventureOf(run).Land;
    // Later boxes cover earlier ones: tiles, lanes, spots, and last the white mark around the
    // origin.
    for (const MapTile& tile : *run.TileGrid)
        fill(Engine::CellBox::Of(tile.Coordinates.AsVector()), PlanColourOf(tile, flow, land));
    for (const Cell& cell : flow.Lanes)
        fill(Engine::CellBox::Of(cell), RoadColour);
    for (const Spot& spot : flow.Spots)
        fill(spot.Footprint(), PlanColourOf(spot));
    fill(Engine::CellBox::Of(flow.Origin).Grown(1), Engine::Colour::White);

    return Engine::Format("{0} tiles to walk on, {1} of road, {2} camps, {3} objects",
                          std::ranges::count_if(*run.TileGrid, &MapTile::IsWalkable), flow.Road.size(),
                          std::ranges::count(flow.Spots, SpotKind::Camp, &Spot::Kind), flow.Spots.size());
}

}
