/*
 * Finds tiles for content on a painted map, and holds a pass that puts a copy of one prefab on
 * every point of interest. The static helpers only search and measure: they read the list of used
 * tiles but add nothing to it. A pass that takes a tile has to push it itself, or later searches
 * will see it as free.
 */
#include "MapGenerator/Filling/ContentGeneratorPass.h"

#include "Engine/Drawing/Screening.h"
#include "Engine/Objects/Place.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Painting/MapMonoTilemap.h"
#include "MapGenerator/Pipeline/MapModulesData.h"
#include "MapGenerator/Tiles/TileGrid.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Generator::ContentGeneratorPass);
ENGINE_TYPE(Generator::FillLocationsWithPrefabContentPass);

namespace Generator
{

namespace
{

bool IsAmong(const MapTile& tile, const TileList& tiles)
{
    // Compares addresses, not coordinates: both sides must be the grid's own tiles, as a copy
    // would never match.
    return std::ranges::find(tiles, &tile) != tiles.end();
}

bool IsFree(const MapTile& tile, const TileList& usedTiles)
{
    return tile.IsWalkable() && !tile.Border && !IsAmong(tile, usedTiles);
}

}

// Looks at the neighbours within a growing radius until some tile passes. The distance kept from
// used tiles shrinks meanwhile: at radius 4 a tile is crowded when CompareTo gives 16 or less, at
// radius 16 when it gives 4 or less.
MapTile* ContentGeneratorPass::GetRandomPointAround(const MapModulesData& data, const TileList& usedTiles,
                                                    Orlamet::IRandom* random, const MapLocation& location,
                                                    const MapTile& storyTile, int radius, TileList* alreadyChecked)
{
    constexpr int widest = 16;
    constexpr int spacing = 20; // squared, less the radius
    TileList ownList;
    TileList& checked = alreadyChecked ? *alreadyChecked : ownList;
    for (;; radius++)
    {
        TileList candidates = data.TileGrid->GetNeigbours(storyTile, radius);
        std::erase_if(candidates, [&](const MapTile* tile) { return IsAmong(*tile, checked); });
        // Recorded before the filter, so a tile that is turned down is not judged again in a wider
        // round, even though the spacing is looser there. A caller that passes its own list
        // carries this over to its next search.
        checked.insert(checked.end(), candidates.begin(), candidates.end());
        std::erase_if(candidates, [&](const MapTile* tile) {
            const auto crowds = [&](const MapTile* used) {
                return tile->Coordinates.CompareTo(used->Coordinates) <= spacing - radius;
            };
            return tile->Path || !IsFree(*tile, usedTiles) || !location.Contains(*tile) ||
                   std::ranges::any_of(usedTiles, crowds);
        });
        // Tested after the search, so a starting radius above 16 still gets one round.
        if (!candidates.empty() || radius >= widest)
            return Orlamet::SelectRandom(candidates, random);
    }
}

MapTile& ContentGeneratorPass::AdjustLocationPosition(const MapModulesData& data, const TileList& usedTiles,
                                                      const MapLocation& location, MapTile& pointOfInterest)
{
    if (IsFree(pointOfInterest, usedTiles))
        return pointOfInterest;
    const auto fits = [&](const MapTile& tile) { return IsFree(tile, usedTiles) && location.Contains(tile); };
    // With no direction, nearness is measured from the point itself. When nothing fits, the caller
    // gets the point back although it is not free.
    MapTile* beside = GetClosestNavigableNeighbour(data, pointOfInterest, fits, {0, 0}, 2);
    return beside ? *beside : pointOfInterest;
}

MapTile* ContentGeneratorPass::GetClosestNavigableNeighbour(const MapModulesData& data, const MapTile& tile,
                                                            const std::function<bool(const MapTile&)>& fits,
                                                            const glm::ivec2& direction, int radius)
{
    TileGrid& grid = *data.TileGrid;
    const auto qualifies = [&](const MapTile* other) { return other->IsWalkable() && fits(*other); };
    const MapTile* target = &tile;
    const glm::ivec2 ahead = tile.Coordinates.AsVector() + direction;
    // The tile one step ahead wins at once if it qualifies. Otherwise it becomes the target for
    // distances, while candidates still come from around the original tile: from (5, 5) with
    // direction (1, 0), the neighbours of (5, 5) are ranked by their distance to (6, 5). A step
    // off the map leaves the tile itself as target.
    if (direction != glm::ivec2(0) && grid.IsInMapRange(ahead.x, ahead.y))
    {
        if (qualifies(&grid[ahead]))
            return &grid[ahead];
        target = &grid[ahead];
    }
    TileList candidates = grid.GetNeigbours(tile, radius);
    std::erase_if(candidates, std::not_fn(qualifies));
    const auto distance = [&](const MapTile* other) { return TileGrid::GetDistance(*target, *other); };
    return candidates.empty() ? nullptr : *std::ranges::min_element(candidates, {}, distance);
}

glm::vec3 ContentGeneratorPass::GetPointPosition(const MapModulesData& data, const MapTile& tile)
{
    // The cell's centre is local to the map's root, so the result follows the map wherever it is
    // placed.
    return data.TileMap->Root->Owner().GetPlace().ToWorld({Engine::CentreOf(tile.Coordinates.AsVector()), 0.0f});
}

void FillLocationsWithPrefabContentPass::GenerateContent(MapModulesData& data, const MapContentSetup& setup,
                                                         Engine::SceneObject& parent, int layer,
                                                         TileList& usedTiles) const
{
    const Engine::SceneObject& prefab = Required(LocationPrefab.Get(), *this, "LocationPrefab");
    for (const MapLocation& location : data.TileGrid->Locations)
        for (MapTile* tile : location.PointsOfInterest)
        {
            Engine::SceneObject& instance = Engine::MakeCopy(prefab, &parent);
            instance.GetPlace().SetPosition(GetPointPosition(data, *tile));
            for (Engine::WorldDrawable* picture : instance.GetAllBelow<Engine::WorldDrawable>())
                picture->SetOrder(layer);
            usedTiles.push_back(tile);
        }
}

}
