/*
 * Joins each region that has a parent to it by a straight way through the wilds. From the parent's
 * cells lines are drawn, shortened, tested for leaks and scored, and the best is written into
 * `Owner`. Regions are handled in turn, so later ones see the necks already cut.
 */
#include "MapGenerator/Land/Necks.h"

#include "MapGenerator/Land/Survey.h"

namespace Generator
{

namespace
{

constexpr int ThickestWall = 9;

/// A straight line through a wall. Where it leaves the parent's land at a slant, its first cells are not a neck yet.
struct Passage
{
    Engine::CellBox Cells;
    Generator::Neck Neck;
};

bool BeginsInTheWilds(const Survey& survey, const Neck& neck)
{
    // Takes in the cell on each flank: with a width of 1, sides -1, 0 and 1.
    for (int side = -1; side <= neck.Width; side++)
        if (survey.OwnerAt(neck.Start + neck.Across() * side) != Survey::Wild)
            return false;
    return true;
}

/// From a cell of the parent; none when it does not end in the region.
std::optional<Passage> PassageFrom(const Survey& survey, const Cell& first, const Cell& way, const FlowRegion& region)
{
    Neck neck{first + way, way, 0, region.Plan->Lock == SpotKind::PromotionGate ? 2 : 1};
    while (neck.Length < ThickestWall && survey.OwnerAt(neck.Behind()) == Survey::Wild)
        neck.Length++;
    if (survey.OwnerAt(neck.Behind()) != region.Id)
        return {};
    // Taken before the shortening, so that the cells cut off are still part of the passage;
    // `CutNecks` gives them to the parent.
    const Engine::CellBox cells = neck.Cells();
    for (; neck.Length > 0 && !BeginsInTheWilds(survey, neck); neck.Length--)
        neck.Start += way;
    // `IsTight` keeps the first rows, as many as the neck is wide, clear of both regions; at least
    // one row must follow them.
    return neck.Length > neck.Width ? std::optional(Passage{cells, neck}) : std::nullopt;
}

/// Nobody gets round its lock, and it opens no other way.
bool IsTight(const Survey& survey, const Passage& passage, const FlowRegion& region)
{
    const Neck& neck = passage.Neck;
    for (const Cell cell : passage.Cells.Grown(1))
    {
        const Cell offset = cell - neck.Start;
        const int depth = offset.x * neck.Way.x + offset.y * neck.Way.y;
        // With a width of 2, rows 0 and 1 may touch no region at all, the rows before them only
        // the parent and the rows after only the region.
        const int allowed = depth < 0 ? region.Parent : depth >= neck.Width ? region.Id : Survey::Wild;
        if (const int owner = survey.OwnerAt(cell); owner != Survey::Wild && owner != allowed)
            return false;
    }
    return true;
}

/// Other locks keep their distance, and both ends open into wide land.
float ScoreOf(const Survey& survey, const Passage& passage, const FlowRegion& region, const Flood& clearance)
{
    const Neck& neck = passage.Neck;
    const Cell size = passage.Cells.Size();
    const auto roomAt = [&](const Cell& cell) {
        return survey.OwnerAt(cell) == Survey::Wild ? 0.0f : std::min(clearance.CostAt(cell), 2.0f);
    };
    // Both ends together earn at most 8. A line of 1 by 5 cells costs 12, a doorway 3 away costs
    // 2.1, and another neck 4 away costs 4.
    float score = 2.0f * (roomAt(neck.Before() - neck.Way) + roomAt(neck.Behind() + neck.Way));
    for (const FlowRegion& other : survey.Flow.Regions)
        if (other.Neck.Length > 0)
            score -= std::max(6.0f - Distance(neck.Start, other.Neck.Start), 0.0f) * 2.0f;
    return score - 2.0f * static_cast<float>(size.x + size.y) -
           0.7f * Distance(neck.Start, survey.Doorways[static_cast<std::size_t>(region.Id)]);
}

Passage BestPassage(const Survey& survey, const FlowRegion& region, const Flood& clearance)
{
    Passage best;
    float highest = -Flood::Never;
    for (const Cell& before : survey.Flow.Region(region.Parent).Cells)
        for (const Cell& way : Engine::Sides)
        {
            // The gate of a promotion has a front, and it faces down.
            if (region.Plan->Lock == SpotKind::PromotionGate && way != Cell(0, 1))
                continue;
            const std::optional<Passage> passage = PassageFrom(survey, before, way, region);
            if (!passage || !IsTight(survey, *passage, region))
                continue;
            if (const float score = ScoreOf(survey, *passage, region, clearance); score > highest)
            {
                highest = score;
                best = *passage;
            }
        }
    // A passage that was found is longer than it is wide, so a length of 0 means that there was
    // none.
    if (best.Neck.Length == 0)
        survey.Setup.Refuse(region.Id, "no straight neck leads into it");
    return best;
}

}

void CutNecks(Survey& survey)
{
    const Flood clearance = survey.Clearance();
    // Listed for all regions before the first cut, so that no neck sets out from the cells of
    // another.
    for (FlowRegion& region : survey.Flow.Regions)
        region.Cells = survey.CellsOf(region.Id);
    for (FlowRegion& region : survey.Flow.Regions)
    {
        if (region.Parent == 0)
            continue;
        const Passage passage = BestPassage(survey, region, clearance);
        region.Neck = passage.Neck;
        for (const Cell cell : passage.Cells)
            survey.Owner[cell] = passage.Neck.Cells().Holds(cell) ? region.Id : region.Parent;
    }
}

}
