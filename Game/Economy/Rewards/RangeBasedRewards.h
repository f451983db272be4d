#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Types/Type.h"
#include "Game/Core/Currencies/CurrencyChange.h"

namespace Vardun
{

/// Both ends belong to it.
struct RangeRewardDefinition
{
    float RangeStart = 0.0f;
    float RangeEnd = 0.0f;
    GameCurrencyRewards Rewards;

    BOOST_DESCRIBE_CLASS(RangeRewardDefinition, (), (RangeStart, RangeEnd, Rewards), (), ())
};

/// Currencies by a number, such as the place in a league.
class RangeBasedRewards : public Engine::Asset
{
public:
    std::vector<RangeRewardDefinition> RangeRewards;

    /// Those of the first range that holds the value; none when there is no such range.
    GameCurrencyRewards GetRewardsInRange(float value) const;

    static constexpr Engine::StoredName StoredNames[] = {{"RangeRewards", "_RangeRewards"}};

private:
    BOOST_DESCRIBE_CLASS(RangeBasedRewards, (Engine::Asset), (RangeRewards), (), ())
};

}
