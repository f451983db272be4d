/*
 * Turns a finished map graph or height map into pictures, and the graph into a mesh, without
 * changing either. The map picture is painted back to front on one Sketch, so the order of the
 * drawing calls decides what stays visible. World points lose their height on the way: x and z
 * become the two axes of the picture and of the mesh's texture coordinates. Both divide by the
 * same mesh size, so the map picture fits the mesh when it is used as its texture.
 */
#include "MapGenerator/Preview/MapPictures.h"

#include "Engine/Numbers/Interpolation.h"
#include "MapGenerator/Graph/MapGraph.h"
#include "MapGenerator/Heights/HeightMap.h"
#include "MapGenerator/Preview/Sketch.h"

namespace Generator
{

namespace
{

constexpr Engine::Colour Red{1, 0, 0};
constexpr Engine::Colour Green{0, 1, 0};
constexpr Engine::Colour Cyan{0, 1, 1};
constexpr Engine::Colour Magenta{1, 0, 1};
constexpr Engine::Colour Yellow{1, 0.92156863f, 0.015686275f};

glm::vec2 FromAbove(const glm::vec3& point)
{
    return {point.x, point.z};
}

Engine::Colour ColourOf(MapNodeType type, std::span<const MapNodeTypeColor> colours)
{
    // The first entry for a type wins if the list names it twice.
    const auto entry = std::ranges::find(colours, type, &MapNodeTypeColor::type);
    return entry == colours.end() ? Red : entry->color;
}

void DrawNode(Sketch& sketch, const MapNode& node, const Engine::Colour& colour)
{
    // The cell is filled as a fan: each border edge makes one triangle with the centre.
    for (const MapNodeHalfEdge* edge : node.GetEdges())
        sketch.Triangle(FromAbove(node.centerPoint), FromAbove(edge->GetStartPosition()),
                        FromAbove(edge->GetEndPosition()), colour);
}

void DrawCenterPoint(Sketch& sketch, const MapNode& node, const Engine::Colour& colour)
{
    // Half a unit wide whatever the scale: at 8 pixels a unit, a centre at 10 units gives corners
    // at pixels 78 and 82.
    sketch.Box(FromAbove(node.centerPoint) - 0.25f, FromAbove(node.centerPoint) + 0.25f, colour);
}

/// Those along which so many rivers flow, or more.
void DrawEdges(Sketch& sketch, const MapGraph& map, int minRiverSize, const Engine::Colour& colour)
{
    for (const MapNodeHalfEdge* edge : map.edges)
        if (edge->water >= minRiverSize)
            sketch.Line(FromAbove(edge->GetStartPosition()), FromAbove(edge->GetEndPosition()), colour);
}

void DrawDelauneyEdges(Sketch& sketch, const MapGraph& map)
{
    // An edge without an opposite has no cell beyond it, so there is no second centre to draw to.
    for (const MapNodeHalfEdge* edge : map.edges)
        if (edge->opposite)
            sketch.Line(FromAbove(edge->node->centerPoint), FromAbove(edge->opposite->node->centerPoint), Red);
}

void DrawPath(Sketch& sketch, const std::vector<MapNode*>& nodes, const Engine::Colour& colour)
{
    // Starts at 1 because each line needs the node before it; an empty path or one of a single
    // node draws nothing.
    for (std::size_t i = 1; i < nodes.size(); i++)
        sketch.Line(FromAbove(nodes[i - 1]->centerPoint), FromAbove(nodes[i]->centerPoint), colour);
}

void DrawStoryPath(Sketch& sketch, const MapGraph& map)
{
    // Guards front() and back(), which are undefined on an empty vector.
    if (map.StoryPath.empty())
        return;
    DrawNode(sketch, *map.StoryPath.front()->Node, Green);
    // Consecutive story nodes with no known path between them leave a gap instead of stopping the
    // drawing.
    for (std::size_t i = 1; i < map.StoryPath.size(); i++)
        if (const MapPath* stretch = map.FindExistingPath(map.StoryPath[i - 1], map.StoryPath[i]))
            DrawPath(sketch, stretch->Nodes, Cyan);
    // Drawn last, so a story of a single node ends up red, not green.
    DrawNode(sketch, *map.StoryPath.back()->Node, Red);
}

}

Engine::Pixels MapTextureGenerator::GenerateTexture(const MapGraph& map, int meshSize, int textureSize,
                                                    std::span<const MapNodeTypeColor> colours, bool drawBoundries,
                                                    bool drawTriangles, bool drawCenters)
{
    // Edges with a water count of 1 stay out of the picture; the river pass starts at 2.
    constexpr int leastRiver = 2;
    Sketch sketch(textureSize, glm::vec2(0.0f), static_cast<float>(meshSize));
    for (const MapNode* node : map.Nodes())
        DrawNode(sketch, *node, ColourOf(node->nodeType, colours));
    if (drawCenters)
        for (const MapNode* node : map.Nodes())
            DrawCenterPoint(sketch, *node, Red);
    if (drawBoundries)
        DrawEdges(sketch, map, 0, Engine::Colour::Black);
    // Comes after the boundaries so that rivers cover the black lines on the same edges.
    DrawEdges(sketch, map, leastRiver, ColourOf(MapNodeType::FreshWater, colours));
    if (drawTriangles)
        DrawDelauneyEdges(sketch, map);
    for (const LocationPath& road : map.LocationPaths)
        DrawPath(sketch, road.Nodes, Magenta);
    DrawStoryPath(sketch, map);
    for (const MapPathNode* node : map.MapPathNodes)
        DrawCenterPoint(sketch, *node->Node, Yellow);
    return sketch.Picture();
}

Engine::Pixels TextureGenerator::TextureFromColourMap(std::span<const Engine::Colour> colourMap, int width, int height)
{
    // The picture starts without bytes and grows by four for each colour, so the span must hold
    // exactly width * height colours for size and content to agree.
    Engine::Pixels picture{width, height};
    for (const Engine::Colour& colour : colourMap)
    {
        const Engine::PackedColour packed = Engine::Pack(colour);
        picture.Bytes.insert(picture.Bytes.end(), {packed.R, packed.G, packed.B, packed.A});
    }
    return picture;
}

Engine::Pixels TextureGenerator::TextureFromHeightMap(const HeightMap& heightMap)
{
    const Array2D<float>& values = heightMap.values;
    std::vector<Engine::Colour> greys;
    // y is the outer loop because the colour map is read row by row; swapping the loops would
    // transpose the picture.
    for (int y = 0; y < values.Height(); y++)
        for (int x = 0; x < values.Width(); x++)
        {
            const float grey = Engine::InverseLerp(heightMap.minValue, heightMap.maxValue, values(x, y));
            greys.push_back({grey, grey, grey});
        }
    return TextureFromColourMap(greys, values.Width(), values.Height());
}

MeshData MapMeshGenerator::GenerateMesh(const MapGraph& mapGraph, int meshSize)
{
    MeshData mesh;
    // Cells share no vertices, even where their corners coincide. Normals recalculated on this
    // mesh therefore stay separate for each cell, which keeps the borders between cells sharp.
    for (const MapNode* node : mapGraph.Nodes())
    {
        const auto centre = static_cast<int>(mesh.vertices.size());
        mesh.vertices.push_back(node->centerPoint);
        for (const MapNodeHalfEdge* edge : node->GetEdges())
            mesh.vertices.push_back(edge->GetStartPosition());
        // Everything added since the centre is a corner. With the centre at index 10 and 15
        // vertices now, that is 15 - 10 - 1 = 4.
        const int corners = static_cast<int>(mesh.vertices.size()) - centre - 1;
        // The remainder closes the fan: with centre 10 and 4 corners the last triangle is 10, 14,
        // 11. A cell without edges skips the loop, so there is no division by zero.
        for (int i = 0; i < corners; i++)
            mesh.indices.insert(mesh.indices.end(), {centre, centre + 1 + i, centre + 1 + (i + 1) % corners});
    }
    // With a mesh size of 200, a vertex at x 50 and z 100 gets (0.25, 0.5).
    for (const glm::vec3& vertex : mesh.vertices)
        mesh.uvs.push_back(FromAbove(vertex) / static_cast<float>(meshSize));
    return mesh;
}

}
