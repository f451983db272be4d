/*
 * Hands stored rewards to targets. Each DoSetup asks by dynamic_cast whether the target has the
 * interface for its kind and otherwise returns quietly, so a caller can offer every setup to one
 * target. The two Merge methods append the entries of another setup of the same class.
 */
#include "Game/Economy/Rewards/Battle/RewardSetups.h"

#include "Engine/Types/Describe.h"
#include "Game/Cards/ScriptableGameCard.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

namespace Vardun
{

ENGINE_TYPE(CurrencyRewardSetup);
ENGINE_TYPE(ConcreteCardReward);
ENGINE_TYPE(CardRewardSetup);
ENGINE_TYPE(ChestRewardsSetup);

void CurrencyRewardSetup::DoSetup(IRewardsTarget& target) const
{
    if (auto* fitting = dynamic_cast<ICurrencyRewardsTarget*>(&target))
        fitting->SetCurrencyRewards(GameCurrencyRewards{Rewards});
}

void CurrencyRewardSetup::Merge(const IRewardSetup& other)
{
    // Copied first, because a vector may not insert a range of its own, as would happen when a
    // setup is merged with itself. Another class makes the reference cast throw std::bad_cast, so
    // CanMerge is to be asked before.
    const std::vector<CurrencyChange> more = dynamic_cast<const CurrencyRewardSetup&>(other).Rewards;
    Rewards.insert(Rewards.end(), more.begin(), more.end());
}

CardRewardAmounts CardRewardSetup::CreateConcreteCardRewards() const
{
    CardRewardAmounts amounts;
    // An entry for which no amount is made is left out, so the result can be shorter than
    // CardRewards.
    for (const ConcreteCardReward& reward : CardRewards)
        if (auto amount = CardRewardAmount::CreateCardRewardAmount(reward.Card, reward.Count))
            amounts.push_back(std::move(amount));
    return amounts;
}

void CardRewardSetup::DoSetup(IRewardsTarget& target) const
{
    if (auto* fitting = dynamic_cast<ICardRewardsTarget*>(&target))
        fitting->SetCardRewards(CreateConcreteCardRewards());
}

void CardRewardSetup::Merge(const IRewardSetup& other)
{
    const std::vector<ConcreteCardReward> more = dynamic_cast<const CardRewardSetup&>(other).CardRewards;
    CardRewards.insert(CardRewards.end(), more.begin(), more.end());
}

void ChestRewardsSetup::DoSetup(IRewardsTarget& target) const
{
    auto* fitting = dynamic_cast<IChestRewardsTarget*>(&target);
    if (fitting && ChestReward)
        fitting->SetChestReward(*ChestReward, Rank);
}

void UpgradeCardRewardSetup::DoSetup(IRewardsTarget& target) const
{
    auto* fitting = dynamic_cast<IUpgradeCardRewardTarget*>(&target);
    if (!fitting)
        return;
    // One amount for each listed card; an empty list is still handed over.
    UpgradeCardRewardAmounts amounts;
    for (const UnitCard* card : UpgradeCards)
        amounts.push_back(std::make_shared<UpgradeCardRewardAmount>(card));
    fitting->SetUpgradeCardReward(amounts);
}

}
