#include "Game/Player/Settings/PlayerSettingsService.h"

#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Text/Translations.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/Restart.h"

namespace Vardun
{

ENGINE_TYPE(GameSettings);
ENGINE_TYPE(PlayerSettings);

void PlayerSettingsService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_PlayerDetails);
    Orlamet::Guard::ThrowIfNull(m_PlayerDetails);
    RegisterToManagerOf(context);
}

void PlayerSettingsService::OnStart()
{
    Load();
    Apply();
}

void PlayerSettingsService::Apply() const
{
    Engine::Sounds::MuteMusic(m_Settings.MusicOff);
    Engine::Sounds::MuteEffects(m_Settings.SoundOff);
    Engine::Time::SetTargetRate(m_Settings.CappedMode ? 30 : 60);
}

void PlayerSettingsService::MuteMusic(bool mute)
{
    m_Settings.MusicOff = mute;
    Apply();
    Save();
}

void PlayerSettingsService::MuteSound(bool mute)
{
    m_Settings.SoundOff = mute;
    Apply();
    Save();
}

void PlayerSettingsService::SetFpsCap(bool capped)
{
    m_Settings.CappedMode = capped;
    Apply();
    Save();
}

void PlayerSettingsService::SetGameSpeed(std::uint8_t speed)
{
    m_Settings.GameSettings.GameSpeed = speed;
    Save();
}

void PlayerSettingsService::SetGDPRAgree(bool agree)
{
    m_Settings.GDPRAggreed = agree;
    Save();
}

void PlayerSettingsService::ChangeUsername(const std::string& newUsername)
{
    m_PlayerDetails->ChangeUsername(newUsername);
}

void PlayerSettingsService::QuitApplication()
{
    Engine::Platform::Current().Device->Quit();
}

void PlayerSettingsService::ClearPlayerProfile()
{
    RestartWithoutProfile().Forget();
}

void PlayerSettingsService::RestartGame()
{
    Vardun::RestartGame().Forget();
}

std::vector<std::string> PlayerSettingsService::GetSupportedLanguages() const
{
    return Engine::Translations::Languages();
}

std::string PlayerSettingsService::GetCurrentLanguage() const
{
    return Engine::Translations::Language();
}

void PlayerSettingsService::ChangeLanguage(const std::string& language)
{
    if (Engine::Translations::SetLanguage(language))
        OnLanguageChanged();
}

}
