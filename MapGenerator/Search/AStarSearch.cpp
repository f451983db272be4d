/*
 * Spreads out from the start by rising cost until the goal leaves the queue. Each reached node
 * keeps its cost and predecessor in m_Visits, and the path and its cost are read back from there
 * until the next search.
 */
#include "MapGenerator/Search/AStarSearch.h"

#include "MapGenerator/Pipeline/Reports.h"

namespace Generator
{

AStarSearch::AStarSearch(const ICostCalculator& costCalculator, int maxItems)
    : m_Frontier(maxItems, -1.0f, std::numeric_limits<float>::max()), m_CostCalculator(costCalculator)
{
}

bool AStarSearch::Search(IAstarNode& start, IAstarNode& goal)
{
    m_Start = &start;
    m_Goal = &goal;
    m_Frontier.Clear();
    // Only the entries the last search touched are reset, so a short search stays cheap on a large
    // graph.
    for (const std::size_t index : m_Reached)
        m_Visits[index] = {};
    m_Reached.clear();

    // The start is its own predecessor, since a null CameFrom means not reached.
    Reach(start, start, 0.0f);
    while (m_Frontier.Count() > 0)
    {
        IAstarNode* node = m_Frontier.Dequeue();
        // Tested on leaving the queue, not on being reached: a goal first reached at cost 5 may
        // still be reached at 3.
        if (node == &goal)
            return true;
        // A copy, because Reach may resize m_Visits. A node queued twice finds its best cost here,
        // so its outdated entry improves nothing.
        const float costSoFar = VisitOf(node)->CostSoFar;
        for (IAstarNode* neighbour : node->GetNeighbors())
        {
            if (neighbour->WasUsed())
                continue;
            const float cost = costSoFar + m_CostCalculator.Cost(*node, *neighbour);
            // Strictly cheaper, so the first of equal routes stays and steps of cost 0 cannot
            // loop.
            if (const Visit* known = VisitOf(neighbour); !known || cost < known->CostSoFar)
                Reach(*neighbour, *node, cost);
        }
    }
    return false;
}

float AStarSearch::GetPathCost() const
{
    const Visit* visit = VisitOf(m_Goal);
    return visit ? visit->CostSoFar : std::numeric_limits<float>::max();
}

std::vector<IAstarNode*> AStarSearch::FindPath() const
{
    if (!VisitOf(m_Goal))
    {
        Log().Info("cameFrom does not contain current.");
        return {};
    }
    std::vector<IAstarNode*> path{m_Goal};
    while (path.back() != m_Start)
        path.push_back(VisitOf(path.back())->CameFrom);
    std::ranges::reverse(path);
    return path;
}

const AStarSearch::Visit* AStarSearch::VisitOf(const IAstarNode* node) const
{
    if (!node)
        return nullptr;
    const auto index = static_cast<std::size_t>(node->Index());
    return index < m_Visits.size() && m_Visits[index].CameFrom ? &m_Visits[index] : nullptr;
}

void AStarSearch::Reach(IAstarNode& node, IAstarNode& from, float cost)
{
    if (node.Index() < 0)
        throw std::out_of_range("A node of the search has a negative index");
    const auto index = static_cast<std::size_t>(node.Index());
    if (index >= m_Visits.size())
        m_Visits.resize(index + 1);
    m_Visits[index] = {&from, cost};
    m_Reached.push_back(index);
    m_Frontier.Enqueue(&node, cost);
}

}
