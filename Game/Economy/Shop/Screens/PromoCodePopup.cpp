/*
 * Takes a typed code, has the gift service check it, and shows an error or closes. OnUseClicked
 * ignores blank codes and clicks during a check; CheckCoupon waits for the answer or the time
 * limit, whichever comes first, and OnVerified acts on the answer.
 */
#include "Game/Economy/Shop/Screens/PromoCodePopup.h"

#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Rewards/Gifts/UserGiftsService.h"
#include "Packages/Services/Require.h"
#include "Packages/Web/IInternetCheckService.h"

namespace Vardun
{

ENGINE_TYPE(PromoCodePopup);

void PromoCodePopup::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_InternetService, m_Gifts);
}

Engine::Task<> PromoCodePopup::OnSetupBeforeShow()
{
    // SetErrorMessage only ever switches the message on, so one left from the last showing is
    // hidden here.
    m_ErrorMessage->Owner().SetActive(false);
    m_Input->SetText({});
    return {};
}

void PromoCodePopup::OnShow(bool isOnTop)
{
    if (isOnTop)
        m_Input->BeginTyping();
}

void PromoCodePopup::OnUseClicked()
{
    if (!m_InternetService->HasInternetConnection())
        SetErrorMessage(LocalizedTerms::Info::Connect_please);
    else if (!m_IsChecking && !Engine::Trim(m_Input->Text()).empty())
        CheckCoupon(m_Input->Text()).Forget();
}

Engine::Task<> PromoCodePopup::CheckCoupon(std::string code)
{
    m_IsChecking = true;
    m_ConfirmButton->SetUsable(false);

    // A server that fails calls nobody.
    const auto answered = std::make_shared<Engine::CancelSource>();
    // The answer may come after the wait, or after the popup is gone. The callback therefore
    // shares ownership of the cancel source and tests the popup before using it.
    m_Gifts->ActivateCoupon(code, [answered, popup = Engine::Ref(this)](EGiftResult result) {
        if (popup)
            popup->OnVerified(result);
        // Ends the wait early, and also marks that an answer came, whatever it was.
        answered->Cancel();
    });
    co_await Engine::WaitReal(m_Patience, answered->Token());

    // A token not cancelled means that the time ran out, by default after 35 seconds without an
    // answer.
    if (!answered->Token().IsCancelled())
        SetErrorMessage(LocalizedTerms::Info::Connect_please);
    m_ConfirmButton->SetUsable(true);
    m_IsChecking = false;
}

void PromoCodePopup::OnVerified(EGiftResult result)
{
    if (result == EGiftResult::InvalidKey)
        SetErrorMessage("INVALID CODE!");
    else if (result == EGiftResult::AlreadyClaimed)
        SetErrorMessage("ALREADY CLAIMED!");
    else if (result == EGiftResult::Success)
        CloseScreen();
}

void PromoCodePopup::SetErrorMessage(const std::string& text)
{
    m_ErrorMessage->SetText(text);
    m_ErrorMessage->Owner().SetActive(true);
}

}
