/*
 * Declares the settings screen, which works on four services and the game context through plain
 * pointers that own nothing. The public handlers each take one change or click as it comes. The
 * account part is built from coroutines that lead from a button click through sign-in to the
 * outcome, so it can go on after the handler has returned. The describe macro at the end lists the
 * handlers and the widgets, but neither the services nor the run-time state.
 */
#pragma once

#include "Engine/Numbers/Colour.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
// Named without their headers, since this header uses them just through references and Ref; a
// source file that calls them must include the real ones.
class Button;
class DropDown;
class Image;
class Label;
class TextInput;
class Toggle;
}

namespace Orlamet
{
class ProgressStateBasedGraphic;
}

namespace Vardun
{

class IAnalyticsService;
class IFirebaseDBService;
class IPlayerDetails;
class IPlayerSettingsService;
class ISignInService;

/// Sound, speed, language, the player's name and account, and the way out. Every change counts at once.
class SettingsPopup final : public Orlamet::ScreenView<SettingsPopup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    // The context alone is cleared. The service pointers keep their old values, so testing one of
    // them for null does not tell whether the popup has been torn down.
    void DeInitialize() override { m_VardunGameContext = nullptr; }

    void OnSoundChanged(bool isOn);
    void OnMusicChanged(bool isOn);
    void CapFps(bool isOn);
    void OnUsernameChanged(const std::string& value);
    void OnLanguageChange(int index);
    void OnFacebookClick();
    void OnAppleSignInClick();
    /// Without a link, the game says it itself.
    void PrivacyPolicyClick();
    void OnRateClick();
    void OnCreditsClick();
    void OnPromoCodeClick();
    void OnExitClick();
    void OnClearProfile();

private:
    // Returns a task, so the setup may wait for something before the popup is shown.
    Engine::Task<> OnSetupBeforeShow() override;
    void OnUpdate(float time, bool isTopScreen) override;

    void Refresh();
    void RefreshSignInInfo();
    // Takes the button and label to change as arguments, which lets one method serve both the
    // Facebook and the Apple pair.
    void ShowSignInState(Engine::Image& button, Engine::Label& text, bool isSignedIn) const;
    void SetupLanguage();
    Engine::Task<> CopyIds();

    bool IsLinkedWith(const ISignInService* service) const;
    // Takes a pointer where SignIn takes a reference, so a missing service has to be ruled out
    // between the two.
    Engine::Task<> DoSignInButtonClick(ISignInService* service);
    Engine::Task<> SignIn(ISignInService& service);
    // The token is taken by value because a coroutine outlives the call that starts it; a
    // reference could dangle after the first suspension.
    Engine::Task<> OnSignInLoggedIn(ISignInService& service, bool loggedIn, std::string token);
    Engine::Task<> AwaitAccount(Engine::Task<> change);

    Engine::Ref<Engine::Toggle> SoundTogle;
    Engine::Ref<Engine::Toggle> MusicToggle;
    Engine::Ref<Engine::Toggle> FpsCapToggle;
    Engine::Ref<Engine::TextInput> UsernameInput;
    Engine::Ref<Engine::DropDown> LanguageDropdown;
    Engine::Ref<Engine::Label> UserId; // not every layout has it: the ids name it too
    Engine::Ref<Engine::SceneObject> FacebookItem;
    Engine::Ref<Engine::Label> FcbButtonText;
    Engine::Ref<Engine::Image> FcbLoginButton;
    const Orlamet::ProgressStateBasedGraphic* LoginButtonGraphic = nullptr; // locked while signed in
    Engine::Ref<Engine::SceneObject> AppleSignInItem;
    Engine::Ref<Engine::Image> AppleLoginButton;
    Engine::Ref<Engine::Label> AppleButtonText;
    Engine::Ref<Engine::SceneObject> PromoCodeItem;
    Engine::Ref<Engine::SceneObject> ExitGameItem;
    Engine::Ref<Engine::Label> IdsText;
    Engine::Ref<Engine::Label> AppVersionText;
    Engine::Ref<Engine::Button> PrivacyPolicyButton;
    std::string PrivacyPolicyLink;               // https
    Engine::Ref<Engine::SceneObject> m_RateItem; // is only there when the game has a page in a store

    IVardunGameContext* m_VardunGameContext = nullptr;
    IPlayerSettingsService* m_PlayerSettings = nullptr;
    IPlayerDetails* m_PlayerDetails = nullptr;
    IFirebaseDBService* m_CloudProfile = nullptr;
    IAnalyticsService* m_AnalyticsService = nullptr;
    Engine::Colour m_IdsTextColor;
    std::string m_FormerName;
    bool m_IsAccountChanging = false;

    // The groups are bases, public, protected and private members. A listed member that is renamed
    // or removed must be changed here too, or the class does not compile.
    BOOST_DESCRIBE_CLASS(SettingsPopup, (View),
                         (OnSoundChanged, OnMusicChanged, CapFps, OnUsernameChanged, OnLanguageChange, OnFacebookClick,
                          OnAppleSignInClick, PrivacyPolicyClick, OnRateClick, OnCreditsClick, OnPromoCodeClick,
                          OnExitClick, OnClearProfile),
                         (),
                         (SoundTogle, MusicToggle, FpsCapToggle, UsernameInput, LanguageDropdown, UserId, FacebookItem,
                          FcbButtonText, FcbLoginButton, LoginButtonGraphic, AppleSignInItem, AppleLoginButton,
                          AppleButtonText, PromoCodeItem, ExitGameItem, IdsText, AppVersionText, PrivacyPolicyButton,
                          PrivacyPolicyLink, m_RateItem))
};

}
