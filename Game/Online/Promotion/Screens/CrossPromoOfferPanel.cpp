/*
 * Keeps the shop's offer up to date: showing the screen refreshes at once, and updates repeat that
 * when the interval has passed. A refresh asks the service again for the active item, so an ended
 * or installed one disappears while the shop stays open. An item new to this visit is recorded
 * before it is drawn.
 */
#include "Game/Online/Promotion/Screens/CrossPromoOfferPanel.h"

#include "Engine/Types/Describe.h"
#include "Game/Online/Promotion/Screens/CrossPromoOfferPrefab.h"
#include "Game/Online/Promotion/VardunCrossPromoService.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(CrossPromoOfferPanel);

void CrossPromoOfferPanel::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_CrossPromoService, m_TimeService);
}

void CrossPromoOfferPanel::OnUpdate(float, bool)
{
    if (m_TimeService->Time() - m_TimeLastUpdate >= m_UpdateInterval)
        RefreshPromoItem();
}

void CrossPromoOfferPanel::RefreshPromoItem()
{
    m_TimeLastUpdate = m_TimeService->Time();
    const VardunCrossPromoItem* item = m_CrossPromoService->TryGetActivePromoItem();
    const bool isShown = item && !m_CrossPromoService->IsApplicationInstalled(item->TargetAppId());
    CrossPromoOffer->Owner().SetActive(isShown);
    if (isShown)
        ApplyActivePromo(*item);
}

void CrossPromoOfferPanel::ApplyActivePromo(const VardunCrossPromoItem& item)
{
    // First, since an item has no end to count down to until it was seen.
    if (std::exchange(m_RecordedPromo, &item) != &item)
        m_CrossPromoService->RecordImpression(item.Id(), CrossPromoPlacement::ShopScreen);
    // Done again at every refresh, so a picture that finishes loading later still appears.
    CrossPromoOffer->Setup(item, [this](const std::string& id) { m_CrossPromoService->RecordImpressionClick(id); });
    CrossPromoOffer->UpdateTime(m_TimeService->UtcNow());
}

}
