/*
 * Paints the tiles in passes, each over what the last one left: wilds, walls, ground, plants, then
 * necks. The land setup is checked first, so the passes can rely on its types and weights.
 * Planting also hands cells over to the wilds, in `Owner` and in the regions' cell lists, so what
 * comes later sees less open land.
 */
#include "MapGenerator/Land/Cover.h"

#include "MapGenerator/Land/Survey.h"
#include "MapGenerator/Pipeline/Reports.h"
#include "Packages/Utilities/Random/SeedRandom.h"
#include "Packages/Utilities/Random/WeightedPool.h"

namespace Generator
{

namespace
{

constexpr int WildsNoise = 2;
constexpr int GroveNoise = 3;

void CheckLand(const AdventureSetup& setup)
{
    const LandPlan& land = setup.Land;
    const auto isSolid = [](const TileType* type) { return type && !type->Walkable; };
    const auto canCover = [&](const WeightedTileType& entry) { return isSolid(entry.Type) && entry.Weight > 0; };
    if (!land.Ground || !land.Ground->Walkable || (land.Bridge && !land.Bridge->Walkable))
        throw SetupError(setup, "the land needs a Ground; it and a Bridge must be walkable");
    // Groves and Strays may be empty, Wilds may not: the sum of their weights is the divisor in
    // `SpreadWilds`.
    if (land.Wilds.empty() || !std::ranges::all_of(land.Wilds, canCover) ||
        !std::ranges::all_of(land.Groves, canCover) || !std::ranges::all_of(land.Strays, canCover) ||
        !isSolid(land.Post))
        throw SetupError(setup,
                         "the land needs Wilds and a Post; they, Groves and Strays must be solid and have weights");
}

/// The kinds follow each other from the lowest noise to the highest, each with exactly its share.
void SpreadWilds(Survey& survey)
{
    std::vector<std::pair<float, MapTile*>> open;
    for (const Cell cell : survey.All)
        if (MapTile& tile = survey.Grid[cell]; survey.Owner[cell] == Survey::Wild && (tile.IsWalkable() || !tile.Type))
            open.emplace_back(survey.NoiseAt(cell, 11.0f, WildsNoise), &tile);
    std::stable_sort(open.begin(), open.end(), [](const auto& a, const auto& b) { return a.first < b.first; });

    std::size_t total = 0;
    for (const WeightedTileType& wild : survey.Setup.Land.Wilds)
        total += static_cast<std::size_t>(wild.Weight);
    // The share adds up over the kinds, so no cell is lost to rounding. With 10 cells and weights
    // 1 and 2, the first kind takes 10 * 1 / 3 = 3 cells and the second goes on to 10 * 3 / 3 =
    // 10, which is 7 more.
    std::size_t share = 0;
    std::size_t next = 0;
    for (const WeightedTileType& wild : survey.Setup.Land.Wilds)
        for (share += static_cast<std::size_t>(wild.Weight); next < open.size() * share / total; next++)
            open[next].second->Type = wild.Type;
}

/// A wall follows the border between two regions out into the wilds, until it meets water or a third region.
void DrawWalls(Survey& survey)
{
    const std::vector<Cell> near = Disc(2.0f);
    for (const Cell cell : survey.All)
    {
        MapTile& tile = survey.Grid[cell];
        if (survey.Owner[cell] != Survey::Wild)
            continue;
        for (const Cell& way : near)
        {
            const int other = survey.Nearest[survey.All.Clamp(cell + way)];
            if (other == survey.Nearest[cell])
                continue;
            // The region with the higher number supplies the wall, and only if the other is its
            // parent: between 2 and 5 the wall is that of 5, if 5 hangs on 2. Other borders get
            // none.
            const FlowRegion& later = survey.Flow.Region(std::max(other, survey.Nearest[cell]));
            if (later.Parent == std::min(other, survey.Nearest[cell]) && later.Plan->Wall &&
                tile.Type != survey.Setup.Land.Water)
                tile.Type = later.Plan->Wall;
        }
    }
}

void LayGround(Survey& survey)
{
    for (const Cell cell : survey.All)
    {
        if (survey.Owner[cell] == Survey::Wild)
            continue;
        MapTile& tile = survey.Grid[cell];
        // A ground of the region's own replaces whatever is there; the common ground only fills in
        // for tiles that cannot be walked on.
        if (const TileType* own = survey.Flow.Region(survey.Owner[cell]).Plan->Ground)
            tile.Type = own;
        else if (!tile.IsWalkable())
            tile.Type = survey.Setup.Land.Ground;
    }
}

/// Something to break up wide land.
struct Planting
{
    const std::vector<WeightedTileType>& Kinds;
    // Must be at least the 2.6 that `GroveAround` asks of a cell. Otherwise a middle could stay
    // bare and `Plant` would pick it again without end.
    float Room;   // that it needs to all sides
    float Radius; // at most
};

/// Round the middle and ragged. It keeps two tiles of land around it, so it closes no way.
std::vector<Cell> GroveAround(const Survey& survey, const Cell& middle, float radius,
                              const std::function<float(const Cell&)>& roomAt)
{
    constexpr float wayAround = 2.6f;
    std::vector<Cell> grove;
    for (const Cell& way : Disc(radius))
    {
        const Cell cell = middle + way;
        const float reach = std::max(0.5f + 2.2f * survey.NoiseAt(cell, 2.5f, GroveNoise), 1.0f);
        if (Distance(cell, middle) <= reach && roomAt(cell) >= wayAround)
            grove.push_back(cell);
    }
    return grove;
}

/// On the barest cell of each region, until none is bare enough.
void Plant(Survey& survey, const Planting& planting)
{
    std::vector<Orlamet::WeightedItem<const TileType*>> kinds;
    for (const WeightedTileType& kind : planting.Kinds)
        kinds.push_back({kind.Type, kind.Weight});
    if (kinds.empty())
        return;
    Orlamet::SeedRandom random(survey.Seed);
    Orlamet::WeightedPoolWithoutReplacement pool(random, kinds);

    // Measured once for the call; what is planted after that counts through `planted` in `roomAt`.
    const Flood clearance = survey.Clearance();
    for (FlowRegion& region : survey.Flow.Regions)
    {
        std::vector<Cell> planted;
        const auto roomAt = [&](const Cell& cell) {
            float room = survey.Owner[cell] == Survey::Wild ? 0.0f : clearance.CostAt(cell);
            for (const Cell& tree : planted)
                room = std::min(room, Distance(cell, tree));
            return room;
        };
        // Each round turns at least the middle wild, which drops its room to 0, so the loop comes
        // to an end. `BestOf` finds nothing in an empty list, so a region needs a cell.
        for (Cell middle; roomAt(middle = *BestOf(region.Cells, roomAt)) >= planting.Room;)
        {
            const TileType* kind = pool.Get();
            // The whole grove is chosen before any of it counts as planted, or its first cell
            // would keep the others away.
            for (const Cell& cell : GroveAround(survey, middle, planting.Radius, roomAt))
            {
                survey.Owner[cell] = Survey::Wild;
                survey.Grid[cell].Type = kind;
                planted.push_back(cell);
            }
        }
        std::erase_if(region.Cells, [&](const Cell& cell) { return survey.Owner[cell] == Survey::Wild; });
    }
}

void DressNeck(Survey& survey, const Neck& neck)
{
    const LandPlan& land = survey.Setup.Land;
    const Cell across = neck.Across();
    for (int depth = 0; depth < neck.Length; depth++)
    {
        const Cell cell = neck.Start + neck.Way * depth;
        MapTile& left = survey.Grid[cell - across];
        MapTile& right = survey.Grid[cell + across * neck.Width];
        // `PassageFrom` lets a neck begin only where the cells on both flanks are wild, which
        // leaves room for the posts.
        if (depth == 0)
            left.Type = right.Type = land.Post;
        else if (land.Bridge && neck.Width == 1 && left.Type == land.Water && right.Type == land.Water)
            survey.Grid[cell].Type = land.Bridge;
    }
}

}

void CoverLand(Survey& survey)
{
    CheckLand(survey.Setup);
    SpreadWilds(survey);
    DrawWalls(survey);
    LayGround(survey);
    // Groves go first as they need more room; strays then take the places that still have 3.4 to
    // all sides.
    Plant(survey, {survey.Setup.Land.Groves, 4.8f, 2.3f});
    Plant(survey, {survey.Setup.Land.Strays, 3.4f, 0.0f});
    // Last, since walls would cover the posts, and a region's own ground the bridges.
    for (const FlowRegion& region : survey.Flow.Regions)
        DressNeck(survey, region.Neck);
}

}
