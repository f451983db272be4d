#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Economy/Rewards/RewardPreview.h"

namespace Vardun
{

struct UpgradeCardRewardDefinition
{
    const UnitCard* UpgradeCard = nullptr;

    BOOST_DESCRIBE_CLASS(UpgradeCardRewardDefinition, (), (UpgradeCard), (), ())
};

/// Unit cards that are promoted as a reward.
class UpgradeCardRewardsDefinition : public Engine::Asset
{
public:
    std::vector<UpgradeCardRewardDefinition> Rewards;

    /// New ones, one an entry.
    RewardAmounts Generate() const;
    RewardPreviews Preview() const;

private:
    BOOST_DESCRIBE_CLASS(UpgradeCardRewardsDefinition, (Engine::Asset), (Rewards), (), ())
};

}
