/*
 * Turns a Voronoi diagram into rings of half-edges, one ring per cell, with corners shared through
 * the position map. CreateFromVoronoi puts the segments of each cell in clockwise order, closes
 * the gaps along the border of the plot and, once the cells stand, pairs each side with that of
 * its neighbour. SnapPoints then collapses short inner sides by relinking the rings, and
 * UpdateHeights lifts the result. The order matters: until the last step each position has y 0 and
 * equals its key, which pairing and snapping depend on.
 */
#include "MapGenerator/Graph/MapGraphBuilder.h"

#include <glm/geometric.hpp>

#include "MapGenerator/Heights/HeightMap.h"
#include "MapGenerator/Pipeline/Reports.h"

namespace Generator
{

namespace
{

constexpr float LatticeStep = 0.001f;

bool IsTooShort(const Segment& segment)
{
    return glm::distance(segment.Start, segment.End) < LatticeStep;
}

void FlipClockwise(std::vector<Segment>& segments, const glm::vec2& center)
{
    for (Segment& segment : segments)
    {
        const glm::vec2 from = segment.Start - center;
        const glm::vec2 to = segment.End - center;
        // A positive cross product means that the segment runs counterclockwise: around a centre
        // at 0, (1, 0) to (0, 1) gives 1 and is swapped.
        if (from.x * to.y - from.y * to.x > 0.0f)
            std::swap(segment.Start, segment.End);
    }
}

void SortClockwise(std::vector<Segment>& segments, const glm::vec2& center)
{
    // Falling angles of the start points run clockwise, so the segments must have been flipped
    // before.
    std::ranges::stable_sort(segments, std::greater(), [&](const Segment& segment) {
        return std::atan2(segment.Start.y - center.y, segment.Start.x - center.x);
    });
}

void AddLeavingEdge(MapNodeHalfEdge& edge)
{
    // The start is known only through the previous side, so that link must be set first.
    MapPoint& start = *edge.previous->destination;
    if (!start.leavingEdge)
        start.leavingEdge = &edge;
}

void Link(MapNodeHalfEdge& edge, MapNodeHalfEdge& next)
{
    edge.next = &next;
    next.previous = &edge;
    AddLeavingEdge(next);
}

bool IsInland(const MapPoint& point)
{
    return std::ranges::all_of(point.GetEdges(), [](const MapNodeHalfEdge* edge) { return edge->opposite != nullptr; });
}

bool CanSpareASide(const MapNode& node)
{
    // After losing one side the cell must still have three to enclose an area.
    return node.GetEdges().size() >= 4;
}

void UpdateHeight(const HeightMap& heightmap, glm::vec3& position)
{
    // (12.7, 3.2) reads the sample (12, 3). A position outside the map keeps the height it had.
    const glm::ivec2 sample(std::floor(position.x), std::floor(position.z));
    if (heightmap.values.Contains(sample))
        position.y = heightmap.values[sample];
}

}

MapGraphBuilder::MapGraphBuilder(MapGraph& graph, const Voronoi& voronoi) : m_Graph(graph), m_Voronoi(voronoi)
{
    const glm::vec2 low = voronoi.PlotBounds().Low;
    const glm::vec2 high = voronoi.PlotBounds().High();
    // The order must match the sides in CornerAfter, whose result is an index into m_Corners.
    const glm::vec2 corners[] = {high, {high.x, low.y}, low, {low.x, high.y}};
    for (std::size_t i = 0; i < m_Corners.size(); i++)
        m_Corners[i] = {{corners[i].x, 0.0f, corners[i].y}, voronoi.NearestSite(corners[i])};
}

void MapGraphBuilder::CreateFromVoronoi()
{
    m_Graph.plotBounds = m_Voronoi.PlotBounds();
    // This only counts for the log; GetBoundriesForSite does the removing, cell by cell.
    if (const auto removed = std::ranges::count_if(m_Voronoi.Edges(), IsTooShort, &Voronoi::Edge::Line); removed > 0)
        Log().Warn(removed, " edge points too close and have been removed");
    for (std::size_t site = 0; site < m_Voronoi.Sites().size(); site++)
        AddCell(site);
    ConnectOpposites();
}

std::vector<Segment> MapGraphBuilder::GetBoundriesForSite(std::size_t site) const
{
    std::vector<Segment> segments = m_Voronoi.BoundaryOf(site);
    std::erase_if(segments, IsTooShort);
    FlipClockwise(segments, m_Voronoi.Sites()[site]);
    SortClockwise(segments, m_Voronoi.Sites()[site]);
    // A segment that passes IsTooShort can still vanish in the rounding: (-0.0004, -0.0004) to
    // (0.0004, 0.0004) is 0.0011 long, yet both ends land on 0.
    std::erase_if(segments, [](const Segment& segment) {
        return MapGraph::ToVector3(segment.Start) == MapGraph::ToVector3(segment.End);
    });
    return segments;
}

void MapGraphBuilder::AddCell(std::size_t site)
{
    const std::vector<Segment> boundary = GetBoundriesForSite(site);
    const glm::vec3 centre = MapGraph::ToVector3(m_Voronoi.Sites()[site]);
    if (boundary.empty() || m_Graph.nodesByCenterPosition.contains(centre))
        return Log().Warn("The site at ", centre.x, ", ", centre.z, " has no cell of its own and is left out");

    MapNode& node = m_Graph.m_NodeStore.emplace_back();
    node.centerPoint = centre;
    m_Graph.nodesByCenterPosition[centre] = &node;
    m_Graph.m_Nodes.push_back(&node);

    MapNodeHalfEdge* previous = nullptr;
    for (std::size_t i = 0; i < boundary.size(); i++)
    {
        const glm::vec3 end = MapGraph::ToVector3(boundary[i].End);
        previous = AddEdge(previous, MapGraph::ToVector3(boundary[i].Start), end, node);
        if (!node.startEdge)
            node.startEdge = previous;
        // The modulus sets the last end against the first start, so a gap there is closed too
        // before the ring is linked.
        const glm::vec3 nextStart = MapGraph::ToVector3(boundary[(i + 1) % boundary.size()].Start);
        if (end != nextStart)
            previous = CloseGap(previous, nextStart, site);
    }
    Link(*previous, *node.startEdge);
}

MapNodeHalfEdge* MapGraphBuilder::CloseGap(MapNodeHalfEdge* previous, const glm::vec3& nextStart, std::size_t site)
{
    const glm::vec3 end = previous->GetEndPosition();
    // In a plot from 0 to 100, a cell cut at (60, 100) that goes on at (100, 40) gets one side to
    // its corner (100, 100) and another from there. Corners of other cells are passed over, and an
    // end inside the plot gets a single straight side.
    if (const std::optional<std::size_t> first = CornerAfter(end))
        for (std::size_t turn = 0; turn < m_Corners.size(); turn++)
        {
            const PlotCorner& corner = m_Corners[(*first + turn) % m_Corners.size()];
            if (corner.Site == site && corner.Position != end && corner.Position != nextStart)
                previous = AddEdge(previous, previous->GetEndPosition(), corner.Position, *previous->node);
        }
    return AddEdge(previous, previous->GetEndPosition(), nextStart, *previous->node);
}

std::optional<std::size_t> MapGraphBuilder::CornerAfter(const glm::vec3& point) const
{
    const glm::vec2 low = m_Graph.plotBounds.Low;
    const glm::vec2 high = m_Graph.plotBounds.High();
    // The comparison is exact, so the bounds must lie on the lattice of thousandths themselves. A
    // corner of the plot lies on two sides and takes the first that matches: the upper left gives
    // 0, the upper right.
    const bool isOnSide[] = {point.z == high.y, point.x == high.x, point.z == low.y, point.x == low.x};
    for (std::size_t side = 0; side < std::size(isOnSide); side++)
        if (isOnSide[side])
            return side;
    return {};
}

MapNodeHalfEdge* MapGraphBuilder::AddEdge(MapNodeHalfEdge* previous, const glm::vec3& start, const glm::vec3& end,
                                          MapNode& node)
{
    MapNodeHalfEdge& edge = m_Graph.m_EdgeStore.emplace_back();
    edge.node = &node;
    // The first side of a cell has no previous one, so no Link sets the leaving edge of its start
    // at this point; a new start gets it here.
    if (!m_Graph.points.contains(start))
        PointAt(start).leavingEdge = &edge;
    edge.destination = &PointAt(end);
    m_EdgesByStartPosition[start].push_back(&edge);
    m_Graph.edges.push_back(&edge);
    if (previous)
        Link(*previous, edge);
    return &edge;
}

MapPoint& MapGraphBuilder::PointAt(const glm::vec3& position)
{
    MapPoint*& point = m_Graph.points[position];
    if (!point)
        point = &m_Graph.m_PointStore.emplace_back(MapPoint{position});
    return *point;
}

void MapGraphBuilder::ConnectOpposites()
{
    for (MapNodeHalfEdge* edge : m_Graph.edges)
    {
        if (edge->opposite)
            continue;
        const glm::vec3& start = edge->GetStartPosition();
        const glm::vec3& end = edge->GetEndPosition();
        // Of those that end near the start, the nearest: in a small cell several do.
        float least = 0.5f;
        for (MapNodeHalfEdge* back : m_EdgesByStartPosition[end])
        {
            const glm::vec3& backEnd = back->GetEndPosition();
            const float miss = std::max(std::abs(backEnd.x - start.x), std::abs(backEnd.z - start.z));
            // An exact partner misses by 0. Inside the plot a miss below 0.5 will do, and of two
            // partners 0.3 and 0.002 away the second wins. From a point on the border only an
            // exact partner counts, since a side there may rightly have none.
            if (miss < least && back->node != edge->node && !back->opposite && (miss == 0.0f || !CornerAfter(end)))
            {
                least = miss;
                edge->opposite = back;
            }
        }
        // Both halves are set at once, so the partner is skipped when its own turn comes. A side
        // left alone marks its cell only if neither end touches the border.
        if (edge->opposite)
            edge->opposite->opposite = edge;
        else if (!CornerAfter(start) && !CornerAfter(end))
            edge->node->nodeType = MapNodeType::Error;
    }
}

void MapGraphBuilder::SnapPoints(float snapDistance)
{
    // The keys are copied because each collapse erases a corner from the map.
    std::vector<glm::vec3> keys;
    for (const auto& [key, point] : m_Graph.points)
        keys.push_back(key);

    for (const glm::vec3& key : keys)
    {
        if (!m_Graph.points.contains(key))
            continue;
        // The walk goes on over the rings as each collapse leaves them.
        MapPoint& point = *m_Graph.points.at(key);
        MapNodeHalfEdge* const first = point.leavingEdge;
        MapNodeHalfEdge* edge = first;
        // A collapsed side keeps its own links, so the walk can step on from it. If `first` itself
        // collapses, the ring no longer leads back to it and the bound ends the walk.
        for (std::size_t walked = 0; edge && walked < MapPoint::MostEdges; walked++)
        {
            if (glm::distance(edge->GetEndPosition(), point.position) < snapDistance)
                SnapPoints(point, *edge);
            edge = edge->opposite && edge->opposite->next != first ? edge->opposite->next : nullptr;
        }
    }
    // The sides remain in m_EdgeStore, so pointers to them stay valid.
    std::erase_if(m_Graph.edges, [&](const MapNodeHalfEdge* edge) { return m_Unlinked.contains(edge); });
}

void MapGraphBuilder::SnapPoints(MapPoint& point, MapNodeHalfEdge& edge)
{
    MapPoint& merged = *edge.destination;
    // With both corners inland, the outline of the map keeps its shape and each side in `leaving`
    // has an opposite.
    if (!edge.opposite || !CanSpareASide(*edge.node) || !CanSpareASide(*edge.opposite->node) || !IsInland(point) ||
        !IsInland(merged))
        return;

    m_Graph.points.erase(merged.position);
    // Gathered while the ring around `merged` is whole; after the unlinking the walk would run on
    // into the sides of `point`.
    const std::vector<MapNodeHalfEdge*> leaving = merged.GetEdges();
    if (point.leavingEdge == &edge)
        point.leavingEdge = edge.opposite->next;
    Unlink(edge);
    Unlink(*edge.opposite);
    // A side reads its start from the destination of the previous one, so redirecting the arriving
    // sides moves the leaving ones as well.
    for (const MapNodeHalfEdge* other : leaving)
        other->opposite->destination = &point;
}

void MapGraphBuilder::Unlink(MapNodeHalfEdge& edge)
{
    m_Unlinked.insert(&edge);
    // `startEdge` must stay on the ring, or MapNode::GetEdges would never come back to it. The
    // links of the removed side itself are left alone for the walk in SnapPoints.
    if (edge.node->startEdge == &edge)
        edge.node->startEdge = edge.previous;
    edge.next->previous = edge.previous;
    edge.previous->next = edge.next;
}

void MapGraphBuilder::UpdateHeights(const HeightMap& heightmap)
{
    for (MapNode* node : m_Graph.Nodes())
        UpdateHeight(heightmap, node->centerPoint);
    // Only the positions are lifted. The keys keep y 0, so a lookup with a result of ToVector3
    // still finds its corner.
    for (const auto& [key, point] : m_Graph.points)
        UpdateHeight(heightmap, point->position);
}

}
