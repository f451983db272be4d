/*
 * Runs the settings popup: it shows the player's settings and account, passes changes on to the
 * settings service and opens further popups. Initialize fetches the services, and
 * OnSetupBeforeShow fills the controls before the player sees them. The two sign-in buttons share
 * one path, from DoSignInButtonClick through SignIn or an unlink to AwaitAccount, which blocks the
 * buttons until the change is done and then refreshes the popup.
 */
#include "Game/Home/Settings/SettingsPopup.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/DropDown.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/TextInput.h"
#include "Engine/UI/Toggle.h"
#include "Game/Core/IAnalyticsService.h"
#include "Game/Core/Saving/SavingTerms.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Settings/SettingsManager.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Economy/Shop/Screens/PromoCodePopup.h"
#include "Game/Home/Settings/CreditsPopup.h"
#include "Game/Home/Settings/LeaveQuestion.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Online/Promotion/Screens/GDPRPopup.h"
#include "Game/Online/Promotion/Screens/RateUsPopup.h"
#include "Game/Online/Promotion/VardunRateUsService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/BuildInfo/BuildInfo.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"
#include "Packages/Services/Guard.h"
#include "Packages/Services/Require.h"
#include "Packages/Web/AndroidNativeFunctions.h"

namespace Vardun
{

ENGINE_TYPE(SettingsPopup);

void SettingsPopup::Initialize(IVardunGameContext& context)
{
    m_VardunGameContext = &context;
    context.ServiceLocator().Get(m_PlayerSettings);
    context.ServiceLocator().Get(m_PlayerDetails);
    context.ServiceLocator().Get(m_CloudProfile);
    context.ServiceLocator().Get(m_AnalyticsService);
    Orlamet::Guard::ThrowIfNull(m_PlayerSettings);
    Orlamet::Guard::ThrowIfNull(m_PlayerDetails);
    Orlamet::Guard::ThrowIfNull(m_CloudProfile);
    Orlamet::Guard::ThrowIfNull(m_AnalyticsService);
    // Kept from here and not read at each copy: a second tap within the 0.2 seconds of CopyIds
    // would otherwise take its green for the usual colour.
    m_IdsTextColor = IdsText->Tint();
}

Engine::Task<> SettingsPopup::OnSetupBeforeShow()
{
    // The name to return to. It is taken once per opening, so a field with only blanks gives back
    // the name from when the popup opened, not one typed since.
    m_FormerName = m_PlayerDetails->Username();
    Refresh();
    SetupLanguage();
    m_RateItem->SetActive(Orlamet::Require<IVardunRateUsService>(m_VardunGameContext->ServiceLocator()).HasStorePage());
    return {};
}

void SettingsPopup::Refresh()
{
    const PlayerSettings& settings = m_PlayerSettings->Settings();
    // The settings store what is off, the toggles show what is on. Values are put in silently, so
    // that filling the popup doesn't count as a change by the player.
    SoundTogle->CheckSilently(!settings.SoundOff);
    MusicToggle->CheckSilently(!settings.MusicOff);
    FpsCapToggle->CheckSilently(settings.CappedMode);
    UsernameInput->SetSilently(m_PlayerDetails->Username());
    RefreshSignInInfo();
    if (UserId)
        UserId->SetText(m_CloudProfile->DataId());
    IdsText->SetText("userId: " + m_AnalyticsService->ZorvId() + "\ndataId: " + m_CloudProfile->DataId());
    AppVersionText->SetText(SettingsManager::BuildInfo().Version().ToString());
}

void SettingsPopup::RefreshSignInInfo()
{
    const ISignInService* service = m_CloudProfile->GetSignInService();
    // With no service linked the type is Default, so the && below never reaches service when it is
    // null.
    const SignInServiceType type = service ? service->Type() : SignInServiceType::Default;
    ShowSignInState(*FcbLoginButton, *FcbButtonText, type == SignInServiceType::Facebook && service->LoggedIn());
    ShowSignInState(*AppleLoginButton, *AppleButtonText, type == SignInServiceType::Apple && service->LoggedIn());
    FacebookItem->SetActive(type != SignInServiceType::Apple);
    AppleSignInItem->SetActive(false); // this version does not offer it
}

void SettingsPopup::ShowSignInState(Engine::Image& button, Engine::Label& text, bool isSignedIn) const
{
    using enum Orlamet::ItemProgressState;
    const Orlamet::LocalizedTerm& term = isSignedIn ? LocalizedTerms::Button::Logout : LocalizedTerms::Button::Login;
    text.SetTerm(std::string(term.Term()));
    button.SetPicture(LoginButtonGraphic->GetGraphic(isSignedIn ? Locked : Unlocked));
    auto& control = *button.Owner().Get<Engine::Button>();
    // Nobody can start a second change while AwaitAccount waits for the first.
    control.SetUsable(!m_IsAccountChanging);
    control.Rest(0.8f); // else a second tap on "Sign in" might sign him out again
}

void SettingsPopup::SetupLanguage()
{
    const std::vector<std::string> languages = m_PlayerSettings->GetSupportedLanguages();
    std::vector<Engine::DropDownOption> options;
    for (const std::string& language : languages)
        options.push_back({language});
    LanguageDropdown->SetOptions(std::move(options));
    const auto current = std::ranges::find(languages, m_PlayerSettings->GetCurrentLanguage());
    // The index is the place in GetSupportedLanguages, and OnLanguageChange looks it up in that
    // list again, so both must see one order. The third language is 2.
    LanguageDropdown->SetSilently(static_cast<int>(current - languages.begin()));
}

void SettingsPopup::OnUpdate(float, bool isTopScreen)
{
    if (!isTopScreen || !Engine::Input::WentDown() || !IdsText->Owner().IsActiveInScene())
        return;
    // A tap on any word copies the whole text of the label, both ids; a tap beside the words does
    // nothing.
    if (!IdsText->WordAt(Engine::Input::Position(), Owner().GetAbove<Engine::Canvas>()->SeenBy()).empty())
        CopyIds().Forget();
}

Engine::Task<> SettingsPopup::CopyIds()
{
    IdsText->SetTint({0.0f, 1.0f, 0.0f, 1.0f});
    Orlamet::AndroidNativeFunctions::SetClipboard(IdsText->Text());
    co_await Engine::WaitGame(0.2f);
    if (IdsText)
        IdsText->SetTint(m_IdsTextColor);
}

void SettingsPopup::OnSoundChanged(bool isOn)
{
    m_PlayerSettings->MuteSound(!isOn);
}

void SettingsPopup::OnMusicChanged(bool isOn)
{
    m_PlayerSettings->MuteMusic(!isOn);
}

void SettingsPopup::CapFps(bool isOn)
{
    m_PlayerSettings->SetFpsCap(isOn);
}

void SettingsPopup::OnUsernameChanged(const std::string& value)
{
    // Nobody is nameless, also who clears the field and leaves.
    m_PlayerSettings->ChangeUsername(Engine::Trim(value).empty() ? m_FormerName : value);
}

void SettingsPopup::OnLanguageChange(int index)
{
    // An index outside the list makes at throw, also -1, which the cast turns into a huge number.
    m_PlayerSettings->ChangeLanguage(m_PlayerSettings->GetSupportedLanguages().at(static_cast<std::size_t>(index)));
}

void SettingsPopup::OnFacebookClick()
{
    // Looked up at the tap and not in Initialize, so that the popup opens without this service
    // too; DoSignInButtonClick throws on null.
    DoSignInButtonClick(m_VardunGameContext->ServiceLocator().Get<IFacebookService>()).Forget();
}

void SettingsPopup::OnAppleSignInClick()
{
    DoSignInButtonClick(m_VardunGameContext->ServiceLocator().Get<IAppleSignService>()).Forget();
}

/// A game that was killed between the login and the link is logged in, but not linked.
bool SettingsPopup::IsLinkedWith(const ISignInService* service) const
{
    return service == m_CloudProfile->GetSignInService() && service->LoggedIn();
}

Engine::Task<> SettingsPopup::DoSignInButtonClick(ISignInService* service)
{
    Orlamet::Guard::ThrowIfNull(service);
    // Logged in but not linked counts as not linked, so the button signs in again and makes the
    // missing link.
    if (!IsLinkedWith(service))
        co_return co_await AwaitAccount(SignIn(*service));
    service->Logout();
    co_await AwaitAccount(m_CloudProfile->UnLinkFromSignInService());
}

Engine::Task<> SettingsPopup::SignIn(ISignInService& service)
{
    constexpr float patience = 60.0f; // then he may try again
    // Filled by the callback below and awaited at the end, so that SignIn ends only after the link
    // does. If the callback never comes, it stays empty.
    Engine::Task<> link;
    Engine::Task<> login = service.Login([&](ISignInService& service, bool loggedIn, const std::string& token) {
        link = OnSignInLoggedIn(service, loggedIn, token);
    });
    // Dropped when the 60 seconds are over, as its callback refers to locals of this coroutine,
    // which are gone once it ends.
    if (!co_await Engine::Within(login, patience))
        login.Drop();
    co_await link;
}

Engine::Task<> SettingsPopup::OnSignInLoggedIn(ISignInService& service, bool loggedIn, std::string token)
{
    // A login that failed leaves the cloud profile as it was.
    if (loggedIn)
        co_await m_CloudProfile->LinkWithSignInService(service, std::move(token));
}

/// The network and the cloud may take their time; meanwhile the account's buttons rest.
Engine::Task<> SettingsPopup::AwaitAccount(Engine::Task<> change)
{
    m_IsAccountChanging = true;
    RefreshSignInInfo();
    // Waits for the end without taking the result: a failure thrown here would skip the next lines
    // and leave the buttons blocked. The await at the end passes it on.
    co_await Engine::WaitUntil([&change] { return change.IsDone(); });
    m_IsAccountChanging = false;
    if (m_VardunGameContext)
        Refresh();
    co_await change; // its failure, if any
}

void SettingsPopup::PrivacyPolicyClick()
{
    if (PrivacyPolicyLink.empty())
        m_ScreenHolder->Show(GDPRPopup::ID);
    else
        Engine::Platform::Current().Device->OpenAddress(PrivacyPolicyLink);
}

void SettingsPopup::OnRateClick()
{
    m_ScreenHolder->Show(RateUsPopup::ID);
}

void SettingsPopup::OnCreditsClick()
{
    m_ScreenHolder->Show(CreditsPopup::ID);
}

void SettingsPopup::OnPromoCodeClick()
{
    m_ScreenHolder->Show(PromoCodePopup::ID);
}

void SettingsPopup::OnExitClick()
{
    AskToLeave(*m_ScreenHolder, *m_PlayerSettings);
}

void SettingsPopup::OnClearProfile()
{
    // The action copies the service pointer instead of capturing this, so it doesn't depend on the
    // settings popup being still there when the player confirms.
    m_ScreenHolder->Show(GenericVardunPopup::ID,
                         {.Caption = LocalizedTerms::GenericPopup::GenericPopup_Caption_DeleteProfile,
                          .Description = LocalizedTerms::Progress::Question_Sure_To_Lost_Progress,
                          .ConfirmAction = [settings = m_PlayerSettings] { settings->ClearPlayerProfile(); },
                          .Icon = Engine::Sprite::Load("Icons/broken-shield")});
}

}
