/*
 * Collects the vertices and triangles of one chunk and gives them their normals. The constructor
 * sizes the arrays, AddVertex and AddTriangle sort their input by the sign of the indices,
 * ProcessMesh finishes the shading, and CreateMesh copies the result out. Smooth shading shares
 * vertices and bakes normals with the help of the outer ring; flat shading gives each triangle its
 * own vertices and ignores that ring.
 */
#include "MapGenerator/Terrain/TerrainMeshData.h"

namespace Generator
{

TerrainMeshData::TerrainMeshData(int numVertsPerLine, int skipIncrement, bool useFlatShading)
    : m_UseFlatShading(useFlatShading)
{
    const auto line = static_cast<std::size_t>(numVertsPerLine);
    const auto skip = static_cast<std::size_t>(skipIncrement);
    // These counts must match the numbering in the mesh generator. For 53 samples and a step of 2
    // there are 25 main vertices a line, 200 on the mesh edge and 96 connections: 200 + 96 + 625 =
    // 921 vertices.
    const std::size_t mainPerLine = (line - 5) / skip + 1;
    const std::size_t meshEdge = 4 * (line - 2) - 4;
    const std::size_t edgeConnections = 4 * ((skip - 1) * (line - 5) / skip);
    m_Vertices.resize(meshEdge + edgeConnections + mainPerLine * mainPerLine);
    m_Uvs.resize(m_Vertices.size());
    // The band along the edge has 4 * (line - 4) unit squares of two triangles each; the rest are
    // the large squares between main vertices.
    m_Triangles.reserve(3 * (8 * (line - 4) + 2 * (mainPerLine - 1) * (mainPerLine - 1)));
    m_OutOfMeshVertices.resize(4 * line - 4);
    m_OutOfMeshTriangles.reserve(24 * (line - 2));
}

void TerrainMeshData::AddVertex(const glm::vec3& vertexPosition, const glm::vec2& uv, int vertexIndex)
{
    if (vertexIndex < 0)
        m_OutOfMeshVertices.at(static_cast<std::size_t>(-vertexIndex - 1)) = vertexPosition;
    else
    {
        m_Vertices.at(static_cast<std::size_t>(vertexIndex)) = vertexPosition;
        m_Uvs[static_cast<std::size_t>(vertexIndex)] = uv;
    }
}

void TerrainMeshData::AddTriangle(int a, int b, int c)
{
    // One outer corner is enough to keep a triangle out of the drawn mesh; it still counts for the
    // normals.
    std::vector<int>& triangles = a < 0 || b < 0 || c < 0 ? m_OutOfMeshTriangles : m_Triangles;
    triangles.insert(triangles.end(), {a, b, c});
}

void TerrainMeshData::ProcessMesh()
{
    if (m_UseFlatShading)
        FlatShading();
    else
        m_BakedNormals = CalculateNormals();
}

std::shared_ptr<const Mesh> TerrainMeshData::CreateMesh() const
{
    // Flat shading has left the baked normals empty, so they are calculated from the separated
    // vertices below.
    const auto mesh = std::make_shared<Mesh>(Mesh{m_Vertices, m_Triangles, m_Uvs, m_BakedNormals});
    if (m_UseFlatShading)
        mesh->RecalculateNormals();
    return mesh;
}

std::vector<glm::vec3> TerrainMeshData::CalculateNormals() const
{
    std::vector<glm::vec3> normals(m_Vertices.size(), glm::vec3(0.0f));
    for (const std::span<const int> triangles : {std::span(m_Triangles), std::span(m_OutOfMeshTriangles)})
        for (std::size_t i = 0; i < triangles.size(); i += 3)
        {
            const glm::vec3 normal = SurfaceNormalFromIndices(triangles[i], triangles[i + 1], triangles[i + 2]);
            for (const int corner : triangles.subspan(i, 3))
                if (corner >= 0)
                    normals[static_cast<std::size_t>(corner)] += normal;
        }
    std::ranges::transform(normals, normals.begin(), DirectionOf);
    return normals;
}

glm::vec3 TerrainMeshData::SurfaceNormalFromIndices(int indexA, int indexB, int indexC) const
{
    const auto at = [&](int index) {
        return index < 0 ? m_OutOfMeshVertices.at(static_cast<std::size_t>(-index - 1))
                         : m_Vertices.at(static_cast<std::size_t>(index));
    };
    return SurfaceNormal(at(indexA), at(indexB), at(indexC));
}

void TerrainMeshData::FlatShading()
{
    const std::vector<glm::vec3> shared = std::exchange(m_Vertices, std::vector<glm::vec3>(m_Triangles.size()));
    const std::vector<glm::vec2> sharedUvs = std::exchange(m_Uvs, std::vector<glm::vec2>(m_Triangles.size()));
    for (std::size_t i = 0; i < m_Triangles.size(); i++)
    {
        // Slot i becomes corner i, and the old index tells which shared vertex to copy. Two
        // triangles 0, 5, 4 and 5, 0, 1 become 0, 1, 2 and 3, 4, 5: six vertices in place of four.
        const auto vertex = static_cast<std::size_t>(std::exchange(m_Triangles[i], static_cast<int>(i)));
        m_Vertices[i] = shared.at(vertex);
        m_Uvs[i] = sharedUvs[vertex];
    }
}

}
