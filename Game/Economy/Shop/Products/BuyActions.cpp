/*
 * Each action asks the product, by dynamic cast, for the interface of what it should hold, then
 * passes the contents to a virtual method of the derived class. A product lacking that interface
 * yields false before the derived class is reached.
 */
#include "Game/Economy/Shop/Products/BuyActions.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(ProcessRewardsBuyAction);
ENGINE_TYPE(ProcessRewardChestAction);
ENGINE_TYPE(ProcessRewardChestAndCurrencyAction);
ENGINE_TYPE(UnlockEntityBuyAction);
ENGINE_TYPE(RewardedVideoAction);

bool ProcessRewardsBuyAction::ProcessPurchase(const GameProduct& product) const
{
    const auto* currencies = dynamic_cast<const IGameRewardsProduct*>(&product);
    return currencies && ProcessRewards(product, currencies->Rewards());
}

bool ProcessRewardChestAction::ProcessPurchase(const GameProduct& product) const
{
    const auto* chest = dynamic_cast<const IRewardChestProduct*>(&product);
    return chest && ProcessRewards(product, chest->RewardChest());
}

bool ProcessRewardChestAndCurrencyAction::ProcessPurchase(const GameProduct& product) const
{
    const auto* chest = dynamic_cast<const IRewardChestProduct*>(&product);
    const auto* currencies = dynamic_cast<const IGameRewardsProduct*>(&product);
    return chest && currencies && ProcessRewards(product, chest->RewardChest(), currencies->Rewards());
}

bool UnlockEntityBuyAction::ProcessPurchase(const GameProduct& product) const
{
    const auto* unlock = dynamic_cast<const IUnlockEntityProduct*>(&product);
    // An id of -1 counts as nothing to unlock and fails here. An id of 0 passes, and an
    // `InGameUnlockProduct` starts with 0.
    return unlock && unlock->EntityId() != -1 && UnlockEntity(product, unlock->EntityId());
}

}
