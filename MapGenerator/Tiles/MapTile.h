#pragma once

#include <optional>
#include <string>

#include "MapGenerator/Search/IAstarNode.h"
#include "MapGenerator/Tiles/TileType.h"

namespace Generator
{

class TileGrid;

/// The neighbours of a tile, seen from it; y points up.
enum class GriDirection
{
    None,
    UpperLeft,
    UpperCenter,
    UpperRight,
    CenterLeft,
    CenterRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};

/// `None` for an offset that leads to no neighbour.
GriDirection ToGridDirection(const glm::ivec2& offset);

/// A position on a grid, or beside it. Two are equal when x and y are.
class TileCoords final : public IAstarNode
{
public:
    struct Hash
    {
        std::size_t operator()(const TileCoords& coords) const;
    };

    TileCoords() = default;
    TileCoords(int x, int y, TileGrid& grid);

    int x = 0;
    int y = 0;

    glm::ivec2 AsVector() const { return {x, y}; }
    /// The offset to the other one.
    glm::ivec2 GetDirection(const TileCoords& other) const { return {other.x - x, other.y - y}; }
    /// The squared distance, which is no order.
    int CompareTo(const TileCoords& other) const
    {
        return (other.x - x) * (other.x - x) + (other.y - y) * (other.y - y);
    }
    /// "[3,12]"
    std::string Text() const;
    bool operator==(const TileCoords& other) const { return x == other.x && y == other.y; }

    /// Left, below, above and right, as far as they could be walked on at the first call.
    const std::vector<IAstarNode*>& GetNeighbors() override;
    int Index() const override { return m_Index; }

private:
    int m_Index = 0;
    std::optional<std::vector<IAstarNode*>> m_Neighbours;
    TileGrid* m_Grid = nullptr;
};

struct MapTile
{
    static constexpr int NoLocation = -1;
    static constexpr int Surroundings = 0;

    TileCoords Coordinates;
    const TileType* Type = nullptr;
    int Location = NoLocation; // above 0: the id of its region
    bool Path = false;
    bool Border = false; // where two connected locations meet
    bool IsPointOfInterest = false;
    float NeighbourPwrDistance = 0.0f; // squared, from the middle of the last `GetNeigbours` that gave it

    bool IsWalkable() const { return Type && Type->Walkable; }
    bool operator==(const MapTile& other) const { return Coordinates == other.Coordinates; }
};

/// Tiles of one grid, which keeps them.
using TileList = std::vector<MapTile*>;

}
