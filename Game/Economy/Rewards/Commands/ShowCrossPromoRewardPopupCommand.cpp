/*
 * Looks up the active promotion item, offers its gems as the reward and records the claim under
 * the item's id. The item found while preparing stays in a field that the two later steps read, so
 * the claim is recorded for the same item that set the reward.
 */
#include "Game/Economy/Rewards/Commands/ShowCrossPromoRewardPopupCommand.h"

#include "Game/Core/Currencies/CurrencySettings.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Online/Promotion/VardunCrossPromoItem.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

void ShowCrossPromoRewardPopupCommand::OnSetContexts(Orlamet::ILocator& locator)
{
    RewardsGainCommand::OnSetContexts(locator);
    Require(locator, m_VardunCrossPromoService);
}

Engine::Task<bool> ShowCrossPromoRewardPopupCommand::OnPrepareAndShow()
{
    m_PromoItemToProcess = m_VardunCrossPromoService->TryGetActivePromoItem();
    // False when there is no active item, and so nothing to give.
    co_return m_PromoItemToProcess != nullptr;
}

RewardsAcquiredArgs ShowCrossPromoRewardPopupCommand::GetRewards()
{
    // There is no null check: this relies on OnPrepareAndShow having found an item.
    const RemotePromoItem& promoted = m_PromoItemToProcess->Config;
    const RewardAmounts gems{
        std::make_shared<CurrencyRewardAmount>(SettingsManager::CurrencySettings().Gems, promoted.GemsReward)};
    return RewardsAcquiredArgs::Create(gems, RewardSource::CrossPromo, 0, promoted.Id);
}

void ShowCrossPromoRewardPopupCommand::OnRewardsClaimed()
{
    m_VardunCrossPromoService->RecordInstallationClaimed(m_PromoItemToProcess->Config.Id);
}

}
