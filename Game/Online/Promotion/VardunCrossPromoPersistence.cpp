/*
 * Merges saved progress with the promoted items of the configuration, and writes it back. Load
 * drops entries that are no longer configured, adds known items before new ones and sorts them.
 * Save rebuilds the record from the items it is given.
 */
#include "Game/Online/Promotion/VardunCrossPromoPersistence.h"

#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(CrossPromoPersistentData);

std::vector<VardunCrossPromoItem> VardunCrossPromoPersistence::Load(
    const std::vector<RemotePromoItem>& remotePromoItems)
{
    if (!m_CrossPromoData)
        Load();
    const auto configOf = [&](const auto& saved) {
        return std::ranges::find(remotePromoItems, saved.Id, &RemotePromoItem::Id);
    };
    std::vector<VardunCrossPromoPersistentItem>& known = m_CrossPromoData->ActiveItems;
    // Must come before the loop below, which dereferences what configOf finds.
    std::erase_if(known, [&](const auto& saved) { return configOf(saved) == remotePromoItems.end(); });

    // Progress is recorded by id, so a second item with the same one could never be ended.
    std::vector<VardunCrossPromoItem> items;
    const auto add = [&](const RemotePromoItem& config, const VardunCrossPromoPersistentItem& saved) {
        if (std::ranges::count(items, config.Id, &VardunCrossPromoItem::Id) == 0)
            items.emplace_back(config, saved);
    };
    for (const VardunCrossPromoPersistentItem& saved : known)
        add(*configOf(saved), saved);
    // Known items come up again here and are skipped by id, which keeps their progress.
    for (const RemotePromoItem& config : remotePromoItems)
        add(config, {});
    // Lower numbers come first. With B known, B and A at 1 and C at 0 give C, B, A.
    std::ranges::stable_sort(items, {}, &VardunCrossPromoItem::Priority);
    return items;
}

void VardunCrossPromoPersistence::Save(const std::vector<VardunCrossPromoItem>& items)
{
    // Starts empty, so an item missing from the list loses its progress.
    m_CrossPromoData.emplace();
    for (const VardunCrossPromoItem& item : items)
        m_CrossPromoData->ActiveItems.push_back(item.PersistentData);
    Save();
}

}
