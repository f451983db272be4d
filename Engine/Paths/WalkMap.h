#pragma once

#include <optional>
#include <vector>

#include "Engine/Objects/Component.h"
#include "Engine/Tiles/CellBox.h"

namespace Engine
{

class TileLayer;

/// Where one can walk on the grid beside it: on a cell that has a tile, none on a solid layer, and whose centre lies in
/// no collider of the layer "Solid". It follows tiles that change and colliders that come and go, so a gate opens by
/// itself; solid things are taken not to move.
class WalkMap : public Component
{
public:
    const CellBox& Bounds();
    bool IsWalkable(const glm::ivec2& cell);
    /// Also for points that are far outside, or no numbers.
    bool IsWalkableAt(const glm::vec2& point);
    /// None when no cell is walkable.
    std::optional<glm::ivec2> NearestWalkable(const glm::vec2& point);

    /// For searches: 0 where one can walk, in the order of the bounds. Holds until something changes.
    const std::vector<std::uint8_t>& Obstacles();

private:
    enum Obstacle : std::uint8_t
    {
        ByTiles = 1,
        ByCollider = 2
    };

    void Update();
    void ReadTiles(const glm::ivec2& cell);
    void ReadColliders();

    CellBox m_Bounds;
    std::vector<Ref<TileLayer>> m_Layers;
    std::vector<std::uint8_t> m_Obstacles;
    std::optional<unsigned> m_CollidersVersion;

    BOOST_DESCRIBE_CLASS(WalkMap, (Component), (), (), ())
};

}
