#pragma once

#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Content/Asset.h"

namespace Generator
{

/// A kind of ground as the generator knows it; what it looks like is the painter's matter.
class TileType : public Engine::Asset
{
public:
    bool Walkable = false;

    BOOST_DESCRIBE_CLASS(TileType, (Engine::Asset), (Walkable), (), ())
};

struct WeightedTileType
{
    const TileType* Type = nullptr;
    int Weight = 0;
};
BOOST_DESCRIBE_STRUCT(WeightedTileType, (), (Type, Weight))

/// The kind of ground in a band of heights.
struct HeightMapTileType
{
    glm::vec2 Range{0.0f}; // 0 is the lowest height of the map, 1 the highest; both ends belong to it
    const TileType* Type = nullptr;
};
BOOST_DESCRIBE_STRUCT(HeightMapTileType, (), (Range, Type))

class TilingSetup : public Engine::Asset
{
public:
    std::vector<HeightMapTileType> TileSetup; // the first that fits holds
    bool CreatePath = false;

    BOOST_DESCRIBE_CLASS(TilingSetup, (Engine::Asset), (TileSetup, CreatePath), (), ())
};

}
