/*
 * Runs one offer from setup to answer. Setup copies the expiry and lets a click set a flag; the
 * wait then ends when that flag is set or the screen has left the stack.
 */
#include "Game/Online/Promotion/Screens/CrossPromoOfferPopup.h"

#include "Engine/Types/Describe.h"
#include "Game/Online/Promotion/Screens/CrossPromoOfferPrefab.h"
#include "Game/Online/Promotion/VardunCrossPromoItem.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Utilities/Components/SoundEffect.h"

namespace Vardun
{

ENGINE_TYPE(CrossPromoOfferPopup);

void CrossPromoOfferPopup::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_TimeService);
}

Engine::Task<> CrossPromoOfferPopup::OnSetupBeforeShow(const VardunCrossPromoItem* item)
{
    // A claim left from an earlier showing would end the next wait at once.
    m_ClaimClicked = false;
    m_ExpireAtUtc = item->ExpireAt();
    CrossPromoOffer->Setup(*item, [this](const std::string&) { m_ClaimClicked = true; });
    CrossPromoOffer->UpdateTime(m_TimeService->UtcNow());
    return {};
}

void CrossPromoOfferPopup::OnUpdate(float, bool isTopScreen)
{
    // At the exact expiry the countdown still gets its zero. After that a covered popup stays
    // until it is on top.
    if (const Engine::DateTime now = m_TimeService->UtcNow(); now <= m_ExpireAtUtc)
        CrossPromoOffer->UpdateTime(now);
    else if (isTopScreen)
        CloseScreen();
}

Engine::Task<bool> CrossPromoOfferPopup::WaitForClaimOrClose()
{
    if (PopupSFX)
        PopupSFX->Play();
    co_await Engine::WaitUntil([this] { return m_ClaimClicked || !m_ScreenOnStack; });
    co_return m_ClaimClicked;
}

}
