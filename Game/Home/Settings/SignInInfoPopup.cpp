/*
 * Shows the profile this device was linked to beside the current one, and signs in to the old
 * one's service on request. Setup moves the previous profile into m_SignInProfileInfo, from which
 * the load button later reads the service to use. The popup closes itself when both the login and
 * the link succeed; otherwise it stays open for another try.
 */
#include "Game/Home/Settings/SignInInfoPopup.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Control.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(SignInInfoPopup);

void SignInInfoPopup::Initialize(IVardunGameContext& context)
{
    m_VardunGameContext = &context;
    context.ServiceLocator().Get(m_CloudProfile);
    Orlamet::Guard::ThrowIfNull(m_CloudProfile);
}

Engine::Task<> SignInInfoPopup::OnSetupBeforeShow()
{
    // Falls back to what the popup already holds, because the next line makes the service forget
    // its copy.
    m_SignInProfileInfo = m_CloudProfile->GetPreviousProfileInfo().value_or(m_SignInProfileInfo);
    m_CloudProfile->ForgetPreviousProfileInfo();
    const std::optional<GameInfo>& previous = m_SignInProfileInfo.GameInfo;
    loadProfileInfo->SetText(previous ? m_CloudProfile->Describe(*previous) : std::string());
    currentProfileInfo->SetText(m_CloudProfile->Describe(m_CloudProfile->GetCurrentGameInfo()));
    // For the Default type the picture is left as it was.
    if (m_SignInProfileInfo.Type != SignInServiceType::Default)
        serviceImage->SetPicture(m_SignInProfileInfo.Type == SignInServiceType::Apple ? appleSprite : facebookSprite);
    return {};
}

void SignInInfoPopup::OnLoadGameClick()
{
    Orlamet::LogOf<SignInInfoPopup>().Info("#### info ", Engine::EnumName(m_SignInProfileInfo.Type));
    const Orlamet::ILocator& services = m_VardunGameContext->ServiceLocator();
    // Facebook is the fallback: it serves each type but Apple, Default included.
    ISignInService* service = services.Get<IFacebookService>();
    if (m_SignInProfileInfo.Type == SignInServiceType::Apple)
        service = services.Get<IAppleSignService>();
    Orlamet::Guard::ThrowIfNull(service);
    SignIn(*service).Forget();
}

Engine::Task<> SignInInfoPopup::SignIn(ISignInService& service)
{
    loadButton->SetUsable(false);
    // The login callback cannot wait, so it hands its task out through this variable, which lives
    // in the coroutine's frame while Login runs. The link is then awaited before the button is
    // usable again.
    Engine::Task<> link;
    co_await service.Login([&](ISignInService& service, bool loggedIn, const std::string& token) {
        link = OnSignInLoggedIn(service, loggedIn, token);
    });
    co_await link;
    loadButton->SetUsable(true);
}

Engine::Task<> SignInInfoPopup::OnSignInLoggedIn(ISignInService& service, bool loggedIn, std::string token)
{
    Orlamet::LogOf<SignInInfoPopup>().Info("#### ", Engine::EnumName(service.Type()), " logged in: ", loggedIn);
    // The pointer is tested again after the wait because DeInitialize clears it; a popup torn down
    // during the linking must not be closed once more.
    if (loggedIn && co_await m_CloudProfile->LinkWithSignInService(service, std::move(token)) && m_CloudProfile)
        Close();
}

}
