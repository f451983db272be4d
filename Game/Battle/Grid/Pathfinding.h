#pragma once

#include "Game/Battle/Grid/CellPaths.h"
#include "Game/Battle/Grid/PriorityQueue.h"

namespace Vardun
{

/// Finds ways over a graph of cells. Keep it: it has memory for the next search, and nothing else.
class IPathfinding
{
public:
    virtual ~IPathfinding() = default;
    /// Empty when no way leads there, and to where one is already.
    virtual CellPath FindPath(const CellGraph& edges, Cell& origin, Cell& destination) = 0;

protected:
    CellPaths m_Paths;
    HeapPriorityQueue<Cell*> m_Queue;
};

/// The fewest steps, whatever they cost.
class BreadthFirstSearch final : public IPathfinding
{
public:
    CellPath FindPath(const CellGraph& edges, Cell& origin, Cell& destination) override;
};

/// The cheapest ways, to one cell or to all.
class DijkstraPathfinding final : public IPathfinding
{
public:
    CellPath FindPath(const CellGraph& edges, Cell& origin, Cell& destination) override;
    void FindAllPaths(const CellGraph& edges, Cell& origin, CellPaths& paths);
};

/// Always the step that comes nearest: quick, but the way may be a poor one.
class GreedyBestFirstSearch final : public IPathfinding
{
public:
    CellPath FindPath(const CellGraph& edges, Cell& origin, Cell& destination) override;
};

/// The cheapest way to one cell, found by looking towards it first.
class AStarPathfinding final : public IPathfinding
{
public:
    CellPath FindPath(const CellGraph& edges, Cell& origin, Cell& destination) override;
};

}
