#pragma once

#include <span>

#include <boost/describe/class.hpp>

#include "Engine/Drawing/Texture.h"
#include "MapGenerator/Graph/MapNode.h"

namespace Generator
{

class MapGraph;
struct HeightMap;

struct MapNodeTypeColor
{
    MapNodeType type = MapNodeType::FreshWater;
    Engine::Colour color;
};
BOOST_DESCRIBE_STRUCT(MapNodeTypeColor, (), (type, color))

struct MeshData
{
    std::vector<glm::vec3> vertices;
    std::vector<int> indices; // three a triangle
    std::vector<glm::vec2> uvs;
};

namespace MapTextureGenerator
{

/// The graph from above, `meshSize` units a side: its cells by terrain (red where the colours have none), rivers,
/// roads, the story path and the nodes of the road grid.
Engine::Pixels GenerateTexture(const MapGraph& map, int meshSize, int textureSize,
                               std::span<const MapNodeTypeColor> colours, bool drawBoundries, bool drawTriangles,
                               bool drawCenters);

}

namespace TextureGenerator
{

/// Row by row from the bottom.
Engine::Pixels TextureFromColourMap(std::span<const Engine::Colour> colourMap, int width, int height);
/// The lowest is black, the highest white.
Engine::Pixels TextureFromHeightMap(const HeightMap& heightMap);

}

namespace MapMeshGenerator
{

/// A fan of triangles for each cell.
MeshData GenerateMesh(const MapGraph& mapGraph, int meshSize);

}

}
