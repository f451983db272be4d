/*
 * Leads a river along the sides of cells, downhill until it touches a salt water cell or meets
 * itself. Where no side falls, FindWayOut looks for another, backing up if need be, and Flow
 * levels it, which changes a corner shared by several cells. After such a levelling CreateRiver
 * takes the water back and runs once more over the changed ground. m_SeenEdges holds the present
 * course and m_PreviousEdges that of the first run, while m_Steps counts on through both.
 */
#include "MapGenerator/Graph/River.h"

#include <glm/geometric.hpp>

#include "Packages/Logging/LoggingConfiguration.h"

namespace Generator
{

namespace
{

constexpr int MostRiverSteps = 100;

bool CarriesWater(const MapNodeHalfEdge* edge)
{
    return edge->water > 0;
}

bool EndsAtSea(const MapNodeHalfEdge& edge)
{
    return std::ranges::any_of(edge.destination->GetNodes(),
                               [](const MapNode* node) { return node->nodeType == MapNodeType::SaltWater; });
}

/// Whether there was anything to level.
bool LevelEdge(MapNodeHalfEdge& edge)
{
    const float height = edge.GetStartPosition().y;
    // The end takes the height of the start, whether that raises or lowers it.
    return std::exchange(edge.destination->position.y, height) != height;
}

}

void River::CreateRiver(MapNodeHalfEdge& startEdge, const glm::vec3& center)
{
    River river(center);
    if (river.Flow(startEdge) != Ending::Levelled)
        return;
    // Otherwise the second run would count the same river twice and take its own old course for
    // another river.
    for (MapNodeHalfEdge* edge : river.m_SeenEdges)
        if (CarriesWater(edge))
            edge->water--;
    river.m_PreviousEdges = std::exchange(river.m_SeenEdges, {});
    river.Flow(startEdge);
}

River::Ending River::Flow(MapNodeHalfEdge& startEdge)
{
    bool hasLevelled = false;
    for (MapNodeHalfEdge* edge = &startEdge;;)
    {
        if (m_Steps++ >= MostRiverSteps)
        {
            Orlamet::LogOf<River>().Warn("Unable to find route for river. Maximum number of checks reached");
            return Ending::GaveUp;
        }
        if (Holds(*edge))
            break;
        m_SeenEdges.push_back(edge);
        edge->AddWater();
        if (EndsAtSea(*edge))
            break;

        edge = GetDownSlopeEdge(*edge);
        if (edge)
            continue;
        edge = FindWayOut();
        if (!edge)
            return Ending::GaveUp;
        hasLevelled |= LevelEdge(*edge);
    }
    return hasLevelled ? Ending::Levelled : Ending::Flowed;
}

bool River::Holds(const MapNodeHalfEdge& edge) const
{
    // The opposite is the same side seen from the next cell, so flowing back along it counts as
    // well.
    for (const MapNodeHalfEdge* seen : m_SeenEdges)
        if (seen == &edge || seen == edge.opposite)
            return true;
    return false;
}

std::vector<MapNodeHalfEdge*> River::OpenEdgesAfter(const MapNodeHalfEdge& source) const
{
    std::vector<MapNodeHalfEdge*> edges = source.destination->GetEdges();
    // Without border sides, GetDownSlopeEdge can read `opposite->node` unchecked.
    std::erase_if(edges, [&](const MapNodeHalfEdge* edge) { return !edge->opposite || Holds(*edge); });
    return edges;
}

MapNodeHalfEdge* River::GetDownSlopeEdge(const MapNodeHalfEdge& source) const
{
    std::vector<MapNodeHalfEdge*> edges = OpenEdgesAfter(source);
    std::erase_if(edges, [&](const MapNodeHalfEdge* edge) {
        // The end must lie strictly below the present corner; level ground is left to FindWayOut.
        return edge->GetEndPosition().y >= source.GetEndPosition().y ||
               edge->node->nodeType == MapNodeType::FreshWater ||
               edge->opposite->node->nodeType == MapNodeType::FreshWater;
    });
    if (const auto wet = std::ranges::find_if(edges, CarriesWater); wet != edges.end())
        return *wet;
    // The slope angle has no sign, but only falling sides are left here, so the largest is the
    // steepest descent.
    return edges.empty() ? nullptr : *std::ranges::max_element(edges, {}, &MapNodeHalfEdge::GetSlopeAngle);
}

MapNodeHalfEdge* River::GetNewCandidateEdge(const MapNodeHalfEdge& source) const
{
    std::vector<MapNodeHalfEdge*> edges = OpenEdgesAfter(source);
    if (edges.empty())
        return nullptr;
    if (const auto wet = std::ranges::find_if(edges, CarriesWater); wet != edges.end())
        return *wet;
    // On the second run this keeps the river to the course already levelled; on the first the list
    // is empty.
    if (const auto known = std::ranges::find_first_of(edges, m_PreviousEdges); known != edges.end())
        return *known;

    const auto leadsInward = [&](const MapNodeHalfEdge* edge) {
        // With the centre at 0, a side from x 10 to 8 gives -2 * 8 = -16 and leads inward; from 10
        // to 12 it gives 24.
        return glm::dot(edge->GetEndPosition() - edge->GetStartPosition(), edge->GetEndPosition() - m_Center) < 0.0f;
    };
    // Inward sides go only if another kind remains, so the minimum always has something to choose
    // from.
    if (!std::ranges::all_of(edges, leadsInward))
        std::erase_if(edges, leadsInward);
    return *std::ranges::min_element(edges, {}, [](const MapNodeHalfEdge* edge) { return edge->GetEndPosition().y; });
}

MapNodeHalfEdge* River::FindWayOut()
{
    MapNodeHalfEdge* found = GetNewCandidateEdge(*m_SeenEdges.back());
    while (!m_SeenEdges.empty() && (!found || m_SeenEdges.size() == 1))
    {
        // A side that is given up returns the water Flow put on it. It leaves the list only after
        // the search, so that its own opposite is not offered as a way out.
        m_SeenEdges.back()->water--;
        found = GetNewCandidateEdge(*m_SeenEdges.back());
        m_SeenEdges.pop_back();
    }
    return found;
}

}
