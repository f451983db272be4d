/*
 * Checks that the provider queues rewards in order of arrival: Rewards shows the oldest, here the
 * chest with source id 7, until Consume drops it and uncovers the battle's.
 */
#include <gmock/gmock.h>

#include "Game/Economy/Rewards/RewardsAcquiredProvider.h"

using namespace Vardun;

TEST(RewardsAcquiredProviderTest, KeepsWhatTheSharedMessageForgets)
{
    RewardsAcquiredProvider provider;
    provider.Add(RewardsAcquiredArgs::Create({}, RewardSource::Chest, 7, "Chest_Slot"));
    provider.Add(RewardsAcquiredArgs::Create({}, RewardSource::Battle, -1, ""));
    EXPECT_EQ(provider.Rewards().SourceId, 7);
    provider.Consume();
    EXPECT_EQ(provider.Rewards().Source, RewardSource::Battle);
    provider.Consume();
    EXPECT_FALSE(provider.HasRewardsForProcessing());
}
