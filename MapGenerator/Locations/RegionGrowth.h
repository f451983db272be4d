#pragma once

#include "MapGenerator/Locations/MapLocation.h"
#include "MapGenerator/Locations/RegionsSetup.h"

namespace Generator
{

/// A region that has grown and is not a location yet.
struct RegionCandidate
{
    int RegionId = 0;
    TileCoords Center;
    GridPath LocationPath;
    TileList PointsOfInterest;
    TileList Tiles;

    /// The squared distance between their centres, which is no order.
    int CompareTo(const RegionCandidate& other) const { return Center.CompareTo(other.Center); }
};

/// Lets regions take tiles of a grid. A region that cannot grow is a SetupError that names it.
class RegionGrowth
{
public:
    /// `owner` is the asset that errors name.
    RegionGrowth(TileGrid& grid, const Engine::Asset& owner) : m_Grid(grid), m_Owner(owner) {}

    /// They share the grid's story path by their sizes and grow around their stretches of it.
    std::vector<RegionCandidate> CreatePathLocationCandidates(const std::vector<RegionDefinition>& regions,
                                                              TileList cities, int radius);
    /// Each grows off the edge of a location on the story path.
    std::vector<RegionCandidate> CreateSideLocationCandidates(const std::vector<RegionDefinition>& regions, int seed);

    /// Regions taper towards each other: how far one grows around the point at `position` of its stretch, whose last
    /// point is at `lastPosition`.
    static int GetDampedRadius(int position, int lastPosition, int radius, bool isFirstRegion, bool isLastRegion);

private:
    /// The story points from `Start` up to, but without, `End`.
    struct Span
    {
        int Start;
        int End;
    };

    std::vector<Span> SpansOf(const std::vector<RegionDefinition>& regions) const;
    RegionCandidate GrowAlong(const Span& span, int radius, TileList& unusedCities);
    RegionCandidate GrowBeside(const RegionDefinition& region, int seed);
    /// The edge tiles from which a side region may grow, nearest to the middle of the location's path first.
    TileList EntriesOf(const MapLocation& location) const;
    /// Without the tiles that stick out.
    TileList SmoothRegion(const TileList& region);
    [[noreturn]] void Refuse(const RegionDefinition& region, std::string_view reason) const;

    TileGrid& m_Grid;
    const Engine::Asset& m_Owner;
};

}
