/*
 * Keeps the ground as textures of four by four cells and copies them to the screen. Prepare has
 * the brush paint what is missing, outside of the painter's Begin and End, as the brush opens its
 * own; Draw then adds one quad for each chunk in view. A change of the land marks the chunks near
 * it as stale, and they are painted anew into the texture they have.
 */
#include "Engine/Land/GroundChunks.h"

#include "Engine/Art/Studio.h"

namespace Engine
{

namespace
{

// A soft limit: when no picture can be spared in the current round, one more is made.
constexpr std::size_t KeptChunks = 96;

}

GroundChunks::GroundChunks(Land& land, const Scatter& scatter, Paintings& paintings, int pixelsPerTile)
    : m_Land(land), m_Brush(land, scatter, paintings, static_cast<float>(pixelsPerTile)),
      m_PixelsPerTile(pixelsPerTile), m_Opaque(Material::Load("Materials/Default/NoAlpha")),
      m_Bounds(ChunksOver(land.Bounds())), m_Chunks(m_Bounds.Count())
{
    m_Land.OnChanged.Add(this, &GroundChunks::MarkAround);
}

GroundChunks::~GroundChunks()
{
    m_Land.OnChanged.Remove(this, &GroundChunks::MarkAround);
}

CellBox GroundChunks::ChunksOver(const CellBox& cells)
{
    constexpr auto side = static_cast<float>(Side);
    // High lies past the last cell, hence the 1. Cells 0 to 7 end at 7 / 4 = 1.75, in chunk 1.
    // Integers would round -1 / 4 to 0 and miss chunk -1.
    return CellBox::Covering(glm::vec2(cells.Low) / side, glm::vec2(cells.High - 1) / side);
}

void GroundChunks::MarkAround(const glm::ivec2& cell)
{
    // With a reach of 2, a change at cell 5 shows in cells 3 to 7, so chunks 0 and 1 go stale.
    for (const glm::ivec2 chunk : ChunksOver(CellBox::Of(cell).Grown(GroundBrush::Reach)).CutTo(m_Bounds))
        At(chunk).IsStale = true;
}

bool GroundChunks::Order(const CellBox& seen)
{
    bool isAny = false;
    for (const glm::ivec2 chunk : ChunksOver(seen).CutTo(m_Bounds))
        if (!At(chunk).IsPainted())
        {
            m_Brush.Order(CellsOf(CellBox::Of(chunk)));
            isAny = true;
        }
    return isAny;
}

void GroundChunks::Prepare(Painter& painter, const CellBox& seen)
{
    const CellBox inView = ChunksOver(seen).CutTo(m_Bounds);
    const CellBox around = ChunksOver(seen).Grown(1).CutTo(m_Bounds);
    // Marked before anything is painted, so that TakeTexture cannot rob a chunk in or next to the
    // view.
    m_Round++;
    for (const glm::ivec2 chunk : around)
        At(chunk).LastWanted = m_Round;

    if (Order(seen))
    {
        Studio::CollectAll(); // a hole in the ground is worse than a long frame
        for (const glm::ivec2 chunk : inView)
            if (!At(chunk).IsPainted())
                Paint(painter, chunk);
        return;
    }
    // Nothing in view is missing, so one chunk of the ring is painted ahead. When Collect returns
    // false, the next call comes to the same chunk again.
    for (const glm::ivec2 chunk : around)
        if (!At(chunk).IsPainted())
        {
            m_Brush.Order(CellsOf(CellBox::Of(chunk)));
            if (Studio::Collect())
                Paint(painter, chunk);
            return;
        }
}

/// With a pixel of margin, so that no seam shows between neighbours.
void GroundChunks::Paint(Painter& painter, const glm::ivec2& at)
{
    Chunk& chunk = At(at);
    if (!chunk.Picture)
        chunk.Picture = TakeTexture();
    chunk.IsStale = false;
    const CellBox cells = CellsOf(CellBox::Of(at));
    const float pixel = 1.0f / static_cast<float>(m_PixelsPerTile);
    m_Brush.Paint(painter, cells, {glm::vec2(cells.Low) - pixel, glm::vec2(cells.High) + pixel}, *chunk.Picture);
}

/// A new one, or that of the chunk which has not been wanted for the longest time.
std::shared_ptr<Texture> GroundChunks::TakeTexture()
{
    if (m_Textures >= KeptChunks)
    {
        // A chunk without a picture counts as wanted now, so it is not mistaken for the oldest.
        // Moving the picture out leaves its chunk unpainted, and the count of textures stays.
        const auto lastUse = [this](const Chunk& chunk) { return chunk.Picture ? chunk.LastWanted : m_Round; };
        if (Chunk& oldest = *std::ranges::min_element(m_Chunks, {}, lastUse); lastUse(oldest) < m_Round)
            return std::move(oldest.Picture);
    }
    m_Textures++;
    return Texture::Target(Side * m_PixelsPerTile + 2, Side * m_PixelsPerTile + 2);
}

void GroundChunks::Draw(Painter& painter, const CellBox& seen) const
{
    // Leaves out the pixel of margin that Paint added. At 64 pixels a tile the texture is 4 * 64 +
    // 2 = 258 wide, and the margin 1 / 258.
    const float margin = 1.0f / static_cast<float>(Side * m_PixelsPerTile + 2);
    for (const glm::ivec2 chunk : ChunksOver(seen).CutTo(m_Bounds))
    {
        const CellBox cells = CellsOf(CellBox::Of(chunk));
        painter.Add({QuadOver({cells.Low, cells.High}, {glm::vec2(margin), glm::vec2(1.0f - margin)}), m_Opaque.get(),
                     m_Chunks[m_Bounds.IndexOf(chunk)].Picture.get()});
    }
}

void GroundChunks::KeepOnly(const CellBox& seen)
{
    const CellBox inView = ChunksOver(seen);
    for (const glm::ivec2 chunk : m_Bounds)
        if (!inView.Holds(chunk) && std::exchange(At(chunk).Picture, nullptr))
            m_Textures--;
}

}
