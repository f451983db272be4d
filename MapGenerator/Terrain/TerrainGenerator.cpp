/*
 * Keeps a field of terrain chunks around a moving viewer. FirstFrame checks the settings, prepares
 * the common material and makes the first chunks; EachFrame follows the viewer and refreshes the
 * chunks once it has gone far enough. Chunks are created on first need and stay in the dictionary
 * until Destroyed, while a second list holds those now visible. That list is changed by the
 * chunks' own visibility callbacks.
 */
#include "MapGenerator/Terrain/TerrainGenerator.h"

#include <glm/geometric.hpp>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Objects/Place.h"
#include "Engine/Tiles/CellBox.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Pipeline/Reports.h"

ENGINE_TYPE(Generator::LODInfo);
ENGINE_TYPE(Generator::TerrainGenerator);

namespace Generator
{

void TerrainGenerator::FirstFrame()
{
    if (!IsSetUp())
    {
        SetOn(false);
        return Log().Error(Owner().Path(), " needs its settings, a viewer, and a level of detail for the ground");
    }
    textureSettings->ApplyToMaterial(*mapMaterial);
    textureSettings->UpdateMeshHeights(*mapMaterial, heightMapSettings->minHeight(), heightMapSettings->maxHeight());
    const float chunks = detailLevels.back().visibleDstThreshold / meshSettings->meshWorldSize();
    // A view distance of 300 with chunks 125 wide is 2.4, so 2; a half goes to the even number,
    // 2.5 to 2 as well.
    m_ChunksVisibleInViewDst = Engine::Truncate(Engine::RoundEven(chunks));
    // This first update is centred on the origin, as the viewer's position is first read in
    // EachFrame.
    UpdateVisibleChunks();
}

void TerrainGenerator::EachFrame()
{
    const glm::vec3 position = viewer->GetPlace().Position();
    m_ViewerPosition = {position.x, position.z};
    const glm::vec2 way = m_ViewerPosition - m_ViewerPositionOld;
    // Squared, and measured from the place of the last chunk update rather than from the last
    // frame. So the collision check keeps running while the viewer is away from that place.
    const float moved = glm::dot(way, way);
    if (moved >= 9.9999994e-11f)
        for (TerrainChunk* chunk : m_VisibleTerrainChunks)
            chunk->UpdateCollisionMesh();
    if (moved > sqrViewerMoveThresholdForChunkUpdate)
    {
        m_ViewerPositionOld = m_ViewerPosition;
        UpdateVisibleChunks();
    }
}

void TerrainGenerator::Destroyed()
{
    // The list holds bare pointers to chunks that the dictionary owns, so it is emptied first.
    m_VisibleTerrainChunks.clear();
    m_TerrainChunkDictionary.clear();
}

bool TerrainGenerator::IsSetUp() const
{
    // A positive scale keeps the divisions by the chunk's world size from dividing by zero. The
    // index test also proves that there is at least one level, which the calls of
    // detailLevels.back() rely on.
    return meshSettings && meshSettings->meshScale > 0.0f && heightMapSettings && textureSettings && viewer &&
           colliderLODIndex >= 0 && colliderLODIndex < std::ssize(detailLevels);
}

void TerrainGenerator::UpdateVisibleChunks()
{
    // Works on a copy, because a chunk that goes out of sight erases itself from the visible list
    // through its callback during the loop.
    const std::vector<TerrainChunk*> shown(m_VisibleTerrainChunks.rbegin(), m_VisibleTerrainChunks.rend());
    for (TerrainChunk* chunk : shown)
        chunk->UpdateTerrainChunk();

    const glm::vec2 inChunks = m_ViewerPosition / meshSettings->meshWorldSize();
    // Chunks are centred on multiples of their size, so rounding finds the viewer's own: with size
    // 125, x = 100 gives 0.8 and so chunk 1.
    const glm::ivec2 own(Engine::Truncate(Engine::RoundEven(inChunks.x)),
                         Engine::Truncate(Engine::RoundEven(inChunks.y)));
    for (const glm::ivec2 coord : Engine::CellBox::Of(own).Grown(m_ChunksVisibleInViewDst))
    {
        const auto known = m_TerrainChunkDictionary.find({coord.x, coord.y});
        if (known == m_TerrainChunkDictionary.end())
            AddChunk(coord);
        else if (!known->second->IsVisible())
            known->second->UpdateTerrainChunk();
    }
}

void TerrainGenerator::AddChunk(const glm::ivec2& coord)
{
    const auto chunk = std::make_shared<TerrainChunk>(coord, *heightMapSettings, *meshSettings, detailLevels,
                                                      colliderLODIndex, Owner(), *viewer, mapMaterial);
    m_TerrainChunkDictionary[{coord.x, coord.y}] = chunk;
    // Set before Load, so that the first showing, which follows the arrival of the heights, is not
    // missed.
    chunk->onVisibilityChanged = [this](TerrainChunk& changed, bool isVisible) {
        if (isVisible)
            m_VisibleTerrainChunks.push_back(&changed);
        else
            std::erase(m_VisibleTerrainChunks, &changed);
    };
    chunk->Load();
}

}
