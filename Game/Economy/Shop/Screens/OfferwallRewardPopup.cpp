/*
 * Reads the offerwall credits, pays them out and reports them consumed, all during setup. Claim
 * and the fade-out come later and no longer affect the amount; they only settle whether a currency
 * message for the UI is published.
 */
#include "Game/Economy/Shop/Screens/OfferwallRewardPopup.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Economy/Rewards/Gifts/OfferWallRewardService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(OfferwallRewardPopup);

void OfferwallRewardPopup::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_OfferWallRewardService);
}

Engine::Task<> OfferwallRewardPopup::OnSetupBeforeShow()
{
    m_Claimed = false;
    // The amount is read before CreditsConsumed is called and kept, since the fade-out may still
    // have to send it.
    m_Reward = {m_Currency, Engine::Saturated(m_OfferWallRewardService->GetOfferwallCredits())};
    m_RewardView->SetCurrency(m_Reward);
    m_Currency->Add(m_Reward.Value);
    m_OfferWallRewardService->CreditsConsumed();
    return {};
}

void OfferwallRewardPopup::Claim()
{
    m_Claimed = true;
    CloseScreen();
}

Engine::Task<> OfferwallRewardPopup::OnFadeOut()
{
    // Closing in any way other than Claim sends the amount and the icon's position, before the
    // base class starts its fade.
    if (!m_Claimed)
        Orlamet::Messages::Publish(ChannelId::CURRENCY_CHANGE_UI, m_Reward,
                                   m_RewardView->Icon->Owner().GetPlace().Position());
    return View::OnFadeOut();
}

}
