/*
 * Keeps the list of promoted games and tells listeners what the player does with them. Initialize
 * finds the services and creates the persistence that OnStart needs, and OnStart fills the list
 * that the Record methods search by id. An impression or a claimed reward changes the item, is
 * saved and only then announced, while a click or a close is announced without saving.
 * DeInitialize cancels the sprite loads and drops the listeners.
 */
#include "Game/Online/Promotion/VardunCrossPromoService.h"

#include "Game/Core/VardunRemoteConfigService.h"
#include "Game/Economy/Shop/Store/IVardunShopDataService.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

void VardunCrossPromoService::Initialize(Orlamet::IGameContext& context)
{
    Require(context.ServiceLocator(), m_TimeService, m_VardunRemoteConfigService, m_VardunShopDataService);
    m_VardunPromoPersistence.emplace(Orlamet::Require<Orlamet::IPersistenceManager>(context.ServiceLocator()));
}

void VardunCrossPromoService::DeInitialize()
{
    m_Cts.Cancel();
    for (auto* event : {&ImpressionShown, &ImpressionClicked, &ImpressionClosed, &InstallationClaimed})
        event->Clear();
}

void VardunCrossPromoService::OnStart()
{
    m_CrossPromoItems = m_VardunPromoPersistence->Load(m_VardunRemoteConfigService->Config().CrossPromoItems);
}

bool VardunCrossPromoService::IsItemActive(const VardunCrossPromoItem& item) const
{
    // Without an expiry the time does not matter. The comparison is strict, so an item that ends
    // at 12:00:00 is still active at that very moment.
    const bool hasExpired = item.PersistentData.HasExpiry() && m_TimeService->UtcNow() > item.ExpireAt();
    // The payer condition works both ways: when it is false, a player who pays does not see the
    // item.
    return !item.Rewarded() && !hasExpired && m_VardunShopDataService->IsPayer() == item.Config.ConditionIsPayer;
}

void VardunCrossPromoService::OnActiveItemSelected(VardunCrossPromoItem& item)
{
    constexpr float timeout = 8.0f;
    // A sprite in any other state is left alone, so selecting the item again does not start
    // another load.
    if (item.SpriteStatus() == Orlamet::RemoteSpriteStatus::Idle)
        item.LoadSpriteWithTimeoutAsync(timeout, m_Cts.Token()).Forget();
}

VardunCrossPromoItem* VardunCrossPromoService::Find(const std::string& promoItemId)
{
    const auto found = std::ranges::find(m_CrossPromoItems, promoItemId, &VardunCrossPromoItem::Id);
    // Points into the list itself, so it must not be kept once OnStart fills the list anew.
    return found == m_CrossPromoItems.end() ? nullptr : &*found;
}

void VardunCrossPromoService::RecordImpression(const std::string& promoItemId, CrossPromoPlacement placement)
{
    VardunCrossPromoItem* item = Find(promoItemId);
    if (!item)
        return;
    item->RecordImpression(m_TimeService->UtcNow() + Engine::TimeSpan(0, 0, item->Config.DurationSec), placement);
    m_VardunPromoPersistence->Save(m_CrossPromoItems);
    ImpressionShown(*item);
}

void VardunCrossPromoService::RecordImpressionClick(const std::string& promoItemId)
{
    if (const VardunCrossPromoItem* item = Find(promoItemId))
        ImpressionClicked(*item);
}

void VardunCrossPromoService::RecordImpressionClose(const std::string& promoItemId)
{
    if (const VardunCrossPromoItem* item = Find(promoItemId))
        ImpressionClosed(*item);
}

void VardunCrossPromoService::RecordInstallationClaimed(const std::string& promoItemId)
{
    VardunCrossPromoItem* item = Find(promoItemId);
    if (!item)
        return;
    item->RecordInstallationClaimed();
    m_VardunPromoPersistence->Save(m_CrossPromoItems);
    InstallationClaimed(*item);
}

}
