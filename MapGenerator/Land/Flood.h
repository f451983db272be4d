#pragma once

#include <functional>
#include <queue>

#include "MapGenerator/Flow/MapFlow.h"
#include "MapGenerator/Pipeline/Array2D.h"

namespace Generator
{

/// Spreads over a grid from some cells, cheapest first, to sides and corners but never across a closed corner.
class Flood
{
public:
    static constexpr float Never = std::numeric_limits<float>::infinity();
    /// What it costs to walk the length of a tile into a cell; `Never` closes it.
    using Price = std::function<float(const Cell& cell)>;
    /// Told of each cell when its cost is final; the flood goes on from it only if it says so.
    using Visit = std::function<bool(const Cell& cell, int source)>;

    explicit Flood(const Cell& size) : m_Steps(size.x, size.y) {}

    /// `source` is handed on to the cells that are reached from it.
    void Start(const Cell& cell, float cost = 0.0f, int source = 0);
    Flood& Run(const Price& price, const Visit& visit = {});

    /// `Never` where it has not come.
    float CostAt(const Cell& cell) const { return m_Steps[cell].Cost; }
    int SourceAt(const Cell& cell) const { return m_Steps[cell].Source; }
    /// From a start to the cell, each step to a side; empty where it has not come.
    std::vector<Cell> WayTo(Cell cell) const;

private:
    struct Step
    {
        float Cost = Never;
        float Price = -1.0f; // not asked yet
        int Source = 0;
        Cell From{0};
    };
    struct Entry
    {
        float Cost;
        int Number; // of equal costs the earlier leaves first
        Cell At;

        bool operator<(const Entry& other) const
        {
            return Cost != other.Cost ? Cost > other.Cost : Number > other.Number;
        }
    };

    void Reach(const Cell& cell, const Cell& from, float cost, int source);
    float PriceOf(int x, int y, const Price& price);

    Array2D<Step> m_Steps;
    std::priority_queue<Entry> m_Open;
    int m_Entries = 0;
};

/// In a straight line.
float Distance(const Cell& a, const Cell& b);

/// The one with the highest score, of equals the first; none when all score `-Flood::Never`.
template <class Cells, class Score>
std::optional<Cell> BestOf(const Cells& cells, Score score)
{
    std::optional<Cell> best;
    float highest = -Flood::Never;
    for (const Cell cell : cells)
        if (const float value = score(cell); value > highest)
        {
            highest = value;
            best = cell;
        }
    return best;
}

}
