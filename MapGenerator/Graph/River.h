#pragma once

#include "MapGenerator/Graph/MapNode.h"

namespace Generator
{

/// Lets water run along the sides of cells, downhill to the sea. Where it is stuck it cuts its way, and then runs once
/// more over the land as it has left it.
class River
{
public:
    /// Rivers that cut their way lead away from `center`.
    static void CreateRiver(MapNodeHalfEdge& startEdge, const glm::vec3& center);

private:
    enum class Ending
    {
        Flowed,
        Levelled, // it ended, and changed the land on its way
        GaveUp
    };

    explicit River(const glm::vec3& center) : m_Center(center) {}

    Ending Flow(MapNodeHalfEdge& startEdge);
    bool Holds(const MapNodeHalfEdge& edge) const;
    /// The edges at the end of this one that have two banks and are no part of the river yet.
    std::vector<MapNodeHalfEdge*> OpenEdgesAfter(const MapNodeHalfEdge& source) const;
    MapNodeHalfEdge* GetDownSlopeEdge(const MapNodeHalfEdge& source) const;
    MapNodeHalfEdge* GetNewCandidateEdge(const MapNodeHalfEdge& source) const;
    /// Gives up the newest edges until there is a way on; none when there is no way at all.
    MapNodeHalfEdge* FindWayOut();

    glm::vec3 m_Center;
    std::vector<MapNodeHalfEdge*> m_SeenEdges;
    std::vector<MapNodeHalfEdge*> m_PreviousEdges; // of the first attempt
    int m_Steps = 0;
};

}
