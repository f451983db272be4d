#pragma once

#include <optional>

#include "Engine/Tiles/CellBox.h"
#include "MapGenerator/Flow/RegionPlan.h"

namespace Generator
{

using Cell = glm::ivec2;

/// The one way into a region: a straight passage through its wall. The lock stands on its first cell.
struct Neck
{
    Cell Start{0};
    Cell Way{0}; // one step inward
    int Length = 0;
    int Width = 1; // a wider one reaches to the right

    Cell Across() const { return {std::abs(Way.y), std::abs(Way.x)}; }
    Cell Before() const { return Start - Way; }
    Cell Behind() const { return Start + Way * Length; }
    Engine::CellBox Cells() const
    {
        return Engine::CellBox::Of(Start).With(Engine::CellBox::Of(Behind() - Way + Cell(Width - 1, 0)));
    }
};

struct FlowRegion
{
    const RegionPlan* Plan = nullptr;
    int Id = 0;
    int Parent = 0; // from which it is entered; 0 for the first

    // From the shaping of the land on:
    std::vector<Cell> Cells; // walkable, without its neck
    Generator::Neck Neck;
    Cell End{0}; // as far from its neck as there is room

    bool HasPrice() const { return Plan->Lock == SpotKind::Barrier || Plan->Lock == SpotKind::PromotionGate; }
};

/// What a spot is there for; it decides how strong a battle is.
enum class SpotRole
{
    StoryNeck,
    Roadside,
    Building,
    SideRegion,
    Finale // the last battle of the story path, or that of a promotion
};

/// A place that a pass has marked for an object.
struct Spot
{
    SpotKind Kind;
    Cell At; // the lower left of its footprint
    int Region;
    SpotRole Role = SpotRole::Roadside;
    std::optional<std::size_t> Guard; // the spot of the camp that keeps it

    Engine::CellBox Footprint() const;
    /// Nobody walks through it.
    bool IsSolid() const;
};

/// How a map is played: its regions, the necks between them, and the spots of its objects.
struct MapFlow
{
    std::vector<FlowRegion> Regions;
    Cell Origin{0};
    std::vector<Cell> Road; // from the origin to the end of the story path

    // What the content passes mark:
    std::vector<Spot> Spots;
    std::vector<Cell> Lanes; // from the buildings to the road

    FlowRegion& Region(int id) { return Regions.at(static_cast<std::size_t>(id - 1)); }
    const FlowRegion& Region(int id) const { return Regions.at(static_cast<std::size_t>(id - 1)); }
    const FlowRegion& LastOfStory() const;
};

}
