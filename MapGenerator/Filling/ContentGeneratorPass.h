#pragma once

#include <functional>

#include <glm/vec3.hpp>

#include "Engine/Objects/SceneObject.h"
#include "MapGenerator/Tiles/MapTile.h"

namespace Orlamet
{
class IRandom;
}

namespace Generator
{

class MapContentSetup;
class MapLocation;
class MapModulesData;

/// Decides what stands where on a painted map. The passes of a run share the list of the tiles that are taken.
class ContentGeneratorPass : public Engine::Asset
{
public:
    /// Puts its content below the parent, in the order `layer`, and adds every tile that it takes to the list.
    virtual void GenerateContent(MapModulesData& data, const MapContentSetup& setup, Engine::SceneObject& parent,
                                 int layer, TileList& usedTiles) const = 0;

    /// A free tile of the location, off the path and away from what is taken. The search widens from `radius` to 16,
    /// and adds what it has looked at to `alreadyChecked`. None when there is no such tile.
    static MapTile* GetRandomPointAround(const MapModulesData& data, const TileList& usedTiles,
                                         Orlamet::IRandom* random, const MapLocation& location,
                                         const MapTile& storyTile, int radius, TileList* alreadyChecked = nullptr);

protected:
    /// The tile itself or, when that is not free, a free one of the location next to it if there is any.
    static MapTile& AdjustLocationPosition(const MapModulesData& data, const TileList& usedTiles,
                                           const MapLocation& location, MapTile& pointOfInterest);
    /// In the square around a tile, the walkable one that fits and is nearest to where the direction points.
    static MapTile* GetClosestNavigableNeighbour(const MapModulesData& data, const MapTile& tile,
                                                 const std::function<bool(const MapTile&)>& fits,
                                                 const glm::ivec2& direction, int radius);
    /// The middle of its cell, in the world.
    static glm::vec3 GetPointPosition(const MapModulesData& data, const MapTile& tile);

    BOOST_DESCRIBE_CLASS(ContentGeneratorPass, (Engine::Asset), (), (), ())
};

/// Puts one object on every point of interest, taken or not.
class FillLocationsWithPrefabContentPass : public ContentGeneratorPass
{
public:
    Engine::Ref<Engine::SceneObject> LocationPrefab;

    void GenerateContent(MapModulesData& data, const MapContentSetup& setup, Engine::SceneObject& parent, int layer,
                         TileList& usedTiles) const override;

    BOOST_DESCRIBE_CLASS(FillLocationsWithPrefabContentPass, (ContentGeneratorPass), (LocationPrefab), (), ())
};

}
