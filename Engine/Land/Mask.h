#pragma once

#include <memory>
#include <vector>

#include <glm/vec4.hpp>

#include "Engine/Drawing/Texture.h"
#include "Engine/Tiles/CellBox.h"

namespace Engine
{

/// How much there is of something, from 0 to 1, at 4 x 4 points a tile. Shaders draw borders by it, so that no edge of
/// a tile shows. It keeps its memory from use to use.
class Mask
{
public:
    static constexpr int PointsPerTile = 4;

    /// Begins with the same amount all over each cell.
    template <class AmountIn>
    void Fill(const CellBox& cells, AmountIn amountIn)
    {
        m_Cells = cells;
        m_Amounts.clear();
        for (const glm::ivec2 cell : cells)
            m_Amounts.push_back(static_cast<float>(amountIn(cell)));
        Spread();
    }
    /// Reaches one tile far, so the outermost cells only serve the others.
    void Blur();
    /// Lets the middle of every cell show what it was filled with: a pond or an island of one tile survives the blur.
    void HoldMiddles();
    /// Raises it to 1 on a line, less by the distance beside it.
    void AddLine(const glm::vec2& from, const glm::vec2& to);

    /// For shaders: the lower left corner, and texture coordinates a tile.
    glm::vec4 Frame() const;
    /// Into the red channel; makes the texture if there is none.
    void SendTo(std::shared_ptr<Texture>& texture);

private:
    void Spread();
    /// Along the rows, while rows and columns change places.
    void BlurAndTurn(int width, int height);
    CellBox Points() const { return {m_Cells.Low * PointsPerTile, m_Cells.High * PointsPerTile}; }

    CellBox m_Cells;
    std::vector<float> m_Amounts; // of the cells
    std::vector<float> m_Values;  // of the points
    std::vector<float> m_Spare;
    Pixels m_Pixels;
};

}
