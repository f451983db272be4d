/*
 * Looks up healing time and cost by a unit's rarity. For a unit in a stack, it takes the smaller
 * of that figure and an even share of the stack's limit.
 */
#include "Game/Cards/Units/UnitConfigurations.h"

#include "Engine/Types/Describe.h"

ENGINE_TYPE(Vardun::HealingTime);
ENGINE_TYPE(Vardun::HealingCost);
ENGINE_TYPE(Vardun::UnitConfigurations);

namespace Vardun
{

template <class Row>
static const Row& RowOf(const std::vector<Row>& rows, int rarity)
{
    // The first matching row wins; rows without a rarity are passed over.
    for (const Row& row : rows)
        if (row.Ratiry && row.Ratiry->Value == rarity)
            return row;
    throw std::out_of_range("Nothing is set for healing units of rarity " + std::to_string(rarity));
}

int UnitConfigurations::GetHealTime(const IUnitTemplate& card) const
{
    return static_cast<int>(RowOf(HealingTimes, card.Rarity()).Time.Value().TotalSeconds());
}

float UnitConfigurations::GetHealCost(const IUnitTemplate& card) const
{
    return RowOf(HealingCosts, card.Rarity()).HealCost;
}

Engine::TimeSpan UnitConfigurations::GetHealTime(const IUnitTemplate& card, int stackSize) const
{
    // With 60 seconds a unit and a limit of 3600, a stack of 100 takes 36 each and one of 10 takes
    // 60. Sizes below 1 count as 1, which avoids a division by zero.
    return std::min(Engine::TimeSpan(0, 0, GetHealTime(card)), LongestStackHealing.Value() / std::max(stackSize, 1));
}

float UnitConfigurations::GetHealCost(const IUnitTemplate& card, int stackSize) const
{
    return std::min(GetHealCost(card), HighestStackCost / static_cast<float>(std::max(stackSize, 1)));
}

}
