#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
class TextInput;
class Toggle;
}

namespace Vardun
{

class IFirebaseDBService;
class IPlayerDetails;
class IPlayerSettingsService;

/// Sound, speed, the player's name, and the way out. Every change counts at once.
class SettingsPopup final : public Orlamet::ScreenView<SettingsPopup>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void OnSoundChanged(bool isOn);
    void OnMusicChanged(bool isOn);
    void CapFps(bool isOn);
    void OnUsernameChanged(const std::string& value);
    void OnCreditsClick();
    void OnExitClick();
    void OnClearProfile();

private:
    Engine::Task<> OnSetupBeforeShow() override;

    Engine::Ref<Engine::Toggle> SoundTogle;
    Engine::Ref<Engine::Toggle> MusicToggle;
    Engine::Ref<Engine::Toggle> FpsCapToggle;
    Engine::Ref<Engine::TextInput> UsernameInput;
    Engine::Ref<Engine::Label> UserId;
    Engine::Ref<Engine::Label> AppVersionText;

    std::string m_FormerName;
    IPlayerSettingsService* m_PlayerSettings = nullptr;
    IPlayerDetails* m_PlayerDetails = nullptr;
    IFirebaseDBService* m_CloudProfile = nullptr;

    BOOST_DESCRIBE_CLASS(SettingsPopup, (View),
                         (OnSoundChanged, OnMusicChanged, CapFps, OnUsernameChanged, OnCreditsClick, OnExitClick,
                          OnClearProfile),
                         (), (SoundTogle, MusicToggle, FpsCapToggle, UsernameInput, UserId, AppVersionText))
};

}
