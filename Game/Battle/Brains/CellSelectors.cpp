/*
 * Picks a cell for the current unit, either by chance or by danger. The second way counts for each
 * distinct cell how many enemies that are not ranged could attack the unit there, and keeps the
 * cells with the lowest count. Ties go to the default selector, then to the battle's own random
 * source.
 */
#include "Game/Battle/Brains/CellSelectors.h"

#include <algorithm>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/IUnit.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

Cell* RandomCellSelector::SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const
{
    return Orlamet::SelectRandom(cells, &context.Random);
}

Cell* FewestPossibleThreatsCellSelector::SelectTarget(const std::vector<Cell*>& cells, BattleContext& context) const
{
    if (cells.empty())
        return nullptr;
    struct Candidate
    {
        Cell* Place;
        int Threats = 0;
    };
    std::vector<Candidate> candidates;
    // Duplicates are dropped, so a cell listed twice gets no better chance in a random pick.
    for (Cell* cell : cells)
        if (std::ranges::find(candidates, cell, &Candidate::Place) == candidates.end())
            candidates.push_back({cell});

    const IUnit& unit = *context.CurrentPlayingUnit;
    for (IUnit* enemy : context.Enemies())
    {
        if (enemy->UnitType() && enemy->UnitType()->Ranged)
            continue;
        const CellSet& reachable = enemy->GetAvailableDestinations(context);
        for (Candidate& candidate : candidates)
            candidate.Threats += enemy->Attack().IsUnitReachableForAttack(context, *enemy, unit, *enemy->FrontCell(),
                                                                          *candidate.Place, reachable);
    }
    // The early return for an empty list matters here, as min needs at least one element. Counts
    // of 2, 0 and 0 leave the last two cells.
    const int fewest = std::ranges::min(candidates, {}, &Candidate::Threats).Threats;
    std::vector<Cell*> safest;
    for (const Candidate& candidate : candidates)
        if (candidate.Threats == fewest)
            safest.push_back(candidate.Place);
    Cell* const chosen = m_DefaultSelector ? m_DefaultSelector->SelectTarget(safest, context) : nullptr;
    // Chance also steps in when the default selector picks nothing.
    return chosen ? chosen : Orlamet::SelectRandom(safest, &context.Random);
}

}
