#pragma once

#include <functional>

#include "Engine/Objects/SceneObject.h"
#include "MapGenerator/Heights/HeightMap.h"
#include "MapGenerator/Heights/HeightMapSettings.h"
#include "MapGenerator/Preview/Mesh.h"
#include "MapGenerator/Terrain/MeshSettings.h"

namespace Generator
{

/// A level of detail, and up to what distance it is shown.
struct LODInfo
{
    int lod = 0;
    float visibleDstThreshold = 0.0f;

    float sqrVisibleDstThreshold() const { return visibleDstThreshold * visibleDstThreshold; }
};
BOOST_DESCRIBE_STRUCT(LODInfo, (), (lod, visibleDstThreshold))

/// One square of the endless terrain. Its heights and meshes are computed when they are first needed, and kept.
class TerrainChunk : public std::enable_shared_from_this<TerrainChunk>
{
public:
    /// The levels rise by distance; the last is as far as one sees.
    TerrainChunk(const glm::ivec2& coord, const HeightMapSettings& heightMapSettings, const MeshSettings& meshSettings,
                 std::vector<LODInfo> detailLevels, int colliderLODIndex, Engine::SceneObject& parent,
                 Engine::SceneObject& viewer, std::shared_ptr<PreviewMaterial> material);

    const glm::ivec2 coord;
    std::function<void(TerrainChunk& chunk, bool isVisible)> onVisibilityChanged;

    void Load();
    /// Shows or hides it, at the level that its distance from the viewer asks for.
    void UpdateTerrainChunk();
    /// Gives it its ground, once and for good, when the viewer has come close.
    void UpdateCollisionMesh();
    void SetVisible(bool visible) { m_MeshObject->SetActive(visible); }
    bool IsVisible() const { return m_MeshObject->IsActive(); }

private:
    static constexpr float colliderGenerationDistanceThreshold = 5.0f;

    struct LODMesh
    {
        std::shared_ptr<const Mesh> mesh; // none until it has arrived
        bool hasRequestedMesh = false;
    };

    void OnHeightMapReceived(const HeightMap& heightMap);
    /// Once for each level.
    void RequestMesh(std::size_t level);
    void OnMeshDataReceived(std::size_t level, std::shared_ptr<const Mesh> mesh);
    float SqrDistanceFromViewer() const;

    const HeightMapSettings& m_HeightMapSettings;
    const MeshSettings& m_MeshSettings;
    std::vector<LODInfo> m_DetailLevels;
    std::vector<LODMesh> m_LodMeshes;
    std::size_t m_ColliderLODIndex;
    glm::vec2 m_Position; // x and z of its middle
    Engine::Ref<Engine::SceneObject> m_MeshObject;
    Engine::Ref<Engine::SceneObject> m_Viewer;
    std::shared_ptr<const HeightMap> m_HeightMap; // none until it has arrived
};

}
