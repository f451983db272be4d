/*
 * Small yes-or-no questions about the state of rewards, for code that works with conditions. Two
 * of them ask a provider handed to them and are exact opposites; the other two ask a service.
 * Nothing is stored, so each call to IsTrue gives the answer of that moment.
 */
#pragma once

#include "Game/Core/Conditions/ServiceCondition.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Game/Economy/Rewards/RewardsAcquiredProvider.h"

namespace Vardun
{

/// Rewards wait to be shown.
class HasRewardsToProcess final : public Orlamet::Condition
{
public:
    explicit HasRewardsToProcess(const RewardsAcquiredProvider& rewardProvider) : m_RewardProvider(rewardProvider) {}

    bool IsTrue() override { return m_RewardProvider.HasRewardsForProcessing(); }

private:
    // Held by reference, so the provider must outlive the condition.
    const RewardsAcquiredProvider& m_RewardProvider;
};

/// For what comes unasked: it must not step between a chest and its contents.
class AllRewardsAreShown final : public Orlamet::Condition
{
public:
    explicit AllRewardsAreShown(const RewardsAcquiredProvider& rewardProvider) : m_RewardProvider(rewardProvider) {}

    bool IsTrue() override { return !m_RewardProvider.HasRewardsForProcessing(); }

private:
    const RewardsAcquiredProvider& m_RewardProvider;
};

/// In the first one.
class HaveChestInSlot final : public ServiceCondition<IVardunChestSlotsService>
{
public:
    // Slots count from 0; a chest in a later slot alone does not make this true.
    bool IsTrue() override { return Service().IsSlotFilled(0); }
};

// True from the first credit on; a balance of 0 shows nothing.
class ShouldShowOfferwallCredits final : public ServiceCondition<IOfferWallRewardService>
{
public:
    bool IsTrue() override { return Service().GetOfferwallCredits() > 0; }
};

}
