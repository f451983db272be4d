#pragma once

#include "MapGenerator/Graph/MapNode.h"

// Cities and the roads between them, as the map graph keeps them.

namespace Generator
{

/// A city or a junction of roads.
class MapPathNode final : public IAstarNode
{
public:
    explicit MapPathNode(MapNode& node) : Node(&node) {}

    bool UsedBySearch = false;
    MapNode* Node;
    std::vector<MapPathNode*> Neighbours;

    /// `Neighbours` as they were at the first call.
    const std::vector<IAstarNode*>& GetNeighbors() override
    {
        if (!m_AstarNeighbours)
            m_AstarNeighbours.emplace(Neighbours.begin(), Neighbours.end());
        return *m_AstarNeighbours;
    }
    int Index() const override { return Node->Index(); }
    bool WasUsed() const override { return UsedBySearch; }

private:
    std::optional<std::vector<IAstarNode*>> m_AstarNeighbours;
};

/// A city.
class NeighbourLocation final : public IAstarNode
{
public:
    explicit NeighbourLocation(Generator::MapNode& node) : Node(&node) {}

    bool UsedBySearch = false;
    Generator::MapNode* Node;
    MapPathNode* MapNode = nullptr;
    std::vector<NeighbourLocation*> Neighbours; // the cities that its roads reach first

    void SetNeighbours(std::vector<NeighbourLocation*> neighbours)
    {
        Neighbours = std::move(neighbours);
        m_AstarNeighbours.assign(Neighbours.begin(), Neighbours.end());
    }
    /// As the last `SetNeighbours` left them.
    const std::vector<IAstarNode*>& GetNeighbors() override { return m_AstarNeighbours; }
    int Index() const override { return Node->Index(); }

private:
    std::vector<IAstarNode*> m_AstarNeighbours;
};

/// A road between two cities, both included.
struct LocationPath
{
    std::vector<MapNode*> Nodes;
    NeighbourLocation* Start = nullptr;
    NeighbourLocation* End = nullptr;
};

/// A stretch of road from one city or junction to the next, both included.
struct MapPath
{
    std::vector<MapNode*> Nodes;
    MapPathNode* Start = nullptr;
    MapPathNode* End = nullptr;
};

}
