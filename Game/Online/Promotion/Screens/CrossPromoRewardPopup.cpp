/*
 * Shows an item's gem reward and publishes it with the icon's position when the popup leaves the
 * stack, whether by Claim or otherwise.
 */
#include "Game/Online/Promotion/Screens/CrossPromoRewardPopup.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Online/Promotion/VardunCrossPromoItem.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

ENGINE_TYPE(CrossPromoRewardPopup);

Engine::Task<> CrossPromoRewardPopup::OnSetupBeforeShow(const VardunCrossPromoItem* item)
{
    m_Claimed = false;
    m_Reward = {m_Currency, item->Config.GemsReward};
    m_RewardView->SetCurrency(m_Reward);
    return {};
}

void CrossPromoRewardPopup::OnHide(bool stayOnStack, bool)
{
    // A hide that stays on the stack skips the exchange, so the flag is still unused for the final
    // one.
    if (!stayOnStack && !std::exchange(m_Claimed, true))
        Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, m_Reward,
                                   m_RewardView->Icon->Owner().GetPlace().Position());
}

}
