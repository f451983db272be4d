#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Orlamet
{
class ITimeService;
class SoundEffect;
}

namespace Vardun
{

class CrossPromoOfferPrefab;
class VardunCrossPromoItem;

/// Tells of a promoted game. It closes by itself when the offer ends; a claim leaves that to whoever shows it.
class CrossPromoOfferPopup final : public Orlamet::ScreenView<CrossPromoOfferPopup, const VardunCrossPromoItem*>,
                                   public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// Whether the player wants to see the game. Being covered or paused is no answer.
    Engine::Task<bool> WaitForClaimOrClose();

private:
    Engine::Task<> OnSetupBeforeShow(const VardunCrossPromoItem* item) override;
    void OnUpdate(float time, bool isTopScreen) override;

    Engine::Ref<Orlamet::SoundEffect> PopupSFX; // optional
    Engine::Ref<CrossPromoOfferPrefab> CrossPromoOffer;

    bool m_ClaimClicked = false;
    Engine::DateTime m_ExpireAtUtc;
    Orlamet::ITimeService* m_TimeService = nullptr;

    BOOST_DESCRIBE_CLASS(CrossPromoOfferPopup, (View), (), (), (PopupSFX, CrossPromoOffer))
};

}
