#pragma once

#include <variant>

#include "Game/Economy/Rewards/Battle/RewardSetups.h"

namespace Vardun
{

/// All that a battle brings. It notes what a setup hands over at the time of its adding, and so neither changes nor
/// needs the setup afterwards: a map object may be gone before its rewards are shown.
class RewardsSetupCollection final : public ICurrencyRewardsTarget,
                                     public IChestRewardsTarget,
                                     public ICardRewardsTarget,
                                     public IUpgradeCardRewardTarget
{
public:
    /// Currencies join the currencies that are there, and cards the cards; all else is appended.
    void AddRewards(const IRewardSetup& setup);
    /// In order.
    void FillRewardsTarget(IRewardsTarget& target) const;
    bool IsEmpty() const { return m_Setups.empty(); }

private:
    void SetCurrencyRewards(const GameCurrencyRewards& rewards) override;
    void SetChestReward(const VardunRewardChest& chest, int rank) override;
    void SetCardRewards(const CardRewardAmounts& rewards) override;
    void SetUpgradeCardReward(const UpgradeCardRewardAmounts& rewards) override;

    template <class TSetup>
    void MergeOrAppend(TSetup setup);

    std::vector<std::variant<CurrencyRewardSetup, CardRewardSetup, ChestRewardsSetup, UpgradeCardRewardSetup>> m_Setups;
};

}
