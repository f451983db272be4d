/*
 * Shows a price and works out whether the player accepted it and can pay. Setup clears the last
 * answer and fills in costs and texts, Confirm looks for a shortfall and closes the popup or goes
 * to the shop, and WaitToFinish returns the stored answer once the popup is hidden.
 */
#include "Game/Economy/Shop/Screens/CurrencyConfirmPopup.h"

#include "Engine/Sound/Sounds.h"
#include "Game/Cards/Screens/Details/GoToShop.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Texts/LocalizedTerms.h"

namespace Vardun
{

ENGINE_TYPE(CurrencyConfirmPopup);

Engine::Task<> CurrencyConfirmPopup::OnSetupBeforeShow(CurrencyConfirmScreenData data)
{
    // Closing the popup without Confirm must count as no, even when the last showing ended with
    // yes.
    m_Confirmed = false;
    if (data.Cost)
    {
        // The costs come before the texts: WithCost sets its own caption and an empty description,
        // and would wipe out an override made earlier.
        WithCost(std::move(*data.Cost));
        for (const Engine::Ref<CurrencyChangeView>& view : CostPanel->Instances())
            view->SetShowCurrentValue(data.DisplayCurrentCurrency);
    }
    if (data.OverrideTexts)
        WithCaption(data.Caption).WithDescription(data.Description);
    return {};
}

CurrencyConfirmPopup& CurrencyConfirmPopup::WithCost(std::vector<CurrencyChange> costs)
{
    m_Cost = std::move(costs);
    m_Confirmed = false;
    // Each new price turns the redirect on again, so WithShopRedirectDisabled lasts only until the
    // next WithCost.
    m_ShopRedirect = true;
    CostPanel->Create(m_Cost);
    return WithCaption(LocalizedTerms::Captions::Unlock_This_Chest).WithDescription({});
}

CurrencyConfirmPopup& CurrencyConfirmPopup::WithCaption(const std::string& caption)
{
    CaptionText->SetText(caption);
    return *this;
}

CurrencyConfirmPopup& CurrencyConfirmPopup::WithDescription(const std::string& description)
{
    DescriptionText->SetText(description);
    return *this;
}

CurrencyConfirmPopup& CurrencyConfirmPopup::WithShopRedirectDisabled()
{
    m_ShopRedirect = false;
    return *this;
}

void CurrencyConfirmPopup::Confirm()
{
    const GameCurrency* lacking = FindShortfall(m_Cost);
    // An empty cost list counts as no, even when nothing is lacking.
    m_Confirmed = !lacking && !m_Cost.empty();
    if (lacking)
        Engine::Sounds::Play("Denied");
    if (lacking && m_ShopRedirect)
        GoToShop(*this, lacking);
    else
        CloseScreen();
}

Engine::Task<bool> CurrencyConfirmPopup::WaitToFinish()
{
    co_await WaitForHide();
    co_return m_Confirmed;
}

}
