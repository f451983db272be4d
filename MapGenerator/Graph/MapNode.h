#pragma once

#include <optional>
#include <string>
#include <vector>

#include <boost/describe/enum.hpp>
#include <glm/vec3.hpp>

#include "MapGenerator/Search/IAstarNode.h"
#include "MapGenerator/Sites/Voronoi.h"

// The parts of the map graph. They lie in the x-z plane; y is their height.

namespace Generator
{

class MapNode;
struct MapNodeHalfEdge;

enum class MapNodeType
{
    FreshWater,
    SaltWater,
    Grass,
    Mountain,
    City,
    Beach,
    Error,
    Snow
};
BOOST_DESCRIBE_ENUM(MapNodeType, FreshWater, SaltWater, Grass, Mountain, City, Beach, Error, Snow)

enum class MapNodeContentType
{
    None,
    Path
};

/// A corner, shared by the cells that meet there.
struct MapPoint
{
    static constexpr std::size_t MostEdges = 20;

    glm::vec3 position;
    MapNodeHalfEdge* leavingEdge = nullptr;

    /// Those that leave it, from `leavingEdge` around, and no further than the border of the map.
    std::vector<MapNodeHalfEdge*> GetEdges() const;
    std::vector<MapNode*> GetNodes() const;
    MapNode* GetLowestNode() const;
    /// The one that ends lowest, if it does not climb.
    MapNodeHalfEdge* GetDownSlopeEdge(const MapNodeHalfEdge* except = nullptr) const;
    std::string ToString() const;
};

/// One side of a cell. The sides run clockwise, seen from above.
struct MapNodeHalfEdge
{
    MapPoint* destination = nullptr;
    MapNodeHalfEdge* next = nullptr;
    MapNodeHalfEdge* previous = nullptr;
    MapNodeHalfEdge* opposite = nullptr; // of the neighbouring cell; none on the border of the map
    MapNode* node = nullptr;
    int water = 0; // how many rivers flow along it

    const glm::vec3& GetStartPosition() const { return previous->destination->position; }
    const glm::vec3& GetEndPosition() const { return destination->position; }
    MapPoint& GetLowestCorner() const;
    /// Where water goes on from its lower end.
    MapNodeHalfEdge* GetDownSlopeEdge() const { return GetLowestCorner().GetDownSlopeEdge(this); }
    /// Degrees, 0 when it is level.
    float GetSlopeAngle() const;
    void AddWater() { water++; }
    std::string ToString() const;
};

/// The cell around one site.
class MapNode final : public IAstarNode
{
public:
    glm::vec3 centerPoint{0.0f};
    MapNodeHalfEdge* startEdge = nullptr;
    MapNodeType nodeType = MapNodeType::FreshWater;
    bool UsedInFind = false;
    MapNodeContentType ContentType = MapNodeContentType::None;
    std::vector<int> PathConnections; // the indices of its neighbours along roads

    std::vector<MapNodeHalfEdge*> GetEdges() const;
    std::vector<MapPoint*> GetCorners() const;
    /// It lies on the border of the map.
    bool IsEdge() const;
    float GetElevation() const { return centerPoint.y; }
    /// Among centre and corners, as it was at the first call.
    float GetHeightDifference();
    MapPoint& GetLowestCorner() const;
    MapNodeHalfEdge& GetLowestEdge() const;
    const Rect& GetBoundingRectangle();

    /// Until `CreateCachedValues` the next call overwrites the list.
    const std::vector<MapNode*>& GetNeighborNodes();
    const std::vector<IAstarNode*>& GetNeighbors() override;
    /// Numbers it for the searches and fixes its neighbours.
    void CreateCachedValues(int index);
    int Index() const override { return m_Index; }

    std::string ToString() const;

private:
    void FindNeighbours();

    std::optional<float> m_HeightDifference;
    std::optional<Rect> m_BoundingRectangle;
    bool m_Cached = false;
    std::vector<MapNode*> m_CachedNeighbours;
    std::vector<IAstarNode*> m_CachedAstarNeighbours;
    int m_Index = 0;
};

/// In a straight line between their centres, height included.
float Distance(const MapNode& a, const MapNode& b);

}
