#pragma once

#include "MapGenerator/Preview/Mesh.h"

namespace Generator
{

/// The mesh of one chunk while it is built. Negative indices, from -1 on, name the ring of vertices outside of it,
/// which only lends the edge its normals: so neighbouring chunks are lit without a seam.
class TerrainMeshData
{
public:
    TerrainMeshData(int numVertsPerLine, int skipIncrement, bool useFlatShading);

    void AddVertex(const glm::vec3& vertexPosition, const glm::vec2& uv, int vertexIndex);
    void AddTriangle(int a, int b, int c);
    /// When all is added.
    void ProcessMesh();

    std::shared_ptr<const Mesh> CreateMesh() const;

private:
    std::vector<glm::vec3> CalculateNormals() const;
    glm::vec3 SurfaceNormalFromIndices(int indexA, int indexB, int indexC) const;
    void FlatShading();

    std::vector<glm::vec3> m_Vertices;
    std::vector<int> m_Triangles;
    std::vector<glm::vec2> m_Uvs;
    std::vector<glm::vec3> m_BakedNormals;
    std::vector<glm::vec3> m_OutOfMeshVertices;
    std::vector<int> m_OutOfMeshTriangles;
    bool m_UseFlatShading;
};

}
