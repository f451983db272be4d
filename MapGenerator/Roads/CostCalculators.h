#pragma once

#include <map>

#include "MapGenerator/Graph/RoadNetwork.h"

namespace Generator
{

/// Over cells: the distance, weighed by the terrain that is entered, and cheaper where a road is already.
class AStartNodeCostCalculator final : public ICostCalculator
{
public:
    /// The table must outlive it. A terrain that it lacks throws std::out_of_range.
    AStartNodeCostCalculator(const std::map<MapNodeType, int>& priorityLookUp, float existingPathMultiplier)
        : m_PriorityLookUp(priorityLookUp), m_ExistingPathMultiplier(existingPathMultiplier)
    {
    }

    float Cost(const IAstarNode& a, const IAstarNode& b) const override
    {
        const auto& entered = dynamic_cast<const MapNode&>(b);
        const auto priority = static_cast<float>(m_PriorityLookUp.at(entered.nodeType));
        const float cost = Distance(dynamic_cast<const MapNode&>(a), entered) * priority;
        return entered.ContentType == MapNodeContentType::Path ? cost * m_ExistingPathMultiplier : cost;
    }

private:
    const std::map<MapNodeType, int>& m_PriorityLookUp;
    float m_ExistingPathMultiplier;
};

/// The distance between the cells on which two places stand.
template <class Place>
class DistanceCostCalculator final : public ICostCalculator
{
public:
    float Cost(const IAstarNode& a, const IAstarNode& b) const override
    {
        return Distance(*dynamic_cast<const Place&>(a).Node, *dynamic_cast<const Place&>(b).Node);
    }
};

using AStartMapPathCostCalculator = DistanceCostCalculator<MapPathNode>;
using AStartLocationCostCalculator = DistanceCostCalculator<NeighbourLocation>;

}
