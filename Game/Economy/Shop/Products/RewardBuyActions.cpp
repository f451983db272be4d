#include "Game/Economy/Shop/Products/RewardBuyActions.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ProcessCurrencyBuyAction);
ENGINE_TYPE(ProcessCardsAndCurrencyBuyAction);
ENGINE_TYPE(ProcessCurrencyAndChestBuyAction);
ENGINE_TYPE(RewardChestBuyAction);

RewardAmounts LooseRewardsOf(const GameProduct& product)
{
    RewardAmounts rewards;
    if (const auto* currencies = dynamic_cast<const IGameRewardsProduct*>(&product))
        rewards = CurrencyRewardAmount::Of(currencies->Rewards());
    std::erase_if(rewards, [](const auto& reward) { return reward->Amount <= 0; });
    if (const auto* cards = dynamic_cast<const IRewardUnitCardProduct*>(&product))
        std::ranges::move(cards->RewardCards(), std::back_inserter(rewards));
    return rewards;
}

void AnnounceShopRewards(RewardAmounts rewards)
{
    Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                               RewardsAcquiredArgs::Create(std::move(rewards), RewardSource::Shop, 0, "Shop"));
}

bool ProcessCurrencyBuyAction::ProcessRewards(const GameProduct&, const GameCurrencyRewards& rewards) const
{
    AnnounceShopRewards(CurrencyRewardAmount::Of(rewards));
    return true;
}

bool ProcessCardsAndCurrencyBuyAction::ProcessPurchase(const GameProduct& product) const
{
    if (!dynamic_cast<const IGameRewardsProduct*>(&product))
        return false;
    AnnounceShopRewards(LooseRewardsOf(product));
    return true;
}

void ShopChestOpener::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_RewardService, m_Configuration, m_BattleProgress);
}

bool ShopChestOpener::Open(const RewardChestType* type, const RewardAmounts& additionalRewards) const
{
    const VardunRewardChest* chest = m_Configuration ? m_Configuration->ChestDefinitions()->GetByType(type) : nullptr;
    if (!chest)
        return false;
    RewardAmounts rewards = m_RewardService->GetRewards(*chest, m_BattleProgress->MaxArenaReached(), additionalRewards);
    Orlamet::Messages::Publish(
        ChannelId::REWARDS_ACQUIRED,
        RewardsAcquiredArgs::Create(std::move(rewards), RewardSource::Chest, chest->Id(), "Shop"));
    Orlamet::Messages::Publish(ChannelId::CHEST_OPENED, *chest->Chest);
    return true;
}

}
