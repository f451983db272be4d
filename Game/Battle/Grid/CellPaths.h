#pragma once

#include <span>

#include "Game/Battle/Grid/CellList.h"

namespace Vardun
{

/// From the destination back to the first step, without the cell where it begins.
using CellPath = std::vector<Cell*>;

/// Which cells lead where, and what each step costs. Filled anew for every search; its memory stays.
///     graph.Reset(cells.Count());
///     for each cell: graph.AddNode(*cell), then graph.AddEdge(*neighbour, neighbour->MovementCost) for each neighbour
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
    void AddEdge(Cell& to, int cost)
    {
        m_Edges.push_back({&to, cost});
        m_Last->Count++;
    }
    int CellCount() const { return static_cast<int>(m_Nodes.size()); }
    /// None for a cell that is no node.
    std::span<const Edge> Successors(const Cell& cell) const
    {
        const Node& node = m_Nodes[static_cast<std::size_t>(cell.Index())];
        return {m_Edges.data() + node.First, node.Count};
    }

private:
    struct Node
    {
        std::size_t First = 0;
        std::size_t Count = 0;
    };
    std::vector<Node> m_Nodes; // by cell
    std::vector<Edge> m_Edges;
    Node* m_Last = nullptr;
};

/// The ways from one cell to others. Keep one and search into it again: its memory stays.
class CellPaths
{
public:
    /// In the order in which they were first reached; the origin comes first.
    std::span<Cell* const> Destinations() const { return m_Reached; }
    bool Contains(const Cell& destination) const { return Cost(destination) >= 0; }
    /// Of the whole way; 0 to the origin, -1 where no way leads.
    int Cost(const Cell& destination) const { return End(destination).Cost; }
    /// Empty to the origin, and where no way leads.
    CellPath To(Cell& destination) const;
    /// Whoever wants to go to the one cell goes to the other: a large unit then stands on both. Where no way leads to
    /// the other, none leads to the first any more.
    void Redirect(const Cell& destination, Cell& other) { m_Ways[Place(destination)].Instead = &other; }
    void Clear();

    // For searches.
    void Begin(int cells, Cell& origin);
    bool IsReached(const Cell& cell) const { return m_Ways[Place(cell)].Cost >= 0; }
    /// False when the way known so far is as good.
    bool Step(Cell& from, Cell& to, int cost)
    {
        const int whole = m_Ways[Place(from)].Cost + cost;
        Way& way = m_Ways[Place(to)];
        if (way.Cost >= 0 && whole >= way.Cost)
            return false;
        if (way.Cost < 0)
            m_Reached.push_back(&to);
        way.Cost = whole;
        way.From = &from;
        return true;
    }

private:
    struct Way
    {
        int Cost = -1;
        Cell* From = nullptr;
        Cell* Instead = nullptr;
    };

    static std::size_t Place(const Cell& cell) { return static_cast<std::size_t>(cell.Index()); }
    /// Where the way to a destination really ends.
    const Way& End(const Cell& destination) const;

    std::vector<Way> m_Ways; // by cell
    std::vector<Cell*> m_Reached;
};

}
