/*
 * Offers the settings to the game and stores them under one key. Persistence replaces the whole
 * struct on loading, while the setters change single fields of it.
 */
#pragma once

#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class IPlayerDetails;

class PlayerSettingsService : public Orlamet::PersistentObjectBase<PlayerSettings>,
                              public IPlayerSettingsService,
                              public Orlamet::IInitializable<Orlamet::IGameContext>,
                              public Orlamet::IStarteable
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    /* Nothing to undo: Initialize subscribes to no messages. */
    void DeInitialize() override {}
    void OnStart() override;

    /* A reference to the live settings, so later changes show through it. */
    const PlayerSettings& Settings() const override { return m_Settings; }
    void MuteMusic(bool mute) override;
    void MuteSound(bool mute) override;
    void ChangeUsername(const std::string& newUsername) override;
    void SetGameSpeed(std::uint8_t speed) override;
    void SetAutoFight(bool autoFight) override;
    void SetFpsCap(bool capped) override;
    void SetGDPRAgree(bool agree) override;
    void QuitApplication() override;
    void ClearPlayerProfile() override;
    void RestartGame() override;
    std::vector<std::string> GetSupportedLanguages() const override;
    std::string GetCurrentLanguage() const override;
    void ChangeLanguage(const std::string& language) override;

    std::string Key() const override { return "PlayerSettings"; }
    void OnLoadSuccessful(PlayerSettings loadedData) override { m_Settings = loadedData; }
    /* Falls back to the defaults: music and sound on, 60 frames a second and no GDPR consent. */
    void OnLoadUnSuccessful() override { m_Settings = {}; }
    std::optional<PlayerSettings> OnSave() override { return m_Settings; }

private:
    /* Const because it changes only the engine's state, never the settings. */
    void Apply() const;

    PlayerSettings m_Settings;
    /* Borrowed, and null until Initialize has run. */
    IPlayerDetails* m_PlayerDetails = nullptr;
};

}
