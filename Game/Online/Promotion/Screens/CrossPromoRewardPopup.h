#pragma once

#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

class VardunCrossPromoItem;

/// Shows what trying a promoted game brings, and lets it fly to its counter. It gives nothing, and the game does
/// not open it: `ShowCrossPromoRewardPopupCommand` pays those gems like every other reward.
class CrossPromoRewardPopup final : public Orlamet::ScreenView<CrossPromoRewardPopup, const VardunCrossPromoItem*>
{
public:
    void Claim() { CloseScreen(); }

private:
    Engine::Task<> OnSetupBeforeShow(const VardunCrossPromoItem* item) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;

    const GameCurrency* m_Currency = nullptr;
    Engine::Ref<CurrencyView> m_RewardView;

    CurrencyChange m_Reward;
    bool m_Claimed = false;

    BOOST_DESCRIBE_CLASS(CrossPromoRewardPopup, (View), (Claim), (), (m_Currency, m_RewardView))
};

}
