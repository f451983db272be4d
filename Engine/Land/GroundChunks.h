#pragma once

#include "Engine/Land/GroundBrush.h"

namespace Engine
{

/// The ground, painted once into textures of a few tiles each; a frame only copies them. Those in view are painted when
/// they are missing, those around the view one a frame, and the last seen are kept.
class GroundChunks
{
public:
    static constexpr int Side = 4; // tiles

    GroundChunks(Land& land, const Scatter& scatter, Paintings& paintings, int pixelsPerTile);
    ~GroundChunks();

    /// The chunks that hold these cells, and the other way round.
    static CellBox ChunksOver(const CellBox& cells);
    static CellBox CellsOf(const CellBox& chunks) { return {chunks.Low * Side, chunks.High * Side}; }

    /// Asks for the pictures of what is to be painted there. False when nothing is.
    bool Order(const CellBox& seen);
    void Prepare(Painter& painter, const CellBox& seen);
    void Draw(Painter& painter, const CellBox& seen) const;
    /// Gives up all the others.
    void KeepOnly(const CellBox& seen);

private:
    struct Chunk
    {
        std::shared_ptr<Texture> Picture;
        std::uint64_t LastWanted = 0;
        bool IsStale = false;

        bool IsPainted() const { return Picture && !IsStale; }
    };

    Chunk& At(const glm::ivec2& chunk) { return m_Chunks[m_Bounds.IndexOf(chunk)]; }
    void Paint(Painter& painter, const glm::ivec2& chunk);
    std::shared_ptr<Texture> TakeTexture();
    void MarkAround(const glm::ivec2& cell);

    Land& m_Land;
    GroundBrush m_Brush;
    int m_PixelsPerTile;
    std::shared_ptr<Material> m_Opaque;
    CellBox m_Bounds; // in chunks
    std::vector<Chunk> m_Chunks;
    std::size_t m_Textures = 0;
    std::uint64_t m_Round = 0;
};

}
