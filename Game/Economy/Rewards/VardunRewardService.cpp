/*
 * Rolls chest and rank rewards, fitted to what the player can still use. A row first passes
 * through the player's needs, then through the random roll; previews take the same fitted row but
 * skip the roll. Opening a chest hands the result on as messages and stores nothing here.
 * Initialize must have run first, since all other paths use the services it fetches.
 */
#include "Game/Economy/Rewards/VardunRewardService.h"

#include "Game/Core/ChannelId.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Economy/Rewards/RewardRoll.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Utilities/Random/IRandom.h"

namespace Vardun
{

void VardunRewardService::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_Random, m_Configuration, m_Progress);
    m_Needs.Initialize(context.ServiceLocator());
}

// The needs are consulted twice: once to fit the row as a whole, and again through the callback
// for single cards during the roll.
RewardAmounts VardunRewardService::Roll(const RankRewardsDefinition& row, int rank) const
{
    const CardUnlocking& unlocking = *m_Configuration->ArenaConfig()->UnlockConfig;
    return RollRewards(m_Needs.Fit(row, unlocking, rank), unlocking, rank, *m_Random,
                       [this](const ScriptableGameCard& card) { return m_Needs.HasUseFor(card); });
}

RewardAmounts VardunRewardService::GetRewards(const VardunRewardChest& chest, int rank,
                                              const RewardAmounts& additionalRewards)
{
    RewardAmounts rewards = Roll(chest.RankRewards->GetRankRewards(rank), rank);
    for (const std::shared_ptr<IRewardAmount>& additional : additionalRewards)
    {
        // Currencies are added to an equal entry of the roll if there is one, otherwise put in
        // front; everything else goes to the end. Two unmatched currencies A and B therefore end
        // up as B, A. Clones are stored, so the caller's list is left as it was.
        if (!dynamic_cast<const CurrencyRewardAmount*>(additional.get()))
            rewards.push_back(additional->Clone());
        else if (!AddToEqual(rewards, *additional))
            rewards.insert(rewards.begin(), additional->Clone());
    }
    return rewards;
}

RewardAmounts VardunRewardService::GetRewards(const RankRewardsDefinition& row)
{
    // Without a chest there is no given rank, so the highest arena reached decides, as it does for
    // the preview below.
    return Roll(row, m_Progress->MaxArenaReached());
}

RewardPreviews VardunRewardService::GetRewardTypeCount(const RankRewardsDefinition& row) const
{
    return PreviewRewards(
        m_Needs.Fit(row, *m_Configuration->ArenaConfig()->UnlockConfig, m_Progress->MaxArenaReached()));
}

void VardunRewardService::OpenChest(const VardunRewardChest& chest, int rank, const std::string& sourceName)
{
    // The rewards are announced before the chest is reported as opened, so listeners of the second
    // message can count on the first having been published.
    Orlamet::Messages::Publish(
        ChannelId::REWARDS_ACQUIRED,
        RewardsAcquiredArgs::Create(GetRewards(chest, rank, {}), RewardSource::Chest, chest.Id(), sourceName));
    Orlamet::Messages::Publish(ChannelId::CHEST_OPENED, *chest.Chest);
}

}
