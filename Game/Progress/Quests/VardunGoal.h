#pragma once

#include "Packages/GameEvents/RuntimeSet.h"
#include "Packages/Goals/GoalValue.h"

namespace Vardun
{

class IVardunGameContext;
class VardunRewardChest;
struct RankRewardsDefinition;

/// A quest as designers wrote it: a goal, and the chest that pays for it.
class VardunGoal final : public Orlamet::Goal
{
public:
    bool ShowAsChest = false; // shown and opened as its chest, not as what is in it
    bool CanDoubleRewards = false;
    bool OvverideRewardGraphic = false; // `RewardGraphic` stands for its rewards
    const Engine::Sprite* RewardGraphic = nullptr;
    const VardunRewardChest* RewardChest = nullptr;

    /// Lets its condition find the game's services; before its first update.
    void Initialize(IVardunGameContext& context) const;
    void DeInitialize() const;

    const RankRewardsDefinition& RewardsAt(int arenaRank) const;

private:
    BOOST_DESCRIBE_CLASS(VardunGoal, (Orlamet::Goal),
                         (ShowAsChest, CanDoubleRewards, OvverideRewardGraphic, RewardGraphic, RewardChest), (), ())
};

/// A quest with how far the player has come with it.
using Quest = Orlamet::GoalValue<VardunGoal>;

class ActiveGoalsRuntimeSet final : public Orlamet::RuntimeSet<const VardunGoal*>
{
    BOOST_DESCRIBE_CLASS(ActiveGoalsRuntimeSet, (Orlamet::RuntimeSet<const VardunGoal*>), (), (), ())
};

}
