/*
 * Decides which cells become land of which region and writes that to Owner. Each region starts as
 * a spine: story regions take their stretch of the path, side regions get a heart beside their
 * parent and a line to it. Two floods widen the spines towards the planned areas. Nearest is then
 * filled once, and the steps after it only edit Owner: they fill dents, turn the cells between
 * regions wild, and drop threads and loose pieces.
 */
#include "MapGenerator/Land/RegionShapes.h"

#include <numbers>

#include "MapGenerator/Land/Survey.h"
#include "MapGenerator/Pipeline/Reports.h"

namespace Generator
{

namespace
{

constexpr float HalfAWall = 2.0f;
constexpr int OutlineNoise = 1;

/// The line that a region grows from. It is widest around its heart.
struct Spine
{
    int Region;
    Cell Heart;
    std::vector<Cell> Cells;
};

float RadiusOf(const FlowRegion& region)
{
    return std::sqrt(static_cast<float>(region.Plan->Area) / std::numbers::pi_v<float>);
}

Cell NearestOf(const std::vector<Cell>& cells, const Cell& to)
{
    return *std::ranges::min_element(cells, {}, [&](const Cell& cell) { return Distance(cell, to); });
}

/// The story path likes to follow the border of the grid, where no region has room: it is pressed inward there.
int OffTheBorder(int position, int size)
{
    // With size 80, rim is 20 and kept is 11: position 0 goes to 20 - 11 = 9, just past two
    // margins, position 10 goes to 15, and 20 to 59 stay. ShapeRegions has refused grids so small
    // that rim would be zero.
    const int rim = size / 4;
    const int inside = std::clamp(position, rim, size - 1 - rim);
    const int kept = std::max(rim - 2 * Survey::Margin - 1, 0);
    return inside + (position - inside) * kept / rim;
}

std::vector<Spine> StorySpines(Survey& survey)
{
    const std::deque<MapLocation>& locations = survey.Grid.Locations;
    std::vector<Spine> spines;
    for (const MapTile* tile : survey.Grid.Story.Path)
    {
        const Cell cell(OffTheBorder(tile->Coordinates.x, survey.All.High.x),
                        OffTheBorder(tile->Coordinates.y, survey.All.High.y));
        // A spine begins where the path reaches the first point of the next location. So story
        // locations must lead the list in path order, and the first tile must open the first of
        // them, as each cell goes to the newest spine.
        const std::size_t next = spines.size();
        if (next < locations.size() && locations[next].IsPartOfMainPath() &&
            locations[next].MainPath.Points->front().TilePoint == tile)
        {
            spines.push_back({locations[next].Region});
            survey.Doorways[static_cast<std::size_t>(spines.back().Region)] = cell;
        }
        spines.back().Cells.push_back(cell);
    }
    for (Spine& spine : spines)
        spine.Heart = spine.Cells[spine.Cells.size() / 2];
    return spines;
}

/// Beside its parent, where there is the most room; of equal places, near its location.
Cell SideHeart(const Survey& survey, const FlowRegion& region, const Spine& parent, const std::vector<Spine>& spines)
{
    // A parent of 314 cells and a region of 79 have radii of about 10 and 5, so reach is 7 + 5 + 4
    // = 16.
    const float reach = RadiusOf(survey.Flow.Region(parent.Region)) * 0.7f + RadiusOf(region) + 2.0f * HalfAWall;
    const MapLocation& location = *std::ranges::find(survey.Grid.Locations, region.Id, &MapLocation::Region);
    const Cell hint = location.MainPath.Path.front()->Coordinates.AsVector();
    const Engine::CellBox room = survey.Inner.Grown(-static_cast<int>(RadiusOf(region) * 0.6f));
    const Engine::CellBox around = Engine::CellBox::Of(parent.Heart).Grown(static_cast<int>(reach) + 6);

    const std::optional<Cell> heart = BestOf(around.CutTo(room), [&](const Cell& cell) {
        const Cell junction = NearestOf(parent.Cells, cell);
        const bool isAbove = static_cast<float>(cell.y - junction.y) > reach * 0.9f;
        // The heart lies about reach away from the nearest parent cell. With a promotion gate it
        // must also lie almost straight towards larger y.
        if (std::abs(Distance(cell, junction) - reach) > 1.0f ||
            (region.Plan->Lock == SpotKind::PromotionGate && !isAbove))
            return -Flood::Never;
        // Room counts up to reach + 4 only, so being further still from the other spines earns
        // nothing. The hint, at 0.05 a cell, settles near ties.
        float space = reach + 4.0f;
        for (const Spine& other : spines)
            if (&other != &parent)
                space = std::min(space, Distance(cell, NearestOf(other.Cells, cell)));
        const float ground = survey.Grid[cell].IsWalkable() ? 2.0f : 0.0f;
        return space + ground - 0.3f * Distance(junction, parent.Heart) - 0.05f * Distance(cell, hint);
    });
    if (!heart)
        survey.Setup.Refuse(region.Id, "there is no room for it beside the story path");
    return *heart;
}

/// The parent reaches out half of the way.
void AddSideSpine(Survey& survey, const FlowRegion& region, std::vector<Spine>& spines)
{
    // The parent needs its spine by now, so a side region must come after any side region that it
    // hangs on.
    Spine& parent = *std::ranges::find(spines, region.Parent, &Spine::Region);
    Spine side{region.Id, SideHeart(survey, region, parent, spines)};
    TileGrid& grid = survey.Grid;
    const Cell junction = NearestOf(parent.Cells, side.Heart);
    for (const TileCoords& step : grid.GetOrthogonalLine(grid[junction].Coordinates, grid[side.Heart].Coordinates))
    {
        const bool isOfSide = Distance(step.AsVector(), side.Heart) <= RadiusOf(region) + HalfAWall;
        (isOfSide ? side : parent).Cells.push_back(step.AsVector());
    }
    survey.Doorways[static_cast<std::size_t>(region.Id)] = side.Cells.front();
    // This comes last because growing the vector may move the spines and leave parent dangling.
    spines.push_back(std::move(side));
}

/// Regions spread readily over what the heights left open, and in bulges that the noise gives.
float PriceOfGrowth(const Survey& survey, const Cell& cell)
{
    // With Roughness 1, noise of 0.5 costs 1, noise of 1 costs 2^2 = 4, and noise of 0 costs a
    // quarter.
    const float bumps = (survey.NoiseAt(cell, 7.0f, OutlineNoise) - 0.5f) * 4.0f * survey.Setup.Land.Roughness;
    return std::exp2(bumps) * (survey.Grid[cell].IsWalkable() ? 1.0f : 3.0f);
}

void Widen(Survey& survey, const std::vector<Spine>& spines)
{
    constexpr float taper = 0.5f;
    Flood core(survey.All.Size());
    for (const Spine& spine : spines)
        for (const Cell& cell : spine.Cells)
            core.Start(cell, 0.0f, spine.Region);
    std::vector<int> areas(survey.Flow.Regions.size() + 1);
    const auto take = [&](const Cell& cell, int region) {
        areas[static_cast<std::size_t>(region)]++;
        survey.Owner[cell] = region;
    };

    Flood growth(survey.All.Size());
    core.Run([&](const Cell& cell) { return survey.Inner.Holds(cell) ? 1.0f : Flood::Never; },
             [&](const Cell& cell, int region) {
                 if (core.CostAt(cell) > 1.5f)
                     return false;
                 take(cell, region);
                 const Cell heart = std::ranges::find(spines, region, &Spine::Region)->Heart;
                 // Cells far from the heart start late: one 10 cells away begins at cost 5, when
                 // the heart has already spread by that much. This makes the region widest there.
                 growth.Start(cell, taper * Distance(cell, heart), region);
                 return true;
             });
    const Array2D<int> cores = survey.Owner;
    growth.Run([&](const Cell& cell) { return survey.Inner.Holds(cell) ? PriceOfGrowth(survey, cell) : Flood::Never; },
               [&](const Cell& cell, int region) {
                   // Core cells are counted already, so their own region passes through them and
                   // the others are stopped.
                   if (cores[cell] != Survey::Wild)
                       return cores[cell] == region;
                   // This limits growth, not the final size: walls and CutThreads still take land
                   // afterwards.
                   if (areas[static_cast<std::size_t>(region)] >= survey.Flow.Region(region).Plan->Area)
                       return false;
                   take(cell, region);
                   return true;
               });
}

void FindNearest(Survey& survey)
{
    Flood flood(survey.All.Size());
    for (const Cell cell : survey.All)
        if (survey.Owner[cell] != Survey::Wild)
            flood.Start(cell, 0.0f, survey.Owner[cell]);
    // A step costs from 1 to 8 as noise goes from 0 to 1, so the borders between regions wind.
    // Land starts as its own source, which keeps Nearest equal to Owner there.
    flood.Run([&](const Cell& cell) { return std::exp2(survey.NoiseAt(cell, 7.0f, OutlineNoise) * 3.0f); });
    for (const Cell cell : survey.All)
        survey.Nearest[cell] = flood.SourceAt(cell);
}

/// A wild cell with five neighbours of its nearest region becomes part of it.
void FillDents(Survey& survey)
{
    // Neighbours are counted in a copy, so a cell filled now does not help to fill the next.
    const Array2D<int> before = survey.Owner;
    for (const Cell cell : survey.Inner)
        if (before[cell] == Survey::Wild && std::ranges::count_if(Engine::SidesAndCorners, [&](const Cell& way) {
                                                return before[cell + way] == survey.Nearest[cell];
                                            }) >= 5)
            survey.Owner[cell] = survey.Nearest[cell];
}

void RaiseWalls(Survey& survey)
{
    const std::vector<Cell> near = Disc(HalfAWall);
    // Where one region ends at column 9 and another begins at 10, columns 8 to 11 turn wild. Land
    // beside wilds that are nearest to itself stays. The margin keeps cell + way inside the grid.
    for (const Cell cell : survey.Inner)
        if (survey.Owner[cell] != Survey::Wild && std::ranges::any_of(near, [&](const Cell& way) {
                return survey.Nearest[cell + way] != survey.Owner[cell];
            }))
            survey.Owner[cell] = Survey::Wild;
}

/// Only land stays that is part of a square of two by two.
void CutThreads(Survey& survey)
{
    const Array2D<int> before = std::exchange(survey.Owner, {survey.All.High.x, survey.All.High.y, Survey::Wild});
    // A strip one cell wide holds no such square and vanishes; one of two cells stays.
    for (const Cell corner : survey.Inner)
    {
        const int region = before[corner];
        if (region != Survey::Wild && before(corner.x + 1, corner.y) == region &&
            before(corner.x, corner.y + 1) == region && before(corner.x + 1, corner.y + 1) == region)
            for (const Cell cell : Engine::CellBox{corner, corner + 2})
                survey.Owner[cell] = region;
    }
}

void KeepLargestPiece(Survey& survey, int region)
{
    constexpr std::size_t leastCells = 12;
    std::vector<Cell> largest;
    for (const Cell& first : survey.CellsOf(region))
    {
        if (std::exchange(survey.Owner[first], Survey::Wild) != region)
            continue;
        std::vector<Cell> piece{first};
        // The piece is also the queue and grows during the walk, hence the index. Cells join by
        // sides, not by corners.
        for (std::size_t i = 0; i < piece.size(); i++)
            for (const Cell& side : Engine::Sides)
                if (const Cell next = piece[i] + side; survey.Owner[next] == region)
                {
                    survey.Owner[next] = Survey::Wild;
                    piece.push_back(next);
                }
        if (piece.size() > largest.size())
            largest = std::move(piece);
    }
    if (largest.size() < leastCells)
        survey.Setup.Refuse(region, "its neighbours leave it no land");
    // Gathering has turned every piece wild, so only the largest comes back; of equal ones, the
    // first found.
    for (const Cell& cell : largest)
        survey.Owner[cell] = region;
}

}

void ShapeRegions(Survey& survey)
{
    // Two margins on either side must leave something, so a grid needs more than 16 cells each
    // way.
    if (survey.Inner.Grown(-Survey::Margin).IsEmpty())
        throw SetupError(survey.Setup, "the grid is too small for any land");
    std::vector<Spine> spines = StorySpines(survey);
    for (const FlowRegion& region : survey.Flow.Regions)
        if (region.Plan->IsSide)
            AddSideSpine(survey, region, spines);
    Widen(survey, spines);
    FindNearest(survey);
    FillDents(survey);
    RaiseWalls(survey);
    CutThreads(survey);
    for (const FlowRegion& region : survey.Flow.Regions)
        KeepLargestPiece(survey, region.Id);
}

}
