/*
 * Declares a popup that passes a typed code to the gift service and stops waiting for the answer
 * after a set time.
 */
#pragma once

#include "Engine/UI/Button.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/TextInput.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Orlamet
{
class IInternetCheckService;
}

namespace Vardun
{

class IUserGiftsService;
enum class EGiftResult;

/// Where the player types a gift code. One code is checked at a time.
class PromoCodePopup final : public Orlamet::ScreenView<PromoCodePopup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void OnUseClicked();

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void OnShow(bool isOnTop) override;
    // The code is taken by value because the coroutine goes on after OnUseClicked has returned; a
    // reference could dangle after the first wait.
    Engine::Task<> CheckCoupon(std::string code);
    void OnVerified(EGiftResult result);
    void SetErrorMessage(const std::string& text);

    Engine::Ref<Engine::TextInput> m_Input;
    Engine::Ref<Engine::Label> m_ErrorMessage;
    Engine::Ref<Engine::Button> m_ConfirmButton;
    // With a shorter time the player would be told to connect while an answer could still be on
    // its way.
    float m_Patience = 35.0f; // seconds; longer than a request may take

    // True from the start of CheckCoupon to its end; OnUseClicked starts no other check meanwhile.
    bool m_IsChecking = false;
    Orlamet::IInternetCheckService* m_InternetService = nullptr;
    IUserGiftsService* m_Gifts = nullptr;

    BOOST_DESCRIBE_CLASS(PromoCodePopup, (View), (OnUseClicked), (),
                         (m_Input, m_ErrorMessage, m_ConfirmButton, m_Patience))
};

}
