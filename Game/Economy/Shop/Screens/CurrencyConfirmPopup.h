#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Packages/Screens/ScreenView.h"

namespace Vardun
{

struct CurrencyConfirmScreenData
{
    std::optional<std::vector<CurrencyChange>> Cost; // none: the last one stays
    bool OverrideTexts = false;
    std::string Caption;
    std::string Description;
    bool DisplayCurrentCurrency = false; // with what the player has
};

/// Asks whether the player will pay a price. It takes nothing: its caller does, when the answer is yes.
class CurrencyConfirmPopup final : public Orlamet::ScreenView<CurrencyConfirmPopup, CurrencyConfirmScreenData>
{
public:
    Engine::Ref<Engine::Label> CaptionText;
    Engine::Ref<Engine::Label> DescriptionText;
    Engine::Ref<Engine::Button> ConfirmButton;
    Engine::Ref<CostsPanel> CostPanel;
    bool Visible = false; // on top

    CurrencyConfirmPopup& WithCost(std::vector<CurrencyChange> costs);
    CurrencyConfirmPopup& WithCaption(const std::string& caption);
    CurrencyConfirmPopup& WithDescription(const std::string& description);
    /// After the show: who cannot pay is not led to the shop.
    CurrencyConfirmPopup& WithShopRedirectDisabled();

    void Confirm();
    /// Whether he agreed and can pay. Being covered or paused is no answer.
    Engine::Task<bool> WaitToFinish();

private:
    Engine::Task<> OnSetupBeforeShow(CurrencyConfirmScreenData data) override;
    void OnShow(bool isOnTop) override { Visible = isOnTop; }
    void OnHide(bool, bool) override { Visible = false; }

    std::vector<CurrencyChange> m_Cost;
    bool m_Confirmed = false;
    bool m_ShopRedirect = true;

    BOOST_DESCRIBE_CLASS(CurrencyConfirmPopup, (View),
                         (CaptionText, DescriptionText, ConfirmButton, CostPanel, Confirm), (), ())
};

}
