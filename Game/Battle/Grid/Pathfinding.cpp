/*
 * Searches a graph of cells in four ways that differ in which cell they go on from next. Each
 * FindPath begins m_Paths afresh, follows the edges of reached cells and reads the way off with
 * To. Dijkstra and A* share FollowCheapest and differ only in the estimate; the other two keep the
 * first way they find to a cell.
 */
#include "Game/Battle/Grid/Pathfinding.h"

namespace Vardun
{

namespace
{

/// Follows the cheapest ways until the destination comes up, or all of them.
template <class Estimate>
void FollowCheapest(const CellGraph& edges, Cell& origin, const Cell* destination, CellPaths& paths,
                    HeapPriorityQueue<Cell*>& queue, Estimate estimate)
{
    paths.Begin(edges.CellCount(), origin);
    // A search that stops at its destination leaves entries behind, which must not get into the
    // next one.
    queue.Clear();
    queue.Enqueue(&origin, 0);
    while (queue.Count() > 0)
    {
        Cell* current = queue.Dequeue();
        // Stops when the destination leaves the queue, not when it is first reached, as a cheaper
        // way may still turn up: 5 directly, but 1 + 2 through another cell. With no destination
        // the queue runs empty.
        if (current == destination)
            return;
        // The queue can't change a priority, so a cell reached more cheaply goes in again and its
        // older entry stays.
        for (const CellGraph::Edge& edge : edges.Successors(*current))
            if (paths.Step(*current, *edge.To, edge.Cost))
                queue.Enqueue(edge.To, paths.Cost(*edge.To) + estimate(*edge.To));
    }
}

int Nothing(const Cell&)
{
    return 0;
}

}

CellPath BreadthFirstSearch::FindPath(const CellGraph& edges, Cell& origin, Cell& destination)
{
    m_Paths.Begin(edges.CellCount(), origin);
    // Those reached are the queue; it grows while it is walked.
    for (std::size_t next = 0; next < m_Paths.Destinations().size() && !m_Paths.IsReached(destination); next++)
    {
        Cell* current = m_Paths.Destinations()[next];
        for (const CellGraph::Edge& edge : edges.Successors(*current))
            if (!m_Paths.IsReached(*edge.To))
                m_Paths.Step(*current, *edge.To, 1);
    }
    return m_Paths.To(destination);
}

CellPath DijkstraPathfinding::FindPath(const CellGraph& edges, Cell& origin, Cell& destination)
{
    FollowCheapest(edges, origin, &destination, m_Paths, m_Queue, Nothing);
    return m_Paths.To(destination);
}

void DijkstraPathfinding::FindAllPaths(const CellGraph& edges, Cell& origin, CellPaths& paths)
{
    // Fills the caller's paths and leaves m_Paths alone; only the queue is shared with FindPath.
    FollowCheapest(edges, origin, nullptr, paths, m_Queue, Nothing);
}

CellPath GreedyBestFirstSearch::FindPath(const CellGraph& edges, Cell& origin, Cell& destination)
{
    m_Paths.Begin(edges.CellCount(), origin);
    m_Queue.Clear();
    m_Queue.Enqueue(&origin, 0);
    while (m_Queue.Count() > 0 && !m_Paths.IsReached(destination))
    {
        Cell* current = m_Queue.Dequeue();
        for (const CellGraph::Edge& edge : edges.Successors(*current))
            if (!m_Paths.IsReached(*edge.To))
            {
                m_Paths.Step(*current, *edge.To, edge.Cost);
                m_Queue.Enqueue(edge.To, destination.GetDistance(edge.To));
            }
    }
    return m_Paths.To(destination);
}

CellPath AStarPathfinding::FindPath(const CellGraph& edges, Cell& origin, Cell& destination)
{
    // The way is sure to be the cheapest only while the distance is never more than the real cost
    // left.
    FollowCheapest(edges, origin, &destination, m_Paths, m_Queue,
                   [&destination](const Cell& cell) { return destination.GetDistance(&cell); });
    return m_Paths.To(destination);
}

}
