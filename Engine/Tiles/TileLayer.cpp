/*
 * Stores tiles as bytes that point into a palette of its own, where 0 is no tile. Cells, bounds
 * and palette belong together: cells are indexed by the bounds, and a number means nothing without
 * its palette.
 */
#include "Engine/Tiles/TileLayer.h"

#include "Engine/Tiles/Tile.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

void TileLayer::Set(const glm::ivec2& cell, const Tile* tile)
{
    // Spares listeners a change that is none, and keeps emptying a cell outside from growing the
    // layer.
    if (Get(cell) == tile)
        return;
    if (!m_Bounds.Holds(cell))
        GrowTo(cell);
    m_Cells[m_Bounds.IndexOf(cell)] = NumberOf(tile);
    OnChanged(cell);
}

void TileLayer::Reset(const CellBox& bounds)
{
    m_Bounds = bounds;
    m_Cells.assign(bounds.Count(), 0);
    m_Palette = {nullptr};
}

std::uint8_t TileLayer::NumberOf(const Tile* tile)
{
    const auto number = static_cast<std::size_t>(std::ranges::find(m_Palette, tile) - m_Palette.begin());
    // Checked before the palette grows, so a refused tile leaves it as it was.
    if (number > std::numeric_limits<std::uint8_t>::max())
        throw std::length_error("A layer holds at most 255 kinds of tile");
    if (number == m_Palette.size())
        m_Palette.push_back(tile);
    return static_cast<std::uint8_t>(number);
}

/// With room to spare: who paints outward goes on doing so.
void TileLayer::GrowTo(const glm::ivec2& cell)
{
    constexpr int spare = 16;
    // The first tile at (5, 5) gives bounds from (-11, -11) up to, but without, (22, 22).
    const CellBox bounds = m_Bounds.With(CellBox::Of(cell).Grown(spare));
    std::vector<std::uint8_t> cells(bounds.Count());
    for (const glm::ivec2 old : m_Bounds)
        cells[bounds.IndexOf(old)] = m_Cells[m_Bounds.IndexOf(old)];
    m_Bounds = bounds;
    m_Cells = std::move(cells);
}

void TileLayer::TakeCopy(const TileLayer& source)
{
    m_Bounds = source.m_Bounds;
    m_Cells = source.m_Cells;
    m_Palette = source.m_Palette;
    // Swapping palette entries changes the cells that use them without touching one.
    for (const Tile*& tile : m_Palette)
        if (const auto swap = tile ? m_Swap.find(tile->LegendName()) : m_Swap.end(); swap != m_Swap.end())
            tile = Tile::Named(swap->second);
}

void TileLayer::CheckFields()
{
    Tile::Named(m_Fill);
    for (const auto& [from, to] : m_Swap)
    {
        Tile::Named(from);
        Tile::Named(to);
    }
}

}

ENGINE_TYPE(Engine::TileLayer);
