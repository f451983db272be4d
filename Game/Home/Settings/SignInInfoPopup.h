#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Packages/Screens/IMessage.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Control;
class Icon;
class Label;
class Sprite;
}

namespace Vardun
{

/// The device was linked to an account before the game was installed anew: offers to sign in to it again.
class SignInInfoPopup final : public Orlamet::ScreenView<SignInInfoPopup>,
                              public IInitializableContext,
                              public Orlamet::IMessage
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override { m_CloudProfile = nullptr; }

    void OnLoadGameClick();
    void OnKeepCurrentClick() { Close(); }
    void Close() { CloseScreen(); }

private:
    Engine::Task<> OnSetupBeforeShow() override;
    /// The network and the cloud may take their time; meanwhile its button rests.
    Engine::Task<> SignIn(ISignInService& service);
    Engine::Task<> OnSignInLoggedIn(ISignInService& service, bool loggedIn, std::string token);

    Engine::Ref<Engine::Label> loadProfileInfo;
    Engine::Ref<Engine::Label> currentProfileInfo;
    Engine::Ref<Engine::Icon> serviceImage;
    Engine::Ref<Engine::Control> loadButton;
    const Engine::Sprite* facebookSprite = nullptr;
    const Engine::Sprite* appleSprite = nullptr;

    IVardunGameContext* m_VardunGameContext = nullptr;
    IFirebaseDBService* m_CloudProfile = nullptr;
    SignInServiceProfileInfo m_SignInProfileInfo;

    BOOST_DESCRIBE_CLASS(SignInInfoPopup, (View), (OnLoadGameClick, OnKeepCurrentClick, Close), (),
                         (loadProfileInfo, currentProfileInfo, serviceImage, loadButton, facebookSprite, appleSprite))
};

}
