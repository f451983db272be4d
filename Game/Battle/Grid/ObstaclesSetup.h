#pragma once

#include <glm/vec3.hpp>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Component.h"
#include "Game/Battle/Grid/CellRange.h"

namespace Engine
{
class Image;
class Sprite;
}

namespace Vardun
{

/// A placed obstacle, as the player sees it.
class ObstaclePrefab : public Engine::Component
{
public:
    Engine::Ref<Engine::Image> Image;

private:
    BOOST_DESCRIBE_CLASS(ObstaclePrefab, (Engine::Component), (Image), (), ())
};

/// A kind of obstacle: where it may lie and what it covers.
class Obstacle : public Engine::Asset
{
public:
    CellRange GenerationRange;
    /// It covers the rectangle `Size` around its origin; else the origin and the coordinates below.
    bool IsSizeRange = false;
    CellRange Size;
    std::vector<glm::ivec3> ConcreteOcupiedCoordinates; // ways in hexagons from the origin
    Engine::Ref<ObstaclePrefab> Prefab;

    /// What it takes of the number of obstacles that a battlefield may have. Less than it covers when it is broad both
    /// ways.
    int CellSize() const;
    /// What lies beyond the grid is left out.
    std::vector<Cell*> GetOccupiedCells(const CellList& cells, Cell& origin) const;

private:
    BOOST_DESCRIBE_CLASS(Obstacle, (Engine::Asset),
                         (GenerationRange, IsSizeRange, Size, ConcreteOcupiedCoordinates, Prefab), (), ())
};

struct ObstacleWithGraphic
{
    bool NonBlocking = false; // only drawn
    const Vardun::Obstacle* Obstacle = nullptr;
    const Engine::Sprite* Graphic = nullptr;
    float Scale = 1.0f;    // of the picture's natural size
    glm::vec2 Pivot{0.5f}; // the point of the picture that lies on the middle of the cell
};

BOOST_DESCRIBE_STRUCT(ObstacleWithGraphic, (), (NonBlocking, Obstacle, Graphic, Scale, Pivot))

/// The obstacles of a battlefield.
class ObstaclesSetup : public Engine::Asset
{
public:
    int NumberOfObstacles = 0; // in cells
    bool UniqueObstacles = false;
    std::vector<ObstacleWithGraphic> Obstacles;

private:
    BOOST_DESCRIBE_CLASS(ObstaclesSetup, (Engine::Asset), (NumberOfObstacles, UniqueObstacles, Obstacles), (), ())
};

}
