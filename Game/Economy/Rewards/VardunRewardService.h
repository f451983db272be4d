/*
 * Declares the reward service that joins the player's needs, the random source, the arena
 * configuration and the battle progress. Questions about usefulness go straight to the needs
 * object, while rolls and previews combine it with the configuration. The service keeps no rewards
 * between calls.
 */
#pragma once

#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/PlayerNeeds.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{
class IRandomService;
}

namespace Vardun
{

class IBattleProgressService;
class IVardunConfiguration;

class VardunRewardService final : public IVardunRewardService, public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}

    RewardAmounts GetRewards(const VardunRewardChest& chest, int rank, const RewardAmounts& additionalRewards) override;
    RewardAmounts GetRewards(const RankRewardsDefinition& row) override;
    RewardPreviews GetRewardTypeCount(const RankRewardsDefinition& row) const override;
    bool HasUseFor(const GameCurrency& currency) const override { return m_Needs.HasUseFor(currency); }
    bool HasUseFor(const ScriptableGameCard& card) const override { return m_Needs.HasUseFor(card); }
    std::shared_ptr<IRewardAmount> Fit(const std::shared_ptr<IRewardAmount>& reward) const override
    {
        return m_Needs.Fit(reward);
    }
    void OpenChest(const VardunRewardChest& chest, int rank, const std::string& sourceName) override;

private:
    /* Shared by both GetRewards overloads, so chests and plain rows follow the same fitting and
       the same rules. */
    RewardAmounts Roll(const RankRewardsDefinition& row, int rank) const;

    PlayerNeeds m_Needs;
    /* These three are borrowed, not owned, and stay null until Initialize. */
    Orlamet::IRandomService* m_Random = nullptr;
    IVardunConfiguration* m_Configuration = nullptr;
    IBattleProgressService* m_Progress = nullptr;
};

}
