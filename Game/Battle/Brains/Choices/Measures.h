#pragma once

#include <optional>
#include <vector>

namespace Vardun
{

class BattleContext;
class Cell;
class IPowerCalculatorService;
class IUnit;

// What computer players compare units and cells by.

bool IsRanged(const IUnit& unit);
/// From the nearest of its cells.
int DistanceTo(const IUnit& unit, const Cell& cell);
/// Throws when the battle has none.
const IPowerCalculatorService& PowerCalculatorOf(const BattleContext& context);

/// All that share the highest score, in their order.
template <class T, class Score>
std::vector<T> BestOf(const std::vector<T>& candidates, Score scoreOf)
{
    std::vector<T> best;
    std::optional<std::invoke_result_t<Score, T>> highest;
    for (const T& candidate : candidates)
    {
        const auto score = scoreOf(candidate);
        if (highest && score < *highest)
            continue;
        if (highest != score)
            best.clear();
        highest = score;
        best.push_back(candidate);
    }
    return best;
}

}
