/*
 * Finds the currency rewards that belong to a number by walking the ranges in their stored order.
 */
#include "Game/Economy/Rewards/RangeBasedRewards.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(RangeRewardDefinition);
ENGINE_TYPE(RangeBasedRewards);

GameCurrencyRewards RangeBasedRewards::GetRewardsInRange(float value) const
{
    // Where ranges touch, order decides: of 1 to 3 and 3 to 5, the value 3 takes whichever stands
    // first.
    for (const RangeRewardDefinition& range : RangeRewards)
        if (range.RangeStart <= value && value <= range.RangeEnd)
            return range.Rewards;
    return {};
}

}
