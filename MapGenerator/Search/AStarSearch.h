#pragma once

#include <functional>

#include "MapGenerator/Search/BinaryHeap.h"
#include "MapGenerator/Search/IAstarNode.h"

namespace Generator
{

/// Finds the cheapest route between two nodes. It estimates nothing: nodes are taken by their cost from the start.
class AStarSearch
{
public:
    /// The calculator must outlive it. For `maxItems` see `RoomFor`.
    AStarSearch(const ICostCalculator& costCalculator, int maxItems);

    /// What a search over these nodes may have to queue: a node is entered again whenever its cost improves.
    template <class Nodes>
    static int RoomFor(const Nodes& nodes)
    {
        std::size_t links = 0;
        for (const auto& node : nodes)
            links += node->GetNeighbors().size();
        return 1 + static_cast<int>(links);
    }

    bool Search(IAstarNode& start, IAstarNode& goal);

    /// Of the last search; the largest float when it failed.
    float GetPathCost() const;
    /// From start to goal, both included; empty when the last search failed.
    std::vector<IAstarNode*> FindPath() const;
    /// Also empty when a node after the start is refused.
    template <class T>
    std::vector<T*> FindPath(const std::function<bool(const T&)>& isRefused = {}) const
    {
        std::vector<T*> path;
        for (IAstarNode* node : FindPath())
        {
            T& step = dynamic_cast<T&>(*node);
            if (!path.empty() && isRefused && isRefused(step))
                return {};
            path.push_back(&step);
        }
        return path;
    }

private:
    struct Visit
    {
        IAstarNode* CameFrom = nullptr; // none: not reached
        float CostSoFar = 0.0f;
    };

    const Visit* VisitOf(const IAstarNode* node) const;
    void Reach(IAstarNode& node, IAstarNode& from, float cost);

    std::vector<Visit> m_Visits; // by index
    std::vector<std::size_t> m_Reached;
    BinaryHeap<float, IAstarNode*> m_Frontier;
    const ICostCalculator& m_CostCalculator;
    IAstarNode* m_Start = nullptr;
    IAstarNode* m_Goal = nullptr;
};

}
