/*
 * Keeps the player's settings, passes those for sound and frame rate on to the engine, and saves
 * them. OnStart loads first and then applies, so the engine gets the stored values or the
 * defaults. Setters change m_Settings before calling Apply and Save, as both read from it. User
 * name, language and restarts are handed on to others and are not part of the saved settings.
 */
#include "Game/Player/Settings/PlayerSettingsService.h"

#include "Engine/Drawing/Window.h"
#include "Engine/Numbers/Rounding.h"
#include "Engine/Platform/Device.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Text/Translations.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Describe.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Settings/Restart.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

ENGINE_TYPE(GameSettings);
ENGINE_TYPE(PlayerSettings);

namespace
{

const char* ScreenMode()
{
    return Engine::Window::IsFullScreen() ? "FullScreen" : "Windowed";
}

/// For reports of faults: what the screen is, and which of its sizes is nearest to 1280 pixels wide.
void LogScreen()
{
    constexpr int SmallWidth = 1280;
    const Engine::Logger& log = Orlamet::LogOf<PlayerSettingsService>();
    const glm::ivec2 native = Engine::Window::Size();
    const std::vector<glm::ivec2> supported = Engine::Platform::Current().Device->Resolutions();
    log.Debug("Screen: NativeResolution", native.x, "x", native.y, " mode ", ScreenMode());
    log.Debug("Screen: Supported Resolutions count", supported.size());

    if (supported.empty())
    {
        // Without a list of sizes, the height is scaled to keep the proportions: 1366x768 gives a
        // factor of about 0.937 and a height of 720.
        const float scale = static_cast<float>(SmallWidth) / static_cast<float>(native.x);
        const int height = Engine::Truncate(Engine::RoundEven(scale * static_cast<float>(native.y)));
        log.Debug("Screen: Scaled Resolution ", SmallWidth, "x", height);
    }
    // Holds the smallest difference so far, not a width. Starting at 1280, it leaves out sizes
    // wider than 2560.
    int nearest = SmallWidth;
    for (const glm::ivec2& size : supported)
    {
        const int difference = std::abs(size.x - SmallWidth);
        log.Debug("Screen: Supported Resolution ", size.x, "x", size.y, " diff ", difference);
        // Of two equally near sizes the later one wins. For widths 1024, 1280 and 1920 the
        // differences are 256, 0 and 640, so the first two are logged as picked and the last such
        // line names the nearest.
        if (difference <= nearest)
        {
            nearest = difference;
            log.Debug("Screen: Scaled picked ", size.x, "x", size.y, " diff ", difference);
        }
    }
}

}

void PlayerSettingsService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_PlayerDetails);
    Orlamet::Guard::ThrowIfNull(m_PlayerDetails);
    RegisterToManagerOf(context);
}

void PlayerSettingsService::OnStart()
{
    Load();
    LogScreen();
    Apply();
}

// Sends music, effects and frame rate together, whichever of them changed. Game speed and auto
// fight are not sent anywhere; they are there to be read through Settings().
void PlayerSettingsService::Apply() const
{
    Engine::Sounds::MuteMusic(m_Settings.MusicOff);
    Engine::Sounds::MuteEffects(m_Settings.SoundOff);
    const glm::ivec2 size = Engine::Window::Size();
    Orlamet::LogOf<PlayerSettingsService>().Debug("Screen: Setting resolution from ", size.x, "x", size.y, " mode ",
                                                  ScreenMode());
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

void PlayerSettingsService::SetAutoFight(bool autoFight)
{
    m_Settings.GameSettings.AutoFight = autoFight;
    Save();
}

void PlayerSettingsService::SetGDPRAgree(bool agree)
{
    m_Settings.GDPRAggreed = agree;
    Save();
}

// The name belongs to the player details, so nothing is saved here.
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
    // The task is left to run by itself, since it ends the services, this one among them.
    RestartWithoutProfile().Forget();
}

void PlayerSettingsService::RestartGame()
{
    // The namespace is needed: the bare name would find this member, which returns nothing to
    // forget.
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
    // Listeners are told only when the language was accepted, so a refused one leaves them
    // undisturbed.
    if (Engine::Translations::SetLanguage(language))
        OnLanguageChanged();
}

}
