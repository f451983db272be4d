/*
 * Shows one offer and waits for the player's decision on it. Setup stores the offer and clears the
 * former press, the template's click event sets m_BuyClicked, and WaitForBuyClickOrClose polls
 * that flag once a frame.
 */
#include "Game/Economy/Offers/Screens/SpecialOfferPopup.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Game/Economy/Offers/Screens/SpecialOfferMonoTemplate.h"
#include "Packages/Utilities/Components/SoundEffect.h"

namespace Vardun
{

ENGINE_TYPE(SpecialOfferPopup);

void SpecialOfferPopup::Initialize(IVardunGameContext&)
{
    Offer->OnProductClick.Add(this, &SpecialOfferPopup::OnClick);
}

Engine::Task<> SpecialOfferPopup::OnSetupBeforeShow(ISpecialOfferWithPrefab* offerWithPrefab)
{
    m_ShownOffer = offerWithPrefab;
    Offer->SetOffer(*offerWithPrefab);
    Reset();
    return {};
}

Engine::Task<> SpecialOfferPopup::OnFadeIn()
{
    co_await View::OnFadeIn();
    OnSpecialOfferShow(*m_ShownOffer);
}

Engine::Task<bool> SpecialOfferPopup::WaitForBuyClickOrClose(Engine::CancelToken cancelToken)
{
    if (PopupSFX && m_Opened)
        PopupSFX->Play();
    // A press recorded before the wait begins returns true at once, even when the token is already
    // cancelled.
    while (m_Opened && !m_BuyClicked && !m_ShownOffer->Expired())
    {
        co_await Engine::NextFrame();
        if (cancelToken.IsCancelled())
            co_return false;
    }
    co_return m_BuyClicked;
}

}
