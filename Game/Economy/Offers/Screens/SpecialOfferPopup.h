#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Cancel.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Offers/ISpecialOffer.h"
#include "Packages/Screens/ScreenView.h"

namespace Orlamet
{
class SoundEffect;
}

namespace Vardun
{

class VardunSpecialOfferMonoTemplate;

/// The poster of one offer. It only tells that the player wants to buy: whoever shows it sells, and closes it.
class SpecialOfferPopup final : public Orlamet::ScreenView<SpecialOfferPopup, ISpecialOfferWithPrefab*>,
                                public IInitializableContext
{
public:
    /// It has faded in.
    static inline Engine::Event<ISpecialOfferWithPrefab&> OnSpecialOfferShow;

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    /// False when it was hidden, the offer is over, or the token cancelled, before a buy button was pressed.
    Engine::Task<bool> WaitForBuyClickOrClose(Engine::CancelToken cancelToken);
    void OnClick() { m_BuyClicked = true; }
    /// Forgets the press.
    void Reset() { m_BuyClicked = false; }

private:
    Engine::Task<> OnSetupBeforeShow(ISpecialOfferWithPrefab* offerWithPrefab) override;
    Engine::Task<> OnFadeIn() override;
    void OnShow(bool) override { m_Opened = true; }
    void OnHide(bool, bool) override { m_Opened = false; }

    Engine::Ref<VardunSpecialOfferMonoTemplate> Offer;
    Engine::Ref<Orlamet::SoundEffect> PopupSFX; // when it begins to wait

    ISpecialOfferWithPrefab* m_ShownOffer = nullptr;
    bool m_BuyClicked = false;
    bool m_Opened = false;

    BOOST_DESCRIBE_CLASS(SpecialOfferPopup, (View), (OnClick), (), (Offer, PopupSFX))
};

}
