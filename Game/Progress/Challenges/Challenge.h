/*
 * Joins a challenge's modules to its rewards: the class is the listener for points and claims, and
 * also the filter that the rewards module hands on when rewards are drawn. Initialise has to come
 * before Start, which uses the services and the data set there.
 */
#pragma once

#include "Game/Progress/Challenges/ChallengeRewardsModule.h"
#include "Game/Progress/Challenges/IChallenge.h"

namespace Vardun
{

class IBattleProgressService;

/// Adds up the points of its modules, and gives the player the rewards that he claims.
class Challenge final : public IChallenge,
                        public IChallengePointsChangedListener,
                        public IChallengeRewardsClaimedListener,
                        public ISerializedRewardFilter
{
public:
    Challenge(const ChallengeSettings& settings, ChallengeModules modules);

    const ChallengeSettingId& ChallengeId() const override { return m_ChallengeId; }
    IChallengeRewards& Rewards() override { return m_RewardsModule; }
    const ChallengeModules& Modules() const override { return m_Modules; }
    int CurrentPoints() const override { return m_CurrentData.CurrentPoints; }
    bool IsFreshStart() const override { return m_IsFreshStart; }
    void SetFreshStart(bool isFresh) override;

    void Initialise(IVardunGameContext& context, IChallengeDataRepository& repository) override;
    void DeInitialize() override;
    void Start() override;
    void Finish() override;

    void OnPointsChange(int pointChange) override;
    void OnRewardClaimed(const RewardAmounts& rewards) override;
    /// No module objects to it as the reward of a step.
    bool IsValid(const IRewardAmount& reward) const override;

private:
    void Stop();
    void SaveData();

    ChallengeSettingId m_ChallengeId;
    // Set by Initialise when the run has no saved arena rank; afterwards only SetFreshStart
    // changes it.
    bool m_IsFreshStart = false;
    // True from the end of Start until Stop; points that come outside that time are dropped.
    bool m_IsRunning = false;
    IChallengeDataRepository* m_ChallengeData = nullptr;
    // From Start on, m_RewardsModule holds a pointer into it, so it must keep its address.
    CurrentChallengeData m_CurrentData;
    ChallengeModules m_Modules;
    ChallengeRewardsModule m_RewardsModule;
    IBattleProgressService* m_BattleProgressService = nullptr;
};

}
