/*
 * Turns offsets into directions, hashes and prints tile positions, and lists the neighbours that a
 * path search may step on. That list is kept from the first call on, so the types of the tiles
 * must be settled before a search begins.
 */
#include "MapGenerator/Tiles/MapTile.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Tiles/TileGrid.h"

ENGINE_TYPE(Generator::WeightedTileType);
ENGINE_TYPE(Generator::HeightMapTileType);
ENGINE_TYPE(Generator::TileType);
ENGINE_TYPE(Generator::TilingSetup);

namespace Generator
{

GriDirection ToGridDirection(const glm::ivec2& offset)
{
    using enum GriDirection;
    constexpr GriDirection directions[3][3] = {
        {UpperLeft, UpperCenter, UpperRight}, {CenterLeft, None, CenterRight}, {LowerLeft, LowerCenter, LowerRight}};
    // The rows run from the top down while y points up, hence 1 - y: the offset (1, 1) reads
    // directions[0][2], UpperRight.
    return std::abs(offset.x) > 1 || std::abs(offset.y) > 1 ? None : directions[1 - offset.y][1 + offset.x];
}

std::size_t TileCoords::Hash::operator()(const TileCoords& coords) const
{
    return static_cast<std::uint32_t>(Engine::WrapMultiply(coords.x, 397) ^ coords.y);
}

// The index counts row by row: at a width of 10, (3, 2) gets 23. Beside the grid it is not unique,
// as (10, 0) and (0, 1) both get 10.
TileCoords::TileCoords(int x, int y, TileGrid& grid) : x(x), y(y), m_Index(x + y * grid.Width()), m_Grid(&grid) {}

std::string TileCoords::Text() const
{
    return Engine::Format("[{0},{1}]", x, y);
}

const std::vector<IAstarNode*>& TileCoords::GetNeighbors()
{
    if (!m_Neighbours)
    {
        m_Neighbours.emplace();
        // A tile without a type counts as open here, though MapTile::IsWalkable denies it.
        for (MapTile* tile : m_Grid->GetVerticalNeighbours((*m_Grid)[*this], 1))
            if (!tile->Type || tile->Type->Walkable)
                m_Neighbours->push_back(&tile->Coordinates);
    }
    return *m_Neighbours;
}

}
