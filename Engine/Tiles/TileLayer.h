#pragma once

#include <map>
#include <string>
#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tiles/CellBox.h"

namespace Engine
{

class Tile;

/// A tile or none for every cell, a byte each. It only holds them: views draw it, walk maps read it.
class TileLayer : public Component
{
public:
    /// With the cell, whenever one gets another tile.
    Event<const glm::ivec2&> OnChanged;

    const Tile* Get(const glm::ivec2& cell) const
    {
        return m_Bounds.Holds(cell) ? m_Palette[m_Cells[m_Bounds.IndexOf(cell)]] : nullptr;
    }
    /// Any cell, negative ones too. None empties it.
    void Set(const glm::ivec2& cell, const Tile* tile);
    /// Empties it and makes room for these cells; nobody is told.
    void Reset(const CellBox& bounds);
    /// Holds all cells that have a tile, and perhaps more.
    const CellBox& Bounds() const { return m_Bounds; }

    /// Nobody walks where it has a tile.
    bool IsSolid() const { return m_IsSolid; }
    void SetSolid(bool isSolid) { m_IsSolid = isSolid; }

    void CheckFields() override;

private:
    friend class TileCells;

    /// The others have no place in the legend.
    bool IsWritten() const { return m_CopyOf < 0 && m_Fill.empty(); }
    void TakeCopy(const TileLayer& source);
    std::uint8_t NumberOf(const Tile* tile);
    void GrowTo(const glm::ivec2& cell);

    bool m_IsSolid = false;
    int m_CopyOf = -1;                         // begins like the layer with this place in the legend,
    std::map<std::string, std::string> m_Swap; // but for these tiles
    std::string m_Fill;                        // begins with this tile everywhere, and is no part of the land

    CellBox m_Bounds;
    std::vector<std::uint8_t> m_Cells;
    std::vector<const Tile*> m_Palette{nullptr};

    BOOST_DESCRIBE_CLASS(TileLayer, (Component), (), (), (m_IsSolid, m_CopyOf, m_Swap, m_Fill))
};

}
