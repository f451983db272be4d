/*
 * Fills the views for league rewards: a single amount with its icon and count, and a band row that
 * writes its range and hands its rewards to a panel of such amounts.
 */
#include "Game/Progress/League/Screens/LeaderboardRewards.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/RangeBasedRewards.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(LeaderboardReward);
ENGINE_TYPE(LeaderboarRewardsPanel);
ENGINE_TYPE(RangeRewardRow);

void LeaderboardReward::SetReward(const CurrencyChange& change)
{
    Reward = change;
    RewardIcon->SetPicture(change.Currency->Icon);
    Count->SetText(Orlamet::WhiteSpaceFormat(change.Value));
}

void RangeRewardRow::SetRewards(const RangeRewardDefinition& range)
{
    const std::string first = Orlamet::AddOrdinal(Engine::Truncate(range.RangeStart));
    const std::string last = Orlamet::AddOrdinal(Engine::Truncate(range.RangeEnd));
    // Bounds that truncate to the same place show one ordinal, so 1 to 1 reads 1st, while 4 to 10
    // reads 4th - 10th.
    RangeText->SetText(first == last ? first : first + " - " + last);
    ReweardsPanel->Create(range.Rewards.Rewards);
    // Only a band that starts at 1 or below goes on to the look of the first place.
    if (range.RangeStart > 1.0f)
        return;
    Background->SetTint(FirstColor);
    if (FirstSprite)
        Background->SetPicture(FirstSprite);
}

}
