/*
 * Turns a list of unit cards into promotion rewards or into previews of them. Both methods walk
 * the same list in order and make one object per entry, so what is previewed matches what is
 * generated, entry by entry.
 */
#include "Game/Economy/Rewards/UpgradeCardRewardsDefinition.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/Units/UnitCard.h"

namespace Vardun
{

ENGINE_TYPE(UpgradeCardRewardDefinition);
ENGINE_TYPE(UpgradeCardRewardsDefinition);

RewardAmounts UpgradeCardRewardsDefinition::Generate() const
{
    RewardAmounts amounts;
    // Duplicates are kept: the same card listed twice yields two rewards. An empty list yields an
    // empty result.
    for (const UpgradeCardRewardDefinition& reward : Rewards)
        amounts.push_back(std::make_shared<UpgradeCardRewardAmount>(reward.UpgradeCard));
    return amounts;
}

RewardPreviews UpgradeCardRewardsDefinition::Preview() const
{
    RewardPreviews previews;
    for (const UpgradeCardRewardDefinition& reward : Rewards)
        previews.push_back(std::make_shared<UpgradeCardRewardPreview>(reward.UpgradeCard));
    return previews;
}

}
