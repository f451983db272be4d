#pragma once

#include "Game/Battle/Grid/CellPaths.h"

namespace Vardun
{

/// Finds ways over a graph of cells. A searcher keeps its memory from search to search and nothing else.
class IPathfinding
{
public:
    virtual ~IPathfinding() = default;
    /// Empty when no way leads there, and when one is there already.
    virtual CellPath FindPath(const CellGraph& edges, const Cell& origin, const Cell& destination) = 0;
};

/// The cheapest ways: to one cell or to all.
class DijkstraPathfinding final : public IPathfinding
{
public:
    CellPath FindPath(const CellGraph& edges, const Cell& origin, const Cell& destination) override;
    void FindAllPaths(const CellGraph& edges, Cell& origin, CellPaths& paths);
};

/// The cheapest way to one cell, looking towards it first.
class AStarPathfinding final : public IPathfinding
{
public:
    CellPath FindPath(const CellGraph& edges, const Cell& origin, const Cell& destination) override;
};

}
