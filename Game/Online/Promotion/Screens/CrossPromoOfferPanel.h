/*
 * Declares the shop widget and its state for one visit: the time of the last refresh and the item
 * already recorded.
 */
#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

class CrossPromoOfferPrefab;
class IVardunCrossPromoService;
class VardunCrossPromoItem;

/// Shows the promoted game in the shop, unless the player has it. Each visit counts as one impression.
class CrossPromoOfferPanel final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

private:
    void OnShow(bool) override { RefreshPromoItem(); }
    void OnUpdate(float time, bool isTopScreen) override;
    // Forgetting the item makes the next refresh record it again, even if it is the same one.
    void OnHide(bool, bool) override { m_RecordedPromo = nullptr; }
    void RefreshPromoItem();
    void ApplyActivePromo(const VardunCrossPromoItem& item);

    Engine::Ref<CrossPromoOfferPrefab> CrossPromoOffer;
    // After a refresh at 9.5, an update at 10.4 does nothing and one at 10.5 refreshes.
    float m_UpdateInterval = 1.0f; // seconds

    IVardunCrossPromoService* m_CrossPromoService = nullptr;
    Orlamet::ITimeService* m_TimeService = nullptr;
    float m_TimeLastUpdate = 0.0f;
    // Only its address is compared; it is not read through.
    const VardunCrossPromoItem* m_RecordedPromo = nullptr; // in this visit

    BOOST_DESCRIBE_CLASS(CrossPromoOfferPanel, (Orlamet::ScreenWidget), (), (), (CrossPromoOffer, m_UpdateInterval))
};

}
