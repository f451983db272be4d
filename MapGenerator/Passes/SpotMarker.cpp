#include "MapGenerator/Passes/SpotMarker.h"

#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Flow/MapFlowModule.h"
#include "MapGenerator/Painting/TilemapSetup.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"

namespace Generator
{

SpotMarker::SpotMarker(MapModulesData& data, TileList& usedTiles)
    : Flow(FlowOf(data)), Setup(AdventureOf(data)), m_Data(data), m_UsedTiles(usedTiles),
      m_Uses(data.TileGrid->Width(), data.TileGrid->Height(), Use::Free), m_Roads(m_Uses.Width(), m_Uses.Height()),
      m_FromRoad({0, 0})
{
    if (Flow.Road.empty())
        throw SetupError(*data.GenerationSetup, "its generator has not shaped the land");
    for (const Cell cell : Engine::CellBox::Of(Flow.Origin).Grown(1))
        m_Uses[cell] = Use::KeptOpen;
    for (const FlowRegion& region : Flow.Regions)
        if (region.Parent != 0)
            for (const Cell cell : region.Neck.Cells().Grown(1))
                m_Uses[cell] = Use::KeptOpen;
    for (const Spot& spot : Flow.Spots)
        Take(spot);
    for (const MapTile& tile : *data.TileGrid)
        m_Roads[tile.Coordinates.AsVector()] = tile.Path ? 1 : 0;
    for (const Cell& cell : Flow.Lanes)
        m_Roads[cell] = 1;
    MeasureFromRoad();
}

std::size_t SpotMarker::Mark(const Spot& spot)
{
    Take(spot);
    for (const Cell cell : spot.Footprint())
        m_UsedTiles.push_back(&(*m_Data.TileGrid)[cell]);
    Flow.Spots.push_back(spot);
    return Flow.Spots.size() - 1;
}

void SpotMarker::Take(const Spot& spot)
{
    const Engine::CellBox footprint = spot.Footprint();
    for (const Cell cell : Engine::CellBox{footprint.Low - Cell(0, 1), footprint.High + Cell(0, 1)})
        m_Uses[cell] = std::max(m_Uses[cell], spot.IsSolid() && footprint.Holds(cell) ? Use::Blocked : Use::KeptOpen);
}

std::optional<Cell> SpotMarker::Find(SpotKind kind, const FlowRegion& region, const Score& score) const
{
    return BestOf(region.Cells, [&](const Cell& cell) { return Fits({kind, cell}) ? score(cell) : -Flood::Never; });
}

std::optional<Cell> SpotMarker::FindBeside(SpotKind kind, const FlowRegion& region, const Cell& cell, float reach) const
{
    return BestOf(region.Cells, [&](const Cell& other) {
        const float distance = Distance(cell, other);
        return distance <= reach && Fits({kind, other}) ? 0.4f * FromRoad(other) - distance : -Flood::Never;
    });
}

bool SpotMarker::MarkGuarded(const FlowRegion& region, std::span<const SpotKind> things)
{
    constexpr float reach = 2.3f;
    constexpr Cell near[] = {{-1, 0}, {1, 0}, {-1, 1}, {1, 1}, {-1, -1}, {1, -1}};
    const std::optional<Cell> camp = Find(SpotKind::Camp, region, [&](const Cell& cell) {
        const auto places =
            std::ranges::count_if(near, [&](const Cell& way) { return Fits({SpotKind::Pile, cell + way}); });
        const float solitude = Solitude(cell, region.Id, 7.0f);
        if (places < 2 * std::ssize(things) || solitude < 2.8f)
            return -Flood::Never;
        return std::min(FromRoad(cell), 8.0f) + 1.5f * solitude;
    });
    if (!camp)
        return false;

    const SpotRole role = region.Plan->IsSide ? SpotRole::SideRegion : SpotRole::Roadside;
    const std::size_t guard = Mark({SpotKind::Camp, *camp, region.Id, role});
    for (const SpotKind thing : things)
        Mark({thing, FindBeside(thing, region, *camp, reach).value(), region.Id, role, guard});
    return true;
}

void SpotMarker::LayLane(const Cell& from)
{
    MeasureFromRoad();
    for (const Cell& cell : m_FromRoad.WayTo(from))
        if (!m_Roads[cell])
        {
            m_Roads[cell] = 1;
            Flow.Lanes.push_back(cell);
            m_Data.TileMap->Path->Set(cell, m_Data.GenerationSetup->TilemapSetup->PathTile);
        }
    MeasureFromRoad();
}

float SpotMarker::Solitude(const Cell& cell, int region, float most) const
{
    most = std::min(most, Distance(cell, Flow.Origin));
    for (const Spot& spot : Flow.Spots)
        if (spot.Region == region)
            most = std::min(most, Distance(cell, spot.Footprint().Clamp(cell)));
    return most;
}

bool SpotMarker::IsOpen(const Cell& cell) const
{
    return m_Uses.Contains(cell) && m_Uses[cell] != Use::Blocked && (*m_Data.TileGrid)[cell].IsWalkable();
}

bool SpotMarker::Fits(const Spot& spot) const
{
    const Engine::CellBox footprint = spot.Footprint();
    for (const Cell cell : footprint)
        if (!IsOpen(cell) || m_Uses[cell] != Use::Free || m_Roads[cell] ||
            !(footprint.Holds(cell - Cell(0, 1)) || IsOpen(cell - Cell(0, 1))))
            return false;
    return !spot.IsSolid() || CanBeWalkedRound(footprint);
}

bool SpotMarker::CanBeWalkedRound(const Engine::CellBox& footprint) const
{
    const Engine::CellBox ring = footprint.Grown(1);
    int openings = 0;
    Cell at = ring.Low;
    for (const Cell& way : Engine::Sides)
        for (; ring.Holds(at + way); at += way)
            openings += !IsOpen(at) && IsOpen(at + way);
    return openings <= 1;
}

void SpotMarker::MeasureFromRoad()
{
    m_FromRoad = Flood({m_Uses.Width(), m_Uses.Height()});
    for (const FlowRegion& region : Flow.Regions)
        for (const Cell& cell : region.Cells)
            if (m_Roads[cell])
                m_FromRoad.Start(cell);
    m_FromRoad.Run([&](const Cell& cell) { return IsOpen(cell) ? 1.0f : Flood::Never; });
}

}
