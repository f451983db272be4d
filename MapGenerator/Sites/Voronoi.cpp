/*
 * Divides the plot among the sites and can even out their spacing by moving each to the centre of
 * its cell. Build has Boost construct the diagram and keeps the edges that cross the plot, listed
 * by index for both sites they part. CentroidOf, BoundaryOf and the next relaxation work from
 * those lists. Site indexes hold only until the next Build, which may drop sites.
 */
#include "MapGenerator/Sites/Voronoi.h"

#include <set>

#include <boost/polygon/voronoi.hpp>
#include <glm/geometric.hpp>

namespace Generator
{

namespace
{

using Diagram = boost::polygon::voronoi_diagram<double>;

// A power of two, so dividing a whole number by it loses nothing: 1.5 becomes 98304 and comes back
// as 1.5. Coordinates have to stay below 32768 units to fit an int.
constexpr double StepsPerUnit = 65536.0; // the diagram is built from whole numbers

glm::dvec2 PositionOf(const Diagram::vertex_type& vertex)
{
    return glm::dvec2(vertex.x(), vertex.y()) / StepsPerUnit;
}

/// What lies in the plot of the line through `origin` along `way`, between two multiples of `way`.
std::optional<std::pair<double, double>> Clip(const glm::dvec2& origin, const glm::dvec2& way, double from, double to,
                                              const Rect& plot)
{
    // Each axis narrows the range to where the line is between the two borders. In a plot from 0
    // to 10, an endless line through (4, 5) along (1, 0) is cut to -4 and 6 by x, and y leaves it
    // alone.
    for (int axis = 0; axis < 2; axis++)
    {
        const double low = plot.Low[axis] - origin[axis];
        const double high = plot.High()[axis] - origin[axis];
        if (way[axis] != 0.0)
        {
            from = std::max(from, std::min(low / way[axis], high / way[axis]));
            to = std::min(to, std::max(low / way[axis], high / way[axis]));
        }
        else if (low > 0.0 || high < 0.0)
            return {};
    }
    return from < to ? std::optional(std::pair(from, to)) : std::nullopt;
}

/// Edges that meet in the plot end at exactly the same point.
std::optional<Segment> VisiblePart(const Diagram::edge_type& edge, const glm::dvec2& left, const glm::dvec2& right,
                                   const Rect& plot)
{
    const glm::dvec2 middle = (left + right) / 2.0;
    // At right angles to the line between the sites, and running from vertex0 to vertex1 with the
    // left site on its left: sites (0, 0) and (2, 0) give (0, 1). The sites differ, as Build drops
    // duplicates, so the length is never 0.
    const glm::dvec2 way = glm::normalize(glm::dvec2(left.y - right.y, right.x - left.x));
    constexpr double endless = std::numeric_limits<double>::infinity();
    const double from = edge.vertex0() ? glm::dot(PositionOf(*edge.vertex0()) - middle, way) : -endless;
    const double to = edge.vertex1() ? glm::dot(PositionOf(*edge.vertex1()) - middle, way) : endless;
    const auto part = Clip(middle, way, from, to, plot);
    if (!part)
        return {};
    // An end that was not cut takes the vertex itself, since recomputing it from the middle would
    // round differently for each edge that meets there. An endless side is always cut by the plot,
    // so a missing vertex is not read.
    return Segment{part->first == from ? PositionOf(*edge.vertex0()) : middle + way * part->first,
                   part->second == to ? PositionOf(*edge.vertex1()) : middle + way * part->second};
}

/// The part of a convex outline that is nearer to the site than to the other one.
std::vector<glm::dvec2> NearerPart(const std::vector<glm::dvec2>& outline, const glm::dvec2& site,
                                   const glm::dvec2& other)
{
    const glm::dvec2 middle = (site + other) / 2.0;
    const auto beyond = [&](const glm::dvec2& point) {
        return (point.x - middle.x) * (other.x - site.x) + (point.y - middle.y) * (other.y - site.y);
    };
    std::vector<glm::dvec2> part;
    part.reserve(outline.size() + 1);
    for (std::size_t i = 0; i < outline.size(); i++)
    {
        const glm::dvec2& corner = outline[i];
        const glm::dvec2& next = outline[(i + 1) % outline.size()];
        const double here = beyond(corner);
        const double there = beyond(next);
        if (here <= 0.0)
            part.push_back(corner);
        // The two values have opposite signs in proportion to the distance from the dividing line.
        // For sites (0, 0) and (4, 0), corners (1, 0) and (3, 0) give -4 and 4, so the cut is
        // halfway, at (2, 0).
        if ((here <= 0.0) != (there <= 0.0))
            part.push_back(corner + (next - corner) * (here / (here - there)));
    }
    return part;
}

}

Voronoi::Voronoi(std::vector<glm::vec2> sites, const Rect& plotBounds, int relaxations)
    : m_PlotBounds(plotBounds), m_Sites(std::move(sites))
{
    Build();
    // All centroids are taken from the same diagram before any site moves.
    for (int step = 0; step < relaxations; step++)
    {
        std::vector<glm::vec2> centroids;
        for (std::size_t site = 0; site < m_Sites.size(); site++)
            centroids.push_back(CentroidOf(site));
        m_Sites = std::move(centroids);
        Build();
    }
}

void Voronoi::Build()
{
    boost::polygon::default_voronoi_builder builder;
    std::set<std::pair<int, int>> known;
    std::vector<glm::dvec2> exact;
    for (const glm::vec2& site : std::exchange(m_Sites, {}))
    {
        const int x = static_cast<int>(std::lround(site.x * StepsPerUnit));
        const int y = static_cast<int>(std::lround(site.y * StepsPerUnit));
        // Sites that round to the same step count as one. The builder, m_Sites and exact must grow
        // together, because source_index counts the inserted points and is used for all three.
        if (!known.emplace(x, y).second)
            continue;
        builder.insert_point(x, y);
        m_Sites.push_back(site);
        exact.emplace_back(x / StepsPerUnit, y / StepsPerUnit);
    }
    Diagram diagram;
    builder.construct(&diagram);

    m_Edges.clear();
    m_EdgesOfSites.assign(m_Sites.size(), {});
    for (const Diagram::edge_type& edge : diagram.edges())
    {
        const std::size_t left = edge.cell()->source_index();
        const std::size_t right = edge.twin()->cell()->source_index();
        if (left > right) // its twin stands for both
            continue;
        if (const std::optional<Segment> line = VisiblePart(edge, exact[left], exact[right], m_PlotBounds))
        {
            // The size before the push is the index the edge is about to get.
            m_EdgesOfSites[left].push_back(m_Edges.size());
            m_EdgesOfSites[right].push_back(m_Edges.size());
            m_Edges.push_back({*line, left, right});
        }
    }
}

glm::vec2 Voronoi::CentroidOf(std::size_t site) const
{
    const glm::dvec2 low = m_PlotBounds.Low;
    const glm::dvec2 high = m_PlotBounds.High();
    // Counter-clockwise with y up, which makes the area below positive; the other way round, no
    // site would ever move.
    std::vector<glm::dvec2> outline{low, {high.x, low.y}, high, {low.x, high.y}};
    // Edges outside the plot are not needed: for a site inside it, they cut nothing off the
    // outline.
    for (const std::size_t index : m_EdgesOfSites[site])
    {
        const Edge& edge = m_Edges[index];
        outline = NearerPart(outline, m_Sites[site], m_Sites[edge.LeftSite == site ? edge.RightSite : edge.LeftSite]);
    }

    double twiceArea = 0.0;
    glm::dvec2 sum(0.0);
    for (std::size_t i = 0; i < outline.size(); i++)
    {
        const glm::dvec2& corner = outline[i];
        const glm::dvec2& next = outline[(i + 1) % outline.size()];
        // The shoelace formula. A square from 0 to 2 gives crosses of 0, 4, 4 and 0, so twiceArea
        // is 8, sum is (24, 24), and the centre is (1, 1). An outline without area leaves the site
        // where it was.
        const double cross = corner.x * next.y - next.x * corner.y;
        twiceArea += cross;
        sum += (corner + next) * cross;
    }
    return twiceArea > 0.0 ? glm::vec2(sum / (3.0 * twiceArea)) : m_Sites[site];
}

// Looks at every site; among equally near ones the lowest index wins.
std::optional<std::size_t> Voronoi::NearestSite(const glm::vec2& point) const
{
    if (m_Sites.empty())
        return {};
    const auto distance = [&](const glm::vec2& site) { return glm::distance(site, point); };
    return static_cast<std::size_t>(std::ranges::min_element(m_Sites, {}, distance) - m_Sites.begin());
}

// Only the lines shared with other sites, in the order of the diagram and not joined end to end.
// The border of the plot is not among them, so a lone site gets an empty list. An unknown site
// throws std::out_of_range.
std::vector<Segment> Voronoi::BoundaryOf(std::size_t site) const
{
    std::vector<Segment> boundary;
    for (const std::size_t index : m_EdgesOfSites.at(site))
        boundary.push_back(m_Edges[index].Line);
    return boundary;
}

}
