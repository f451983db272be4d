/*
 * Declares the component that owns the terrain's chunks and shares its settings, levels and
 * material with them.
 */
#pragma once

#include <map>

#include "MapGenerator/Terrain/TerrainChunk.h"
#include "MapGenerator/Terrain/TerrainTextureSettings.h"

namespace Generator
{

/// An endless terrain around a viewer, to look at height map settings. It needs a ThreadedDataRequester in the scene.
class TerrainGenerator : public Engine::Component
{
public:
    // An index into detailLevels, not a level of detail itself.
    int colliderLODIndex = 0;
    // Sorted by rising distance, since a chunk takes the first level whose threshold is not
    // exceeded.
    std::vector<LODInfo> detailLevels;
    // Not owned. Chunks keep references to these and to the height settings, so both must outlive
    // them.
    const MeshSettings* meshSettings = nullptr;
    const HeightMapSettings* heightMapSettings = nullptr;
    const TerrainTextureSettings* textureSettings = nullptr;
    Engine::Ref<Engine::SceneObject> viewer;
    std::shared_ptr<PreviewMaterial> mapMaterial = std::make_shared<PreviewMaterial>();

    void FirstFrame() override;
    void EachFrame() override;
    void Destroyed() override;

private:
    static constexpr float viewerMoveThresholdForChunkUpdate = 25.0f;
    static constexpr float sqrViewerMoveThresholdForChunkUpdate =
        viewerMoveThresholdForChunkUpdate * viewerMoveThresholdForChunkUpdate;

    bool IsSetUp() const;
    void UpdateVisibleChunks();
    void AddChunk(const glm::ivec2& coord);

    glm::vec2 m_ViewerPosition{0.0f};
    glm::vec2 m_ViewerPositionOld{0.0f}; // at the last update of the chunks
    // How many chunks to look at beyond the viewer's own.
    int m_ChunksVisibleInViewDst = 0;
    // Owns the chunks, keyed by their coordinates. An entry stays when its chunk is hidden, so
    // coming back needs no new heights.
    std::map<std::pair<int, int>, std::shared_ptr<TerrainChunk>> m_TerrainChunkDictionary;
    // Points into the dictionary's chunks.
    std::vector<TerrainChunk*> m_VisibleTerrainChunks;

    BOOST_DESCRIBE_CLASS(TerrainGenerator, (Engine::Component),
                         (colliderLODIndex, detailLevels, meshSettings, heightMapSettings, textureSettings, viewer), (),
                         ())
};

}
