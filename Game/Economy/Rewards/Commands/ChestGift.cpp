/*
 * Gives a chest's contents directly, has the caller note it, and then shows the popup until it is
 * hidden. SetContexts must come before Give, which uses all three services without a check.
 */
#include "Game/Economy/Rewards/Commands/ChestGift.h"

#include "Game/Core/IVardunConfiguration.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardAmountServiceFactory.h"
#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ChestGift::SetContexts(const Orlamet::ILocator& locator)
{
    Require(locator, m_RewardService, m_Claims, m_VardunConfiguration);
}

// The task holds `screens` and `chest` by reference, so both must live until it ends.
Engine::Task<> ChestGift::Give(Orlamet::IScreenHolder& screens, const VardunRewardChest& chest, int rank,
                               std::function<void()> mark) const
{
    // Worked out once, so that the popup shows the very amounts that were claimed.
    const RewardAmounts rewards = m_RewardService->GetRewards(chest, rank);
    m_Claims->ClaimAll(rewards, &chest);
    mark();

    const RewardChestType* type = chest.Chest->Type;
    const bool mayDouble = m_VardunConfiguration->ChestDefinitions()->DoubleRewardsAvailable(type);
    co_await screens.Show(ChestRewardPopup::ID, {rewards, type, mayDouble, {}}).WaitForHide();
}

}
