#pragma once

#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Land/LandTiles.h"
#include "Engine/Tiles/CellBox.h"

namespace Engine
{

class TileCells;
class TileLayer;

/// What the layers of a grid add up to, cell by cell. It follows their changes. Beyond the grid's border, the cells of
/// the border go on.
class Land
{
public:
    /// Throws when no cell has the ground of a biome.
    explicit Land(const TileCells& grid);
    ~Land();
    Land(const Land&) = delete;

    struct Cell
    {
        std::uint32_t Grounds = 0; // a bit for each of `Land::Grounds`
        const GroundTile* Top = nullptr;
        const StampTile* Stamp = nullptr;
        const BridgeTile* Bridge = nullptr;
        bool IsLiquid = false;
        bool IsWay = false;

        bool Has(std::size_t ground) const { return Grounds >> ground & 1; }
        bool IsOpen() const { return !Stamp && !IsLiquid; }
    };

    Event<const glm::ivec2&> OnChanged;

    const CellBox& Bounds() const { return m_Bounds; }
    const Cell& At(const glm::ivec2& cell) const { return m_Cells[m_Bounds.IndexOf(m_Bounds.Clamp(cell))]; }
    /// In the order in which they were met.
    const std::vector<const GroundTile*>& Grounds() const { return m_Grounds; }
    const Biome& MainBiome() const { return *m_Biome; }
    /// Grows with every change.
    unsigned Version() const { return m_Version; }

    /// How the cell looks on a mini map.
    Colour MiniColour(const glm::ivec2& cell) const;

private:
    Cell Read(const glm::ivec2& cell);
    void Lay(const GroundTile& ground, Cell& cell);
    const Biome& CommonestBiome() const;
    void Update(const glm::ivec2& cell);

    CellBox m_Bounds;
    std::vector<Ref<TileLayer>> m_Layers;
    std::vector<Cell> m_Cells;
    std::vector<const GroundTile*> m_Grounds;
    const Biome* m_Biome = nullptr;
    unsigned m_Version = 1;
};

}
