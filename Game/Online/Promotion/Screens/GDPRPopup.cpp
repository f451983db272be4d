/*
 * Shows the links that have an address, and an OK that stores the agreement. Opening a link
 * changes neither the setting nor the popup.
 */
#include "Game/Online/Promotion/Screens/GDPRPopup.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Types/Describe.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(GDPRPopup);

void GDPRPopup::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_PlayerSettings);
}

Engine::Task<> GDPRPopup::OnSetupBeforeShow()
{
    m_Rights->SetActive(!GDPRLink.empty());
    m_Terms->SetActive(!TermsOfServiceLink.empty());
    m_Policy->SetActive(!PrivacyPolicyLink.empty());
    // Must follow the three lines above, whose results it reads: with only the policy address
    // given, the holder is switched on.
    m_Links->SetActive(m_Rights->IsActive() || m_Terms->IsActive() || m_Policy->IsActive());
    return {};
}

void GDPRPopup::GDPRClick()
{
    Engine::Platform::Current().Device->OpenAddress(GDPRLink);
}

void GDPRPopup::TermsOfServiceClick()
{
    Engine::Platform::Current().Device->OpenAddress(TermsOfServiceLink);
}

void GDPRPopup::PrivacyPolicyClick()
{
    Engine::Platform::Current().Device->OpenAddress(PrivacyPolicyLink);
}

void GDPRPopup::OkClick()
{
    // Stored before closing, so code that waits for the popup to go finds it set.
    m_PlayerSettings->SetGDPRAgree(true);
    CloseScreen();
}

}
