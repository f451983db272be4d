/*
 * Finds a way over the cells of a WalkMap with A* and straightens it. Find takes the map's bounds
 * and obstacles, Search spreads from the start cell and returns the cell where the way ends,
 * CornersTo follows the nodes back from there, and Find drops the corners that a clear line can
 * skip. The node array is kept between calls; a search number in each node tells which entries
 * belong to the current one, so nothing has to be wiped.
 */
#include "Engine/Paths/PathSearch.h"

#include <glm/geometric.hpp>

#include "Engine/Paths/WalkMap.h"

namespace Engine
{

namespace
{

// Whole numbers, so that equal ways are equal.
constexpr int StraightCost = 1000;
constexpr int DiagonalCost = 1414;

// The cost on an empty grid, thus never more than the real one. For 5 across and 2 up: 5 * 1000 +
// 2 * 414 = 5828, the same as three straight and two diagonal steps.
int CostOver(int across, int up)
{
    across = std::abs(across);
    up = std::abs(up);
    return StraightCost * std::max(across, up) + (DiagonalCost - StraightCost) * std::min(across, up);
}

void AddStretch(Path& path, const glm::vec2& to)
{
    // A copy, as the points added below may move the vector's memory.
    const glm::vec2 from = path.Points.back();
    const float length = glm::distance(from, to);
    // A length of 1.2 makes 3 steps of 0.4. A length of 0 makes none, so the point isn't added
    // twice.
    const int steps = static_cast<int>(std::ceil(length / Path::LongestStep));
    for (int step = 1; step < steps; step++)
        path.Points.push_back(glm::mix(from, to, static_cast<float>(step) / static_cast<float>(steps)));
    if (steps > 0)
        path.Points.push_back(to);
    path.Length += length;
}

}

std::optional<Path> PathSearch::Find(WalkMap& map, const glm::vec2& from, const glm::vec2& to)
{
    m_Bounds = map.Bounds();
    m_Obstacles = map.Obstacles().data();
    // The sum is no number when either part is none, and such a goal has no cell.
    if (!m_Bounds.HoldsPoint(from) || std::isnan(to.x + to.y))
        return {};
    const glm::ivec2 goal = CellAt(glm::clamp(to, CentreOf(m_Bounds.Low), CentreOf(m_Bounds.High - 1)));
    const std::vector<glm::vec2> corners = CornersTo(Search(CellAt(from), goal));

    Path path{{from}};
    // A corner is kept only when the line from the last kept point to the corner after it is
    // blocked; the last is always kept.
    for (std::size_t i = 0; i < corners.size(); i++)
        if (i + 1 == corners.size() || !IsClear(path.Points.back(), corners[i + 1]))
            AddStretch(path, corners[i]);
    return path;
}

// Cells outside the map count as blocked, so callers may ask about any neighbour.
bool PathSearch::IsFree(int x, int y) const
{
    return m_Bounds.Holds({x, y}) && m_Obstacles[m_Bounds.IndexOf({x, y})] == 0;
}

int PathSearch::Search(const glm::ivec2& start, const glm::ivec2& goal)
{
    m_Nodes.resize(m_Bounds.Count());
    m_Open.clear();
    m_Search++;
    Reach(start.x, start.y, -1, 0, goal);

    // Of the cells beside a blocked goal, the one with the shortest way comes first.
    const int nearestPossible = IsFree(goal.x, goal.y) ? 0 : 1;
    int best = m_Open.front().Index;
    std::pair<int, int> bestRank{std::numeric_limits<int>::max(), 0};
    while (!m_Open.empty() && bestRank.first > nearestPossible)
    {
        std::pop_heap(m_Open.begin(), m_Open.end());
        const int index = m_Open.back().Index;
        m_Open.pop_back();
        Node& node = m_Nodes[static_cast<std::size_t>(index)];
        // A cell reached again at a lower cost is in the heap more than once; only its first,
        // cheapest entry counts.
        if (std::exchange(node.IsDone, true))
            continue;

        const glm::ivec2 cell = m_Bounds.CellOf(static_cast<std::size_t>(index));
        const int across = goal.x - cell.x;
        const int up = goal.y - cell.y;
        // Ranked by squared distance to the goal, then by cost. If the goal is cut off, the heap
        // runs empty and the best cell so far is the end.
        if (const std::pair rank(across * across + up * up, node.Cost); rank < bestRank && IsFree(cell.x, cell.y))
        {
            bestRank = rank;
            best = index;
        }
        for (const glm::ivec2& way : SidesAndCorners)
        {
            const int x = cell.x + way.x;
            const int y = cell.y + way.y;
            const bool isDiagonal = way.x != 0 && way.y != 0;
            if (IsFree(x, y) && (!isDiagonal || (IsFree(x, cell.y) && IsFree(cell.x, y))))
                Reach(x, y, index, node.Cost + (isDiagonal ? DiagonalCost : StraightCost), goal);
        }
    }
    return best;
}

void PathSearch::Reach(int x, int y, int before, int cost, const glm::ivec2& goal)
{
    const std::size_t index = m_Bounds.IndexOf({x, y});
    Node& node = m_Nodes[index];
    if (node.Search == m_Search && node.Cost <= cost)
        return;
    // This also clears IsDone, which may be left from an earlier search.
    node = {cost, before, m_Search};
    const int left = CostOver(goal.x - x, goal.y - y);
    m_Open.push_back({cost + left, left, static_cast<int>(index)});
    std::push_heap(m_Open.begin(), m_Open.end());
}

/// The centres of the cells of the way, from its beginning.
std::vector<glm::vec2> PathSearch::CornersTo(int end) const
{
    std::vector<glm::vec2> corners;
    for (int index = end; index >= 0; index = m_Nodes[static_cast<std::size_t>(index)].Before)
        corners.push_back(CentreOf(m_Bounds.CellOf(static_cast<std::size_t>(index))));
    std::ranges::reverse(corners);
    return corners;
}

/// Column by column: which cells does the line touch when it is as wide as the clearance asks?
bool PathSearch::IsClear(const glm::vec2& from, const glm::vec2& to) const
{
    const auto [left, right] = from.x <= to.x ? std::pair(from, to) : std::pair(to, from);
    const float width = right.x - left.x;
    // Held between the ends of the line, since the columns looked at reach beyond them by the
    // clearance. An upright line has no slope, so the two calls below get its two ends instead.
    const auto heightAt = [&](float x, float upright) {
        return width > 0.0f ? left.y + (right.y - left.y) * (std::clamp(x, left.x, right.x) - left.x) / width : upright;
    };
    const auto cellOf = [](float place) { return static_cast<int>(std::floor(place)); };

    for (int x = cellOf(left.x - Clearance); x <= cellOf(right.x + Clearance); x++)
    {
        const float enters = heightAt(static_cast<float>(x) - Clearance, left.y);
        const float leaves = heightAt(static_cast<float>(x + 1) + Clearance, right.y);
        const int highest = cellOf(std::max(enters, leaves) + Clearance);
        for (int y = cellOf(std::min(enters, leaves) - Clearance); y <= highest; y++)
            if (!IsFree(x, y))
                return false;
    }
    return true;
}

}
