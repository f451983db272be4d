/*
 * Runs one chunk of terrain from its height request to its shown mesh and its ground. Load asks
 * for the heights; their arrival starts UpdateTerrainChunk, which picks a level by distance,
 * requests that mesh once and shows it when it is there. Each arriving mesh runs the update again,
 * so the results of requests need no polling. Jobs work on copies or shared constant data, and
 * only their callbacks change the chunk.
 */
#include "MapGenerator/Terrain/TerrainChunk.h"

#include <glm/geometric.hpp>

#include "Engine/Objects/Place.h"
#include "MapGenerator/Heights/HeightMapGenerator.h"
#include "MapGenerator/Terrain/MeshGenerator.h"
#include "MapGenerator/Terrain/ThreadedDataRequester.h"

namespace Generator
{

// The level meshes are sized from the member, not from the parameter, which has been moved from by
// then; this relies on m_DetailLevels being declared first. The chunk starts hidden so that its
// first showing counts as a change and is reported.
TerrainChunk::TerrainChunk(const glm::ivec2& coord, const HeightMapSettings& heightMapSettings,
                           const MeshSettings& meshSettings, std::vector<LODInfo> detailLevels, int colliderLODIndex,
                           Engine::SceneObject& parent, Engine::SceneObject& viewer,
                           std::shared_ptr<PreviewMaterial> material)
    : coord(coord), m_HeightMapSettings(heightMapSettings), m_MeshSettings(meshSettings),
      m_DetailLevels(std::move(detailLevels)), m_LodMeshes(m_DetailLevels.size()),
      m_ColliderLODIndex(static_cast<std::size_t>(colliderLODIndex)),
      m_Position(glm::vec2(coord) * meshSettings.meshWorldSize()),
      m_MeshObject(&Engine::MakeObject("Terrain Chunk", &parent)), m_Viewer(&viewer)
{
    m_MeshObject->Add<MeshView>().Material = std::move(material);
    m_MeshObject->Add<MeshHolder>();
    m_MeshObject->Add<MeshGround>();
    m_MeshObject->GetPlace().SetPosition({m_Position.x, 0.0f, m_Position.y});
    SetVisible(false);
}

void TerrainChunk::Load()
{
    const int size = m_MeshSettings.numVertsPerLine();
    const glm::vec2 sampleCentre = m_Position / m_MeshSettings.meshScale;
    // weak_from_this needs a shared_ptr that already owns the chunk, so this cannot be done in the
    // constructor. The job captures a copy of the settings and no `this`.
    ThreadedDataRequester::RequestData(
        weak_from_this(),
        [size, sampleCentre, settings = m_HeightMapSettings] {
            return HeightMapGenerator::GenerateHeightMap(size, size, settings, sampleCentre);
        },
        [this](const HeightMap& heightMap) { OnHeightMapReceived(heightMap); });
}

void TerrainChunk::OnHeightMapReceived(const HeightMap& heightMap)
{
    // Shared and constant, so that mesh jobs for several levels can read the same heights without
    // copying them.
    m_HeightMap = std::make_shared<const HeightMap>(heightMap);
    UpdateTerrainChunk();
}

void TerrainChunk::UpdateTerrainChunk()
{
    if (!m_HeightMap)
        return;
    const float distance = std::sqrt(SqrDistanceFromViewer());
    // The list of levels must not be empty. This test also bounds the loop below: a visible
    // distance is within the last threshold, so the level never runs past the end. With thresholds
    // 100, 200 and 300, a distance of 150 gives level 1.
    const bool isVisible = distance <= m_DetailLevels.back().visibleDstThreshold;
    if (isVisible)
    {
        std::size_t level = 0;
        while (distance > m_DetailLevels[level].visibleDstThreshold)
            level++;
        RequestMesh(level);
        if (m_LodMeshes[level].mesh) // until then the one before stays
            m_MeshObject->Get<MeshHolder>()->Mesh = m_LodMeshes[level].mesh;
    }
    // Only a change is reported, so a listener that keeps a list of visible chunks gets no
    // duplicates.
    if (isVisible == IsVisible())
        return;
    SetVisible(isVisible);
    if (onVisibilityChanged)
        onVisibilityChanged(*this, isVisible);
}

void TerrainChunk::UpdateCollisionMesh()
{
    MeshGround& ground = *m_MeshObject->Get<MeshGround>();
    if (ground.Mesh || !m_HeightMap)
        return;
    // This is the squared distance, hence the squared thresholds. The mesh is requested already
    // within the level's visible distance, to be ready by the time the viewer is close enough for
    // ground. If it is not, the ground stays empty and a later call tries again.
    const float distance = SqrDistanceFromViewer();
    if (distance < m_DetailLevels.at(m_ColliderLODIndex).sqrVisibleDstThreshold())
        RequestMesh(m_ColliderLODIndex);
    if (distance < colliderGenerationDistanceThreshold * colliderGenerationDistanceThreshold)
        ground.Mesh = m_LodMeshes[m_ColliderLODIndex].mesh;
}

void TerrainChunk::RequestMesh(std::size_t level)
{
    // Marks and tests in one step. Both callers have made sure that the heights are there, as the
    // job reads them.
    if (std::exchange(m_LodMeshes[level].hasRequestedMesh, true))
        return;
    ThreadedDataRequester::RequestData(
        weak_from_this(),
        [heights = m_HeightMap, settings = m_MeshSettings, lod = m_DetailLevels[level].lod] {
            return MeshGenerator::GenerateTerrainMesh(heights->values, settings, lod);
        },
        [this, level](const TerrainMeshData& data) { OnMeshDataReceived(level, data.CreateMesh()); });
}

void TerrainChunk::OnMeshDataReceived(std::size_t level, std::shared_ptr<const Mesh> mesh)
{
    m_LodMeshes[level].mesh = std::move(mesh);
    UpdateTerrainChunk();
    // A viewer who stands still may cause no further collision update, so the arrival of the
    // collider's mesh has to try itself.
    if (level == m_ColliderLODIndex)
        UpdateCollisionMesh();
}

float TerrainChunk::SqrDistanceFromViewer() const
{
    const glm::vec3 viewer = m_Viewer->GetPlace().Position();
    const glm::vec2 fromMiddle = glm::abs(glm::vec2(viewer.x, viewer.z) - m_Position);
    // Distance to the square, not to its middle; inside it is 0. For a chunk 125 wide at the
    // origin and a viewer at (70, 10), this gives (7.5, 0), so 56.25 squared.
    const glm::vec2 outside = glm::max(fromMiddle - m_MeshSettings.meshWorldSize() / 2.0f, 0.0f);
    return glm::dot(outside, outside);
}

}
