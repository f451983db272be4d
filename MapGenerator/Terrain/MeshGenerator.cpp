/*
 * Turns a square of height samples into the mesh of one terrain chunk at a chosen level of detail.
 * Lattice sorts the samples into kinds by their ring and by the step between main vertices, and
 * from the kind follow a vertex's number, its height and the square that begins at it.
 * GenerateTerrainMesh walks all samples once, adding vertices and triangles to a TerrainMeshData,
 * and lets that finish the normals at the end. The numbers are made beforehand because a triangle
 * names vertices that the walk may not have reached yet.
 */
#include "MapGenerator/Terrain/MeshGenerator.h"

#include "Engine/Tiles/CellBox.h"
#include "MapGenerator/Pipeline/Reports.h"

namespace Generator
{

namespace
{

/// The samples of a chunk, ring by ring from the outside.
struct Lattice
{
    enum class Kind
    {
        OutOfMesh,
        MeshEdge,
        EdgeConnection, // on the outermost ring of the main ones, between two of them
        Main,
        Skipped
    };

    // Samples along one side, with both outer rings. Line - 5 must be a multiple of Skip, or the
    // far side of ring 2 would have no main vertices to end on.
    int Line;
    int Skip;

    Engine::CellBox Points() const { return {{0, 0}, {Line, Line}}; }

    Kind KindOf(const glm::ivec2& point) const
    {
        const int ring = std::min({point.x, point.y, Line - 1 - point.x, Line - 1 - point.y});
        if (ring < 2)
            return ring == 0 ? Kind::OutOfMesh : Kind::MeshEdge;
        // Main vertices are counted from ring 2: with Skip 4 they lie at 2, 6, 10 and so on, in
        // both directions.
        if ((point.x - 2) % Skip == 0 && (point.y - 2) % Skip == 0)
            return Kind::Main;
        return ring == 2 ? Kind::EdgeConnection : Kind::Skipped;
    }

    // Vertices of the mesh count up from 0 and those of the outermost ring down from -1, so the
    // sign alone tells them apart. Skipped points get no number, and no triangle may use them.
    Array2D<int> Numbers() const
    {
        Array2D<int> numbers(Line, Line);
        int inside = 0;
        int outside = -1;
        for (const glm::ivec2 point : Points())
            if (const Kind kind = KindOf(point); kind != Kind::Skipped)
                numbers[point] = kind == Kind::OutOfMesh ? outside-- : inside++;
        return numbers;
    }

    float HeightOf(const glm::ivec2& point, const Array2D<float>& heights) const
    {
        // An edge connection is put on the straight line between its two main neighbours, because
        // the large square beside it has a straight side there; its own height would open a crack.
        if (KindOf(point) != Kind::EdgeConnection)
            return heights[point];
        const bool isVertical = point.x == 2 || point.x == Line - 3;
        const glm::ivec2 along = isVertical ? glm::ivec2(0, 1) : glm::ivec2(1, 0);
        // With Skip 4, the point (2, 5) has back = 3 and share = 0.75: a quarter of the height at
        // y = 2 and three quarters of that at y = 6. Corners of the ring are main vertices, so a
        // point lies on one side only.
        const int back = ((isVertical ? point.y : point.x) - 2) % Skip;
        const float share = static_cast<float>(back) / static_cast<float>(Skip);
        return (1.0f - share) * heights[point - along * back] + share * heights[point + along * (Skip - back)];
    }

    /// The side of the square that begins at a point; 0 where none does.
    int SquareAt(const glm::ivec2& point) const
    {
        // Edge connections on the low sides begin nothing, since the large square of a main vertex
        // already covers that place. On the far sides, at Line - 3, main vertices and connections
        // begin unit squares that join them to the mesh edge. Skipped points must be left out by
        // the caller.
        const Kind kind = KindOf(point);
        if (point.x == Line - 1 || point.y == Line - 1 ||
            (kind == Kind::EdgeConnection && (point.x == 2 || point.y == 2)))
            return 0;
        return kind == Kind::Main && point.x != Line - 3 && point.y != Line - 3 ? Skip : 1;
    }
};

}

TerrainMeshData MeshGenerator::GenerateTerrainMesh(const Array2D<float>& heightMap, const MeshSettings& meshSettings,
                                                   int levelOfDetail)
{
    if (levelOfDetail < 0 || levelOfDetail >= MeshSettings::numSupportedLODs)
        throw SetupError(meshSettings, "there is no level of detail " + std::to_string(levelOfDetail));
    // Levels 0 to 4 give steps of 1, 2, 4, 6 and 8, which all divide 24 and so each supported
    // chunk size.
    const Lattice lattice{meshSettings.numVertsPerLine(), levelOfDetail == 0 ? 1 : 2 * levelOfDetail};
    const float size = meshSettings.meshWorldSize();
    const Array2D<int> numbers = lattice.Numbers();

    TerrainMeshData mesh(lattice.Line, lattice.Skip, meshSettings.useFlatShading);
    for (const glm::ivec2 point : lattice.Points())
    {
        if (lattice.KindOf(point) == Lattice::Kind::Skipped)
            continue;
        // Sample 1 maps to 0 and sample Line - 2 to 1, so the chunk spans its world size exactly
        // and the outermost ring falls just beyond it.
        const glm::vec2 percent = glm::vec2(point - 1) / static_cast<float>(lattice.Line - 3);
        const glm::vec3 position(percent.x * size - size / 2.0f, lattice.HeightOf(point, heightMap),
                                 size / 2.0f - percent.y * size);
        mesh.AddVertex(position, percent, numbers[point]);
        if (const int side = lattice.SquareAt(point); side > 0)
        {
            // The two triangles share the diagonal and wind the same way. As z falls while y
            // rises, that order makes both face up.
            mesh.AddTriangle(numbers[point], numbers[point + side], numbers(point.x, point.y + side));
            mesh.AddTriangle(numbers[point + side], numbers[point], numbers(point.x + side, point.y));
        }
    }
    mesh.ProcessMesh();
    return mesh;
}

}
