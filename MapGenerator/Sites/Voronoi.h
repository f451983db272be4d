#pragma once

#include <optional>
#include <vector>

#include <glm/vec2.hpp>

namespace Generator
{

/// A rectangle in the plane of the map.
struct Rect
{
    glm::vec2 Low{0.0f};
    glm::vec2 Size{0.0f};

    glm::vec2 High() const { return Low + Size; }
};

struct Segment
{
    glm::vec2 Start;
    glm::vec2 End;
};

/// The cells of the points nearest to each site, cut to a rectangle. Of equal sites only the first stays.
class Voronoi
{
public:
    /// The border between two sites, as far as it lies in the plot.
    struct Edge
    {
        Segment Line;
        std::size_t LeftSite;
        std::size_t RightSite;
    };

    /// Each relaxation moves every site to the middle of its cell (Lloyd's method).
    Voronoi(std::vector<glm::vec2> sites, const Rect& plotBounds, int relaxations = 0);

    const Rect& PlotBounds() const { return m_PlotBounds; }
    /// In the order in which they were given.
    const std::vector<glm::vec2>& Sites() const { return m_Sites; }
    const std::vector<Edge>& Edges() const { return m_Edges; }

    std::optional<std::size_t> NearestSite(const glm::vec2& point) const;
    /// The borders of one cell with its neighbours.
    std::vector<Segment> BoundaryOf(std::size_t site) const;

private:
    void Build();
    glm::vec2 CentroidOf(std::size_t site) const;

    Rect m_PlotBounds;
    std::vector<glm::vec2> m_Sites;
    std::vector<Edge> m_Edges;
    std::vector<std::vector<std::size_t>> m_EdgesOfSites;
};

}
