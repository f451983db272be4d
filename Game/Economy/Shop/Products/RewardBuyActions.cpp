/*
 * Turns the contents of a product into reward objects and publishes them on the rewards channel.
 * Currencies and cards go out as they are, while a chest is first looked up in the configuration
 * and rolled into rewards for the player's arena. `Give` wraps every publication and turns an
 * exception into a result, which travels back through the buy action to the code that took the
 * price.
 */
#include "Game/Economy/Shop/Products/RewardBuyActions.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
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
    // Runs before the cards are appended, so only currencies are filtered by amount.
    std::erase_if(rewards, [](const auto& reward) { return reward->Amount <= 0; });
    if (const auto* cards = dynamic_cast<const IRewardUnitCardProduct*>(&product))
        std::ranges::move(cards->RewardCards(), std::back_inserter(rewards));
    return rewards;
}

namespace
{

/// Listeners may throw after the rewards were claimed; a second claim would give them twice.
template <class Announcement>
bool Give(const RewardAmounts& rewards, Announcement announce)
try
{
    // The claimed flags are read only after an exception; a normal return counts as given.
    announce();
    return true;
}
catch (const std::exception& error)
{
    Orlamet::LogOf<BuyAction>().Error("What was bought could not be announced to all: ", error.what());
    // One claimed reward is enough for true: if the first of two was claimed before the throw, the
    // purchase stands and no price is returned. With none claimed the result is false, and an
    // in-game product gives the price back.
    return std::ranges::any_of(rewards, [](const auto& reward) { return reward->Claimed; });
}

}

bool AnnounceShopRewards(RewardAmounts rewards)
{
    return Give(rewards, [&] {
        Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                                   RewardsAcquiredArgs::Create(rewards, RewardSource::Shop, 0, "Shop"));
    });
}

bool ProcessCurrencyBuyAction::ProcessRewards(const GameProduct&, const GameCurrencyRewards& rewards) const
{
    return AnnounceShopRewards(CurrencyRewardAmount::Of(rewards));
}

bool ProcessCardsAndCurrencyBuyAction::ProcessPurchase(const GameProduct& product) const
{
    // The currency interface is required even though cards are collected too; a product with cards
    // alone is refused.
    return dynamic_cast<const IGameRewardsProduct*>(&product) && AnnounceShopRewards(LooseRewardsOf(product));
}

void ShopChestOpener::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_RewardService, m_Configuration, m_BattleProgress);
}

bool ShopChestOpener::Open(const RewardChestType* type, const RewardAmounts& additionalRewards) const
{
    // Before `Initialize` the configuration is null, which ends in false here, ahead of the other
    // two services being used.
    const VardunRewardChest* chest = m_Configuration ? m_Configuration->ChestDefinitions()->GetByType(type) : nullptr;
    if (!chest)
        return false;
    const RewardAmounts rewards =
        m_RewardService->GetRewards(*chest, m_BattleProgress->MaxArenaReached(), additionalRewards);
    return Give(rewards, [&] {
        Orlamet::Messages::Publish(ChannelId::REWARDS_ACQUIRED,
                                   RewardsAcquiredArgs::Create(rewards, RewardSource::Chest, chest->Id(), "Shop"));
        // Published second, so an exception from the rewards message skips it.
        Orlamet::Messages::Publish(ChannelId::CHEST_OPENED, *chest->Chest);
    });
}

}
