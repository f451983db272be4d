#pragma once

#include <span>

#include "Game/Battle/Grid/CellList.h"

namespace Vardun
{

/// From the destination back to the first step, without the cell where it begins.
using CellPath = std::vector<Cell*>;

/// Which cells lead where, and what each step costs. Filled anew for every search; its memory stays.
///     graph.Reset(cells.Count());
///     for each cell: graph.AddNode(*cell), then graph.AddEdge(*successor, successor->MovementCost) for each neighbour
/// The order of the edges decides between ways that cost the same.
class CellGraph
{
public:
    struct Edge
    {
        Cell* To;
        int Cost;
    };

    void Reset(int cells);
    /// The edges added from now on leave this cell.
    void AddNode(const Cell& cell);
    void AddEdge(Cell& to, int cost);
    /// None for a cell that is no node.
    std::span<const Edge> Successors(const Cell& cell) const;
    int CellCount() const { return static_cast<int>(m_Nodes.size()); }

private:
    struct Node
    {
        int First = 0;
        int Count = 0;
    };
    std::vector<Node> m_Nodes; // by cell
    std::vector<Edge> m_Edges;
    int m_Last = -1;
};

/// The cheapest ways from one cell to all that can be reached. Keep one and search into it again: its memory stays.
class CellPaths
{
public:
    /// In the order in which they were first reached; the origin comes first.
    std::span<Cell* const> Destinations() const { return m_Reached; }
    bool Contains(const Cell& destination) const { return Cost(destination) >= 0; }
    /// Of the whole way; 0 to the origin, -1 where no way leads.
    int Cost(const Cell& destination) const;
    /// Empty to the origin, and where no way leads.
    CellPath To(const Cell& destination) const;
    /// Whoever wants to go to the one cell goes to the other: a large unit then stands on both. Where no way leads to
    /// the other, none leads to the first any more.
    void Redirect(const Cell& destination, const Cell& other);
    void Clear();

private:
    friend class DijkstraPathfinding;

    struct Way
    {
        int Cost = -1;
        Cell* From = nullptr;
        Cell* Instead = nullptr;
    };
    std::vector<Way> m_Ways; // by cell
    std::vector<Cell*> m_Reached;
    const Cell* m_Origin = nullptr;
};

}
