/*
 * Finds the cheapest ways from one or many cells over a grid. `Start` queues the first cells,
 * `Run` settles the queue from the cheapest up, and `WayTo` follows the stored predecessors back.
 */
#include "MapGenerator/Land/Flood.h"

namespace Generator
{

void Flood::Start(const Cell& cell, float cost, int source)
{
    Reach(cell, cell, cost, source);
}

Flood& Flood::Run(const Price& price, const Visit& visit)
{
    while (!m_Open.empty())
    {
        const auto [cost, number, at] = m_Open.top();
        m_Open.pop();
        const int source = m_Steps[at].Source;
        // A cell that was reached again more cheaply leaves its old entry in the queue; this skips
        // it, so the visitor does not hear of the cell twice.
        if (cost > m_Steps[at].Cost || (visit && !visit(at, source)))
            continue;
        for (const Cell& way : Engine::SidesAndCorners)
        {
            const float step = PriceOf(at.x + way.x, at.y + way.y, price);
            if (step == Never)
                continue;
            const bool isCorner = way.x != 0 && way.y != 0;
            if (!isCorner)
                Reach(at + way, at, cost + step, source);
            else if (PriceOf(at.x + way.x, at.y, price) != Never && PriceOf(at.x, at.y + way.y, price) != Never)
                Reach(at + way, at, cost + step * 1.4142135f, source);
        }
    }
    return *this;
}

std::vector<Cell> Flood::WayTo(Cell cell) const
{
    if (CostAt(cell) == Never)
        return {};
    std::vector<Cell> way{cell};
    for (Cell from = m_Steps[cell].From; from != cell; from = m_Steps[cell].From)
    {
        // A corner step is split in two: from (2, 2) to (3, 3) it goes by way of (2, 3), which
        // `Run` has found open.
        if (from.x != cell.x && from.y != cell.y)
            way.emplace_back(from.x, cell.y);
        way.push_back(cell = from);
    }
    std::ranges::reverse(way);
    return way;
}

void Flood::Reach(const Cell& cell, const Cell& from, float cost, int source)
{
    Step& step = m_Steps[cell];
    if (cost >= step.Cost)
        return;
    step = {cost, step.Price, source, from};
    m_Open.push({cost, m_Entries++, cell});
}

float Flood::PriceOf(int x, int y, const Price& price)
{
    if (!m_Steps.Contains(x, y))
        return Never;
    float& known = m_Steps(x, y).Price;
    // Asked once for each cell and kept, even for a later `Run`; a negative price would count as
    // not asked.
    if (known < 0.0f)
        known = price({x, y});
    return known;
}

float Distance(const Cell& a, const Cell& b)
{
    return std::sqrt(static_cast<float>((a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y)));
}

}
