#pragma once

#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Economy/Rewards/RewardAmount.h"

namespace Vardun
{

class VardunRewardChest;

using CardRewardAmounts = std::vector<std::shared_ptr<CardRewardAmount>>;
using UpgradeCardRewardAmounts = std::vector<std::shared_ptr<UpgradeCardRewardAmount>>;

/// Whoever shows or pays what a battle brings. It is told of the kinds whose interface it has, perhaps several times.
class IRewardsTarget
{
public:
    virtual ~IRewardsTarget() = default;
};

class ICurrencyRewardsTarget : public virtual IRewardsTarget
{
public:
    virtual void SetCurrencyRewards(const GameCurrencyRewards& rewards) = 0;
};

class IChestRewardsTarget : public virtual IRewardsTarget
{
public:
    /// A rank of -1 is that of the battle.
    virtual void SetChestReward(const VardunRewardChest& chest, int rank) = 0;
};

class ICardRewardsTarget : public virtual IRewardsTarget
{
public:
    virtual void SetCardRewards(const CardRewardAmounts& rewards) = 0;
};

class IUpgradeCardRewardTarget : public virtual IRewardsTarget
{
public:
    virtual void SetUpgradeCardReward(const UpgradeCardRewardAmounts& rewards) = 0;
};

/// Something that a battle brings.
class IRewardSetup
{
public:
    virtual ~IRewardSetup() = default;
    /// Hands its rewards to a target of the fitting kind; does nothing with another.
    virtual void DoSetup(IRewardsTarget& target) const = 0;
};

}
