#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>

#include "Engine/Events/Event.h"
#include "Packages/Persistence/IPersistentService.h"

namespace Vardun
{

struct GameSettings
{
    std::uint8_t GameSpeed = 1; // of battles
    bool AutoFight = false;

    BOOST_DESCRIBE_CLASS(GameSettings, (), (GameSpeed, AutoFight), (), ())
};

/// What the player has chosen on this device.
struct PlayerSettings
{
    static constexpr auto PreferredDestination = Orlamet::PersistentDataDestination::Local;

    bool MusicOff = false;
    bool SoundOff = false;
    bool CappedMode = false; // 30 frames a second instead of 60
    bool GDPRAggreed = false;
    Vardun::GameSettings GameSettings;

    BOOST_DESCRIBE_CLASS(PlayerSettings, (), (MusicOff, SoundOff, CappedMode, GDPRAggreed, GameSettings), (), ())
};

/// Every change takes effect at once and is saved.
class IPlayerSettingsService : public virtual Orlamet::IService
{
public:
    Engine::Event<> OnLanguageChanged;

    virtual const PlayerSettings& Settings() const = 0;
    virtual void MuteMusic(bool mute) = 0;
    virtual void MuteSound(bool mute) = 0;
    virtual void ChangeUsername(const std::string& newUsername) = 0;
    virtual void SetGameSpeed(std::uint8_t speed) = 0;
    virtual void SetAutoFight(bool autoFight) = 0;
    virtual void SetFpsCap(bool capped) = 0;
    virtual void SetGDPRAgree(bool agree) = 0;

    virtual void QuitApplication() = 0;
    /// The player begins anew, as on a new device.
    virtual void ClearPlayerProfile() = 0;
    /// Begins the game anew, with what is stored by then.
    virtual void RestartGame() = 0;

    virtual std::vector<std::string> GetSupportedLanguages() const = 0;
    virtual std::string GetCurrentLanguage() const = 0;
    /// Nothing happens when the game does not speak it.
    virtual void ChangeLanguage(const std::string& language) = 0;
};

}
