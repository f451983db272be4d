#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class PlayerDetailsSettings : public Engine::Asset
{
public:
    std::string DefaultUsername; // of a new player

private:
    BOOST_DESCRIBE_CLASS(PlayerDetailsSettings, (Engine::Asset), (DefaultUsername), (), ())
};

struct PlayerAccountDetailsData
{
    std::int32_t Level = 1;
    std::int32_t Experience = 0;
    std::string Username;
    std::int32_t Score = 0;

    BOOST_DESCRIBE_CLASS(PlayerAccountDetailsData, (), (Level, Experience, Username, Score), (), ())
};

class PlayerDetailsService final : public Orlamet::PersistentObjectBase<PlayerAccountDetailsData>,
                                   public IPlayerDetails,
                                   public Orlamet::IInitializable<Orlamet::IGameContext>,
                                   public Orlamet::IPrioritizedStarteable
{
public:
    explicit PlayerDetailsService(const PlayerDetailsSettings& settings) : m_Settings(settings) {}

    void Initialize(Orlamet::IGameContext& context) override { RegisterToManagerOf(context); }
    void DeInitialize() override {}
    int Priority() const override { return 1; }
    void OnStart() override { Load(); }

    int Level() const override { return m_Data.Level; }
    int Experience() const override { return m_Data.Experience; }
    const std::string& Username() const override { return m_Data.Username; }
    int Score() const override { return m_Data.Score; }
    void AddAccountExperience(int experience) override;
    void AddScore(int score) override;
    void ChangeUsername(std::string newUsername) override;

    std::string Key() const override { return "Player_Account_Details"; }
    void OnLoadSuccessful(PlayerAccountDetailsData loadedData) override { m_Data = std::move(loadedData); }
    void OnLoadUnSuccessful() override { m_Data = {.Username = m_Settings.DefaultUsername}; }
    std::optional<PlayerAccountDetailsData> OnSave() override { return m_Data; }

private:
    const PlayerDetailsSettings& m_Settings;
    PlayerAccountDetailsData m_Data;
};

}
