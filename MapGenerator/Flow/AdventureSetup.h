#pragma once

#include "MapGenerator/Filling/MapContentSetup.h"
#include "MapGenerator/Flow/RegionPlan.h"

namespace Generator
{

class MapBalance;
class MapGenerator;

/// What the land of a map is made of, beside what its heights give.
struct LandPlan
{
    const TileType* Ground = nullptr;
    std::vector<WeightedTileType> Wilds;  // covers what belongs to no region; neighbours in the list lie side by side
    std::vector<WeightedTileType> Groves; // stands in the middle of wide land
    std::vector<WeightedTileType> Strays; // single tiles, where it is still bare
    const TileType* Post = nullptr;       // on both sides of a lock
    const TileType* Water = nullptr;      // a neck crosses it
    const TileType* Bridge = nullptr;     // on this
    float Roughness = 1.0f;               // 0 gives round regions, 2 gives bays and headlands
};
BOOST_DESCRIBE_STRUCT(LandPlan, (), (Ground, Wilds, Groves, Strays, Post, Water, Bridge, Roughness))

/// The content of one map of the game.
class AdventureSetup : public MapContentSetup
{
public:
    const MapGenerator* Generator = nullptr;
    std::string ExportScene;
    const MapBalance* Balance = nullptr;
    LandPlan Land;
    std::vector<RegionPlan> Regions;
    SpotKind Goal = SpotKind::Portal; // or an exit, or a boss
    int NextMap = -1;                 // behind the portal
    int TilesPerCamp = 60;            // off the road
    int RoadPerPile = 10;             // so far the road may run with nothing to take; 0: any way

    /// Forgets what an earlier run over the same land has marked.
    Engine::SceneObject& CreateContentParent(MapModulesData& data) const override;

    /// Throws a SetupError that names the region.
    [[noreturn]] void Refuse(int region, std::string_view reason) const;

    BOOST_DESCRIBE_CLASS(AdventureSetup, (MapContentSetup),
                         (Generator, ExportScene, Balance, Land, Regions, Goal, NextMap, TilesPerCamp, RoadPerPile), (),
                         ())
};

}
