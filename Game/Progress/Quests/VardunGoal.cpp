/*
 * Passes service setup and teardown on to a quest's condition, and looks up the chest's rewards
 * for an arena rank.
 */
#include "Game/Progress/Quests/VardunGoal.h"

#include "Engine/Types/Describe.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Economy/Rewards/RankRewardsDefinitions.h"
#include "Game/Progress/Quests/GoalConditions.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(VardunGoal);
ENGINE_TYPE(ActiveGoalsRuntimeSet);

void VardunGoal::Initialize(IVardunGameContext& context) const
{
    // Conditions that don't derive from ServiceGoalCondition need no services; for them, and for a
    // null condition, the cast yields null and nothing happens.
    if (const auto* condition = dynamic_cast<const ServiceGoalCondition*>(Condition))
        condition->Initialize(context);
}

void VardunGoal::DeInitialize() const
{
    if (const auto* condition = dynamic_cast<const ServiceGoalCondition*>(Condition))
        condition->DeInitialize();
}

const RankRewardsDefinition& VardunGoal::RewardsAt(int arenaRank) const
{
    Orlamet::Guard::ThrowIfNull(RewardChest);
    return RewardChest->RankRewards->GetRankRewards(arenaRank);
}

}
