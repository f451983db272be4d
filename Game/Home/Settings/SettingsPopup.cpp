#include "Game/Home/Settings/SettingsPopup.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Unicode.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Engine/UI/TextInput.h"
#include "Engine/UI/Toggle.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Core/Texts/LocalizedTerms.h"
#include "Game/Home/Settings/CreditsPopup.h"
#include "Game/Home/Settings/LeaveQuestion.h"
#include "Game/Online/Cloud/IFirebaseDBService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(SettingsPopup);

void SettingsPopup::Initialize(IVardunGameContext& context)
{
    context.ServiceLocator().Get(m_PlayerSettings);
    context.ServiceLocator().Get(m_PlayerDetails);
    context.ServiceLocator().Get(m_CloudProfile);
    Orlamet::Guard::ThrowIfNull(m_PlayerSettings);
    Orlamet::Guard::ThrowIfNull(m_PlayerDetails);
    Orlamet::Guard::ThrowIfNull(m_CloudProfile);
}

Engine::Task<> SettingsPopup::OnSetupBeforeShow()
{
    const PlayerSettings& settings = m_PlayerSettings->Settings();
    SoundTogle->CheckSilently(!settings.SoundOff);
    MusicToggle->CheckSilently(!settings.MusicOff);
    FpsCapToggle->CheckSilently(settings.CappedMode);
    m_FormerName = m_PlayerDetails->Username();
    UsernameInput->SetSilently(m_FormerName);
    UserId->SetText(m_CloudProfile->DataId());
    AppVersionText->SetText(Engine::Platform::Current().Device->Version);
    return {};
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

void SettingsPopup::OnCreditsClick()
{
    m_ScreenHolder->Show(CreditsPopup::ID);
}

void SettingsPopup::OnExitClick()
{
    AskToLeave(*m_ScreenHolder, *m_PlayerSettings);
}

void SettingsPopup::OnClearProfile()
{
    m_ScreenHolder->Show(GenericVardunPopup::ID,
                         {.Caption = LocalizedTerms::GenericPopup::GenericPopup_Caption_DeleteProfile,
                          .Description = LocalizedTerms::Progress::Question_Sure_To_Lost_Progress,
                          .ConfirmAction = [settings = m_PlayerSettings] { settings->ClearPlayerProfile(); },
                          .Icon = Engine::Sprite::Load("Icons/broken-shield")});
}

}
