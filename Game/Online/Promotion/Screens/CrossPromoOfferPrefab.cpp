/*
 * Fills the offer's labels and picture from an item and copies its id and expiry, so later clicks
 * and time updates need no item. Setup must come before UpdateTime, which counts down to the
 * expiry taken there.
 */
#include "Game/Online/Promotion/Screens/CrossPromoOfferPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Online/Promotion/VardunCrossPromoItem.h"
#include "Packages/Utilities/Text/NumberTexts.h"

namespace Vardun
{

ENGINE_TYPE(CrossPromoOfferPrefab);

void CrossPromoOfferPrefab::Setup(const VardunCrossPromoItem& item, std::function<void(const std::string&)> onClick)
{
    m_PromoItemId = item.Id();
    m_ExpireDateTime = item.ExpireAt();
    m_OnClick = std::move(onClick);
    GemsRewardLabel->SetText("+" + Orlamet::WhiteSpaceFormat(item.Config.GemsReward));
    PromoImage->SetPicture(item.Sprite());
    PromoImage->Owner().SetActive(item.Sprite() != nullptr);
}

void CrossPromoOfferPrefab::UpdateTime(Engine::DateTime utcNow)
{
    m_Countdown.Show(*RemainingTimeLabel, m_ExpireDateTime - utcNow);
}

void CrossPromoOfferPrefab::Click()
{
    // Calling an empty std::function would throw.
    if (m_OnClick)
        m_OnClick(m_PromoItemId);
}

}
