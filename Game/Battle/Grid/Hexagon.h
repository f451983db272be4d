#pragma once

#include "Game/Battle/Grid/Cell.h"

namespace Vardun
{

/// The cell of all battles. On its own it is complete without a screen; SquashedHexagon shows it.
class Hexagon : public Cell
{
public:
    void SetOffsetCoord(const glm::ivec2& coord) override;
    HexGridType GridType() const { return m_HexGridType; }
    void SetGridType(HexGridType type);

    /// Three axes that always add up to 0.
    const glm::ivec3& CubeCoord() const { return m_CubeCoord; }
    glm::ivec2 CubeToOffsetCoords(const glm::ivec3& cube) const;

    int GetDistance(const Cell* other) const override;
    const std::vector<Cell*>& GetNeighbours(const CellList& cells, int range) const override;
    using Cell::GetByOffset;
    Cell* GetByOffset(const CellList& cells, const glm::ivec3& offset) const override;
    glm::ivec3 GetOffset(const Cell& other) const override;
    glm::vec3 Position() const override;

private:
    void FindCubeCoord();

    HexGridType m_HexGridType = HexGridType::even_r;
    glm::ivec3 m_CubeCoord{0};
    mutable std::vector<std::vector<Cell*>> m_Neighbours; // by range
};

}
