/*
 * Keeps a byte for each cell of the grid, with one bit for tiles and one for colliders, and 0
 * where one can walk. The public methods go through Update, which reads the grid and its layers at
 * the first call and the colliders whenever their version has changed. Changed tiles come in
 * through the layers' OnChanged. Each reader replaces its own bit and keeps the other's.
 */
#include "Engine/Paths/WalkMap.h"

#include <glm/geometric.hpp>

#include "Engine/Objects/Layers.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Physics2D/Collider.h"
#include "Engine/Tiles/TileCells.h"
#include "Engine/Tiles/TileLayer.h"
#include "Engine/Types/Describe.h"

namespace Engine
{

const CellBox& WalkMap::Bounds()
{
    Update();
    return m_Bounds;
}

const std::vector<std::uint8_t>& WalkMap::Obstacles()
{
    Update();
    return m_Obstacles;
}

bool WalkMap::IsWalkable(const glm::ivec2& cell)
{
    // Bounds brings the map up to date, so it must be asked before m_Obstacles is read.
    return Bounds().Holds(cell) && m_Obstacles[m_Bounds.IndexOf(cell)] == 0;
}

bool WalkMap::IsWalkableAt(const glm::vec2& point)
{
    // The bounds come first, because a point that is huge or no number can't be turned into a
    // cell.
    return Bounds().HoldsPoint(point) && IsWalkable(CellAt(point));
}

std::optional<glm::ivec2> WalkMap::NearestWalkable(const glm::vec2& point)
{
    std::optional<glm::ivec2> nearest;
    float least = std::numeric_limits<float>::max();
    // Of cells equally near, the first in the order of the bounds wins.
    for (const glm::ivec2 cell : Bounds())
        if (const float distance = glm::distance(CentreOf(cell), point); distance < least && IsWalkable(cell))
        {
            least = distance;
            nearest = cell;
        }
    return nearest;
}

void WalkMap::Update()
{
    if (m_CollidersVersion == Collider::Version())
        return;
    // Before the first call there is no version, which also means that the layers haven't been
    // read.
    if (!m_CollidersVersion)
    {
        const TileCells& grid = *Owner().Get<TileCells>();
        m_Bounds = grid.Bounds();
        m_Obstacles.resize(m_Bounds.Count());
        for (TileLayer* layer : grid.LandLayers())
        {
            m_Layers.emplace_back(layer);
            layer->OnChanged.Add(this, &WalkMap::ReadTiles);
        }
        for (const glm::ivec2 cell : m_Bounds)
            ReadTiles(cell);
    }
    m_CollidersVersion = Collider::Version();
    ReadColliders();
}

void WalkMap::ReadTiles(const glm::ivec2& cell)
{
    if (!m_Bounds.Holds(cell))
        return;
    bool hasFloor = false;
    bool isSolid = false;
    for (const Ref<TileLayer>& layer : m_Layers)
        if (layer->Get(cell))
            (layer->IsSolid() ? isSolid : hasFloor) = true;
    std::uint8_t& obstacles = m_Obstacles[m_Bounds.IndexOf(cell)];
    // A gate's collider on good floor leaves 2, so the cell stays blocked until ReadColliders
    // clears that bit.
    obstacles = (obstacles & ByCollider) | (hasFloor && !isSolid ? 0 : ByTiles);
}

void WalkMap::ReadColliders()
{
    for (std::uint8_t& obstacles : m_Obstacles)
        obstacles &= ByTiles;
    const int solid = Layers::Named("Solid");
    for (Collider* collider : Collider::All())
    {
        if (collider->Owner().Layer != solid || collider->Owner().GetScene() != Owner().GetScene())
            continue;
        const Area& reach = collider->Reach();
        for (const glm::ivec2 cell : CellBox::Covering(reach.Low, reach.High).CutTo(m_Bounds))
            if (collider->Holds(CentreOf(cell)))
                m_Obstacles[m_Bounds.IndexOf(cell)] |= ByCollider;
    }
}

}

ENGINE_TYPE(Engine::WalkMap);
// Update uses the TileCells of its object without a check, so the two must come together.
ENGINE_FACT(Engine::WalkMap, (Engine::Needs{{&Engine::TypeOf<Engine::TileCells>()}}));
