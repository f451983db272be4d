/*
 * Collects rewards by acting as a target itself: an added setup calls back into the private
 * setters, which store its rewards as new setups, and filling later replays those to another
 * target.
 */
#include "Game/Economy/Rewards/Battle/RewardsSetupCollection.h"

namespace Vardun
{

void RewardsSetupCollection::AddRewards(const IRewardSetup& setup)
{
    setup.DoSetup(*this);
}

void RewardsSetupCollection::FillRewardsTarget(IRewardsTarget& target) const
{
    // The target must not be this collection, as its setters may grow m_Setups during the loop.
    for (const auto& held : m_Setups)
        std::visit([&](const IRewardSetup& setup) { setup.DoSetup(target); }, held);
}

// Keeps at most one setup of the class. Adding currencies, a chest and currencies again leaves two
// entries: the merged currencies in first place, then the chest.
template <class TSetup>
void RewardsSetupCollection::MergeOrAppend(TSetup setup)
{
    for (auto& held : m_Setups)
        if (auto* same = std::get_if<TSetup>(&held))
            return same->Merge(setup);
    m_Setups.emplace_back(std::move(setup));
}

void RewardsSetupCollection::SetCurrencyRewards(const GameCurrencyRewards& rewards)
{
    MergeOrAppend(CurrencyRewardSetup(rewards));
}

void RewardsSetupCollection::SetChestReward(const VardunRewardChest& chest, int rank)
{
    m_Setups.emplace_back(ChestRewardsSetup(&chest, rank));
}

void RewardsSetupCollection::SetCardRewards(const CardRewardAmounts& rewards)
{
    CardRewardSetup setup;
    // Keeps card and count, not the shared amounts; filling makes new ones.
    for (const auto& reward : rewards)
        setup.CardRewards.push_back({reward->Card, reward->Amount});
    MergeOrAppend(std::move(setup));
}

void RewardsSetupCollection::SetUpgradeCardReward(const UpgradeCardRewardAmounts& rewards)
{
    UpgradeCardRewardSetup setup;
    for (const auto& reward : rewards)
        setup.UpgradeCards.push_back(reward->UpgradeCard);
    m_Setups.emplace_back(std::move(setup));
}

}
