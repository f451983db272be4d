#include "MapGenerator/Passes/SpotPasses.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "MapGenerator/Flow/AdventureSetup.h"
#include "MapGenerator/Passes/SpotMarker.h"

ENGINE_TYPE(Generator::SpotPass);
ENGINE_TYPE(Generator::Locks);
ENGINE_TYPE(Generator::Landmarks);
ENGINE_TYPE(Generator::Treasure);

namespace Generator
{

namespace
{

void MarkLock(SpotMarker& marker, const FlowRegion& region)
{
    const bool isFinale = &region == &marker.Flow.LastOfStory() && marker.Setup.Goal != SpotKind::Boss;
    const SpotRole role = isFinale              ? SpotRole::Finale
                          : region.Plan->IsSide ? SpotRole::SideRegion
                                                : SpotRole::StoryNeck;
    marker.Mark({region.Plan->Lock, region.Neck.Start, region.Id, role});
}

/// A progress key lies in the region before its gate; a treasure key one further back, where there is one.
void MarkKey(SpotMarker& marker, const FlowRegion& locked)
{
    const bool isTreasure = locked.Plan->Lock == SpotKind::TreasureGate;
    const FlowRegion& parent = marker.Flow.Region(locked.Parent);
    const FlowRegion& region = isTreasure && parent.Parent != 0 ? marker.Flow.Region(parent.Parent) : parent;
    const SpotKind key[] = {isTreasure ? SpotKind::TreasureKey : SpotKind::ProgressKey};
    if (!marker.MarkGuarded(region, key))
        marker.Setup.Refuse(region.Id, "it has no room for a key");
}

/// A chest and two piles; behind a price the chest alone; behind a promotion gate its camp with two chests.
void MarkSideEnd(SpotMarker& marker, const FlowRegion& region)
{
    const bool isPromotion = region.Plan->Lock == SpotKind::PromotionGate;
    const std::size_t prize = isPromotion
                                  ? marker.Mark({SpotKind::PromotionCamp, region.End, region.Id, SpotRole::Finale})
                                  : marker.Mark({SpotKind::Chest, region.End, region.Id, SpotRole::SideRegion});
    if (region.Plan->Lock == SpotKind::Barrier)
        return;
    const SpotKind kind = isPromotion ? SpotKind::Chest : SpotKind::Pile;
    for (int i = 0; i < 2; i++)
    {
        const std::optional<Cell> place = marker.FindBeside(kind, region, region.End, 3.0f);
        if (!place)
            marker.Setup.Refuse(region.Id, "it has no room for its treasure");
        marker.Mark({kind, *place, region.Id, SpotRole::SideRegion, isPromotion ? std::optional(prize) : std::nullopt});
    }
}

/// Buildings stand back from the road, alone, and with the wilds behind them; small things stand at its side.
void MarkBuilding(SpotMarker& marker, const FlowRegion& region, SpotKind kind)
{
    const Cell size = Spot{kind, {0, 0}}.Footprint().Size();
    const bool hasLane = size.x > 1;
    const float fromRoad = !hasLane || kind == SpotKind::Entrance ? 2.0f : 4.0f;
    const std::optional<Cell> place = marker.Find(kind, region, [&](const Cell& cell) {
        const float backing = marker.IsOpen(cell + Cell(0, size.y)) ? 0.0f : 1.5f;
        const float solitude = marker.Solitude(cell, region.Id, 7.0f);
        return solitude < 2.5f ? -Flood::Never
                               : solitude + backing - std::abs(marker.FromRoad(cell - Cell(0, 1)) - fromRoad);
    });
    if (!place)
        marker.Setup.Refuse(region.Id, Engine::Format("it has no room for a {0}", kind));
    marker.Mark({kind, *place, region.Id, region.Plan->IsSide ? SpotRole::SideRegion : SpotRole::Building});
    if (hasLane)
        marker.LayLane(*place - Cell(0, 1));
}

void MarkCamps(SpotMarker& marker, const FlowRegion& region)
{
    constexpr SpotKind hoard[] = {SpotKind::Pile, SpotKind::Pile};
    const auto isGuard = [&](const Spot& spot) {
        return spot.Region == region.Id && spot.Kind == SpotKind::Camp && spot.At != region.Neck.Start;
    };
    const auto wanted = std::ssize(region.Cells) / std::max(marker.Setup.TilesPerCamp, 1);
    while (std::ranges::count_if(marker.Flow.Spots, isGuard) < wanted && marker.MarkGuarded(region, hoard))
    {
    }
}

void MarkLoosePiles(SpotMarker& marker)
{
    constexpr float inSight = 2.5f;
    int bare = marker.Setup.RoadPerPile / 2;
    for (const Cell& cell : marker.Flow.Road)
    {
        const auto isAtHand = [&](const Spot& spot) {
            return !spot.IsSolid() && !spot.Guard && Distance(spot.At, cell) <= inSight;
        };
        bare = std::ranges::any_of(marker.Flow.Spots, isAtHand) ? 0 : bare + 1;
        if (bare < marker.Setup.RoadPerPile)
            continue;
        for (const FlowRegion& region : marker.Flow.Regions)
        {
            const std::optional<Cell> place = marker.FindBeside(SpotKind::Pile, region, cell, inSight);
            // Next to a camp it would look guarded.
            if (place && !region.Plan->IsSide && marker.Solitude(*place, region.Id, 3.0f) >= 3.0f)
                marker.Mark({SpotKind::Pile, *place, region.Id});
        }
    }
}

}

void SpotPass::GenerateContent(MapModulesData& data, const MapContentSetup& setup, Engine::SceneObject& parent,
                               int layer, TileList& usedTiles) const
{
    SpotMarker marker(data, usedTiles);
    MarkSpots(marker);
}

void Locks::MarkSpots(SpotMarker& marker) const
{
    const FlowRegion& last = marker.Flow.LastOfStory();
    marker.Mark({marker.Setup.Goal, last.End, last.Id, SpotRole::Finale});
    for (const FlowRegion& region : marker.Flow.Regions)
    {
        if (region.Parent != 0)
            MarkLock(marker, region);
        if (region.Plan->IsSide)
            MarkSideEnd(marker, region);
        if (region.Plan->Lock == SpotKind::ProgressGate || region.Plan->Lock == SpotKind::TreasureGate)
            MarkKey(marker, region);
    }
}

void Landmarks::MarkSpots(SpotMarker& marker) const
{
    for (const FlowRegion& region : marker.Flow.Regions)
    {
        if (region.Plan->Dungeon)
            MarkBuilding(marker, region, SpotKind::Entrance);
        for (const SpotKind kind : region.Plan->Buildings)
            MarkBuilding(marker, region, kind);
    }
}

void Treasure::MarkSpots(SpotMarker& marker) const
{
    for (const FlowRegion& region : marker.Flow.Regions)
        if (!region.HasPrice() && &region != &marker.Flow.LastOfStory())
            MarkCamps(marker, region);
    if (marker.Setup.RoadPerPile > 0)
        MarkLoosePiles(marker);
}

}
