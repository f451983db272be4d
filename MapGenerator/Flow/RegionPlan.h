#pragma once

#include <vector>

#include <boost/describe.hpp>

namespace Vardun
{
class DungeonSettings;
class MapPromotionSettings;
}

namespace Generator
{

class TileType;

/// What can stand on a map.
enum class SpotKind
{
    Camp,
    Boss,
    PromotionCamp,
    Mine,
    Utopia,
    BattleBuilding,
    Castle,
    Shrine,
    Entrance,
    Portal,
    Exit,
    ProgressGate,
    TreasureGate,
    Barrier,
    PromotionGate,
    ProgressKey,
    TreasureKey,
    Chest,
    Pile,
    Cards,
    // Scenery:
    Village,
    Watchtower,
    Caravan,
    Brazier
};
BOOST_DESCRIBE_ENUM(SpotKind, Camp, Boss, PromotionCamp, Mine, Utopia, BattleBuilding, Castle, Shrine, Entrance, Portal,
                    Exit, ProgressGate, TreasureGate, Barrier, PromotionGate, ProgressKey, TreasureKey, Chest, Pile,
                    Cards, Village, Watchtower, Caravan, Brazier)

/// One region as its designer wants it. Regions are listed, and numbered from 1, in the order of play: each is entered
/// from the last one before it that lies on the story path.
struct RegionPlan
{
    bool IsSide = false;
    int Length = 3;                   // its share of the story path
    int Area = 180;                   // tiles, before the walls take their part
    SpotKind Lock = SpotKind::Camp;   // what stands in its neck; the first region has none
    const TileType* Wall = nullptr;   // the river, ridge or wood that runs between it and the region before
    const TileType* Ground = nullptr; // in place of the map's
    std::vector<SpotKind> Buildings;
    const Vardun::DungeonSettings* Dungeon = nullptr;        // whose entrance lies here
    const Vardun::MapPromotionSettings* Promotion = nullptr; // behind a promotion gate
};
BOOST_DESCRIBE_STRUCT(RegionPlan, (), (IsSide, Length, Area, Lock, Wall, Ground, Buildings, Dungeon, Promotion))

}
