/*
 * Stores the graph for a search and reads back the ways it found. A search calls Begin, then Step,
 * which links a cell to the one before it; To follows these links back from the destination.
 */
#include "Game/Battle/Grid/CellPaths.h"

namespace Vardun
{

void CellGraph::Reset(int cells)
{
    m_Nodes.assign(static_cast<std::size_t>(cells), {});
    m_Edges.clear();
}

void CellGraph::AddNode(const Cell& cell)
{
    // Edges of a node lie in one run, so add them all before the next AddNode.
    m_Last = &m_Nodes[static_cast<std::size_t>(cell.Index())];
    m_Last->First = m_Edges.size();
}

const CellPaths::Way& CellPaths::End(const Cell& destination) const
{
    static const Way none;
    if (Place(destination) >= m_Ways.size())
        return none;
    const Way& way = m_Ways[Place(destination)];
    // Only one redirection is followed, not a chain.
    return way.Instead ? m_Ways[Place(*way.Instead)] : way;
}

CellPath CellPaths::To(Cell& destination) const
{
    CellPath path;
    const Way* way = &End(destination);
    if (!way->From)
        return path;
    Cell* instead = m_Ways[Place(destination)].Instead;
    path.push_back(instead ? instead : &destination);
    // Stops before the origin, which has no From: for A to B to C the path is C, B.
    for (; m_Ways[Place(*way->From)].From; way = &m_Ways[Place(*way->From)])
        path.push_back(way->From);
    return path;
}

void CellPaths::Clear()
{
    m_Ways.clear();
    m_Reached.clear();
}

void CellPaths::Begin(int cells, Cell& origin)
{
    m_Ways.assign(static_cast<std::size_t>(cells), {});
    m_Reached.assign(1, &origin);
    m_Ways[Place(origin)].Cost = 0;
}

}
