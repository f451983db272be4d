/*
 * Answers questions about corners, sides and cells by walking the links between half-edges. Around
 * a corner the walk goes through `opposite->next`, around a cell through `next`, and the links
 * stay as they are. Heights are read at each call, but a cell keeps its height difference and
 * bounding rectangle from the first request, and its neighbours from CreateCachedValues on. The
 * moment of those calls therefore matters, as River can still change the heights of corners.
 */
#include "MapGenerator/Graph/MapNode.h"

#include <glm/common.hpp>

#include "Engine/Text/Format.h"

namespace Generator
{

namespace
{

std::string TextOf(const glm::vec3& point)
{
    // The invariant culture keeps the decimal point whatever the locale.
    return Engine::Format(Engine::Culture::Invariant(), "({0:F2}, {1:F2}, {2:F2})", point.x, point.y, point.z);
}

}

std::vector<MapNodeHalfEdge*> MapPoint::GetEdges() const
{
    std::vector<MapNodeHalfEdge*> edges;
    MapNodeHalfEdge* edge = leavingEdge;
    // A side without an opposite ends the walk, and a corner without a leaving edge gives an empty
    // list. The bound stops a walk that never returns to its first side.
    while (edge && edges.size() < MostEdges)
    {
        edges.push_back(edge);
        edge = edge->opposite ? edge->opposite->next : nullptr;
        if (edge == leavingEdge)
            break;
    }
    return edges;
}

std::vector<MapNode*> MapPoint::GetNodes() const
{
    std::vector<MapNode*> nodes;
    for (const MapNodeHalfEdge* edge : GetEdges())
        nodes.push_back(edge->node);
    return nodes;
}

MapNode* MapPoint::GetLowestNode() const
{
    const std::vector<MapNode*> nodes = GetNodes();
    // A tie goes to the cell met first.
    return nodes.empty() ? nullptr : *std::ranges::min_element(nodes, {}, &MapNode::GetElevation);
}

MapNodeHalfEdge* MapPoint::GetDownSlopeEdge(const MapNodeHalfEdge* except) const
{
    MapNodeHalfEdge* lowest = nullptr;
    for (MapNodeHalfEdge* edge : GetEdges())
    {
        const float height = edge->GetEndPosition().y;
        // Level sides pass. From a corner at 5, ends at 6, 5 and 4 give the one at 4, ends at 6
        // and 5 the one at 5, and 6 alone gives null.
        if (edge != except && height <= position.y && (!lowest || height < lowest->GetEndPosition().y))
            lowest = edge;
    }
    return lowest;
}

std::string MapPoint::ToString() const
{
    return "MapPoint: " + TextOf(position);
}

MapPoint& MapNodeHalfEdge::GetLowestCorner() const
{
    // A level side gives its start.
    return GetEndPosition().y < GetStartPosition().y ? *destination : *previous->destination;
}

float MapNodeHalfEdge::GetSlopeAngle() const
{
    const glm::vec3 way = GetEndPosition() - GetStartPosition();
    const float flat = way.x * way.x + way.z * way.z;
    // The cosine is taken between the side and its flat projection: 3 along and 4 up give 9 /
    // sqrt(9 * 25) = 0.6, about 53 degrees. Climbing and falling give the same angle, and a
    // vertical side gives 0.
    const float lengths = std::sqrt(flat * (flat + way.y * way.y));
    // Rounding could push the quotient past 1, where acos yields NaN.
    return lengths < 1e-15f ? 0.0f : std::acos(std::clamp(flat / lengths, -1.0f, 1.0f)) * 57.29578f;
}

std::string MapNodeHalfEdge::ToString() const
{
    return "HalfEdge: " + TextOf(GetStartPosition()) + " -> " + TextOf(GetEndPosition());
}

std::vector<MapNodeHalfEdge*> MapNode::GetEdges() const
{
    std::vector<MapNodeHalfEdge*> edges{startEdge};
    // There is no bound here, so `startEdge` must be set and lie on a closed ring.
    while (edges.back()->next != startEdge)
        edges.push_back(edges.back()->next);
    return edges;
}

std::vector<MapPoint*> MapNode::GetCorners() const
{
    std::vector<MapPoint*> corners;
    // Each corner is the end of its side, so the start of `startEdge` comes last.
    for (const MapNodeHalfEdge* edge : GetEdges())
        corners.push_back(edge->destination);
    return corners;
}

bool MapNode::IsEdge() const
{
    return std::ranges::any_of(GetEdges(), [](const MapNodeHalfEdge* edge) { return !edge->opposite; });
}

float MapNode::GetHeightDifference()
{
    // A centre at 4 with corners at 2 and 7 gives 5.
    if (!m_HeightDifference)
    {
        float lowest = centerPoint.y;
        float highest = centerPoint.y;
        for (const MapPoint* corner : GetCorners())
        {
            lowest = std::min(lowest, corner->position.y);
            highest = std::max(highest, corner->position.y);
        }
        m_HeightDifference = highest - lowest;
    }
    return *m_HeightDifference;
}

MapPoint& MapNode::GetLowestCorner() const
{
    const std::vector<MapPoint*> corners = GetCorners();
    return **std::ranges::min_element(corners, {}, [](const MapPoint* corner) { return corner->position.y; });
}

MapNodeHalfEdge& MapNode::GetLowestEdge() const
{
    MapNodeHalfEdge* lowest = startEdge;
    for (MapNodeHalfEdge* edge : GetEdges())
        if (edge->GetEndPosition().y < lowest->GetEndPosition().y ||
            edge->GetStartPosition().y < lowest->GetStartPosition().y)
            lowest = edge;
    return *lowest;
}

const Rect& MapNode::GetBoundingRectangle()
{
    if (!m_BoundingRectangle)
    {
        glm::vec2 low(std::numeric_limits<float>::max());
        glm::vec2 high(std::numeric_limits<float>::lowest());
        for (const MapPoint* corner : GetCorners())
        {
            low = glm::min(low, glm::vec2(corner->position.x, corner->position.z));
            high = glm::max(high, glm::vec2(corner->position.x, corner->position.z));
        }
        // The second value is a size: corners spanning (1, 2) to (4, 6) in x and z give (3, 4).
        m_BoundingRectangle = Rect{low, high - low};
    }
    return *m_BoundingRectangle;
}

const std::vector<MapNode*>& MapNode::GetNeighborNodes()
{
    if (!m_Cached)
        FindNeighbours();
    return m_CachedNeighbours;
}

const std::vector<IAstarNode*>& MapNode::GetNeighbors()
{
    if (!m_Cached)
        FindNeighbours();
    return m_CachedAstarNeighbours;
}

void MapNode::CreateCachedValues(int index)
{
    m_Index = index;
    // A second call changes only the index, so the sides must be final before the first.
    if (!std::exchange(m_Cached, true))
        FindNeighbours();
}

void MapNode::FindNeighbours()
{
    m_CachedNeighbours.clear();
    // Neighbours come in the order of the sides, one entry for each shared side.
    for (const MapNodeHalfEdge* edge : GetEdges())
        if (edge->opposite)
            m_CachedNeighbours.push_back(edge->opposite->node);
    m_CachedAstarNeighbours.assign(m_CachedNeighbours.begin(), m_CachedNeighbours.end());
}

std::string MapNode::ToString() const
{
    return "MapNode: " + TextOf(centerPoint);
}

float Distance(const MapNode& a, const MapNode& b)
{
    const float x = a.centerPoint.x - b.centerPoint.x;
    const float y = a.centerPoint.y - b.centerPoint.y;
    const float z = a.centerPoint.z - b.centerPoint.z;
    return std::sqrt(x * x + y * y + z * z);
}

}
