#pragma once

#include "MapGenerator/Land/Flood.h"
#include "MapGenerator/Tiles/MapTile.h"

namespace Generator
{

class AdventureSetup;
class MapModulesData;

/// Finds room for objects and marks their spots in the flow. What it finds closes no way, covers no road, and has
/// open ground below it.
class SpotMarker
{
public:
    using Score = std::function<float(const Cell& cell)>;

    SpotMarker(MapModulesData& data, TileList& usedTiles);

    MapFlow& Flow;
    const AdventureSetup& Setup;

    /// Gives its place among the flow's spots.
    std::size_t Mark(const Spot& spot);
    /// The free place of a region with the highest score, if there is any.
    std::optional<Cell> Find(SpotKind kind, const FlowRegion& region, const Score& score) const;
    /// As near to a cell as can be, no further than `reach`, and rather away from the road than towards it.
    std::optional<Cell> FindBeside(SpotKind kind, const FlowRegion& region, const Cell& cell, float reach) const;
    /// Marks a camp in the remotest corner that is left, with these things behind it; false when there is no room.
    bool MarkGuarded(const FlowRegion& region, std::span<const SpotKind> things);
    /// Paints a lane from a cell to the nearest road.
    void LayLane(const Cell& from);

    float FromRoad(const Cell& cell) const { return m_FromRoad.CostAt(cell); }
    /// To the nearest spot of a region, or to the origin; `most` at most.
    float Solitude(const Cell& cell, int region, float most) const;
    bool IsOpen(const Cell& cell) const;

private:
    bool Fits(const Spot& spot) const;
    /// The open cells around it hang together without it.
    bool CanBeWalkedRound(const Engine::CellBox& footprint) const;
    void MeasureFromRoad();
    void Take(const Spot& spot);

    enum class Use : char
    {
        Free,
        KeptOpen, // before a door or a neck, behind something tall, or under a pickup
        Blocked
    };

    MapModulesData& m_Data;
    TileList& m_UsedTiles;
    Array2D<Use> m_Uses;
    Array2D<char> m_Roads; // 1 there, and on lanes
    Flood m_FromRoad;
};

}
