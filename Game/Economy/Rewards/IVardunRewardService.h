#pragma once

#include <string>

#include "Game/Economy/Rewards/RewardPreview.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

struct RankRewardsDefinition;

/// Rolls what chests hold. What it gives is new and not claimed: announce it on REWARDS_ACQUIRED.
class IVardunRewardService : public virtual Orlamet::IService
{
public:
    /// Additional currencies are added to the chest's own, or come first; all else that is additional comes last.
    virtual RewardAmounts GetRewards(const VardunRewardChest& chest, int rank,
                                     const RewardAmounts& additionalRewards = {}) = 0;
    /// With the cards of the highest arena reached.
    virtual RewardAmounts GetRewards(const RankRewardsDefinition& row) = 0;

    /// What every roll gives and what the luckiest does: currencies, units, spells, heroes, promotions. Draws nothing.
    virtual RewardPreviews GetRewardTypeCount(const RankRewardsDefinition& row) const = 0;
    /// False for keys when no dungeon is left. Chests then hold gold of the same worth.
    virtual bool HasUseFor(const GameCurrency& currency) const = 0;

    virtual bool HasUseFor(const ScriptableGameCard& card) const = 0;
    /// The reward itself, or gold of the same worth when the player has no use for it. Ask when it is shown or given.
    virtual std::shared_ptr<IRewardAmount> Fit(const std::shared_ptr<IRewardAmount>& reward) const = 0;

    /// Rolls and announces: the player has it all when this returns, and sees it as soon as he can.
    virtual void OpenChest(const VardunRewardChest& chest, int rank, const std::string& sourceName) = 0;
};

}
