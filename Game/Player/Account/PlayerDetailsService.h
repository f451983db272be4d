/*
 * Declares the player's account record with its saving and loading, and the settings that name a
 * new player. The constructor fills the record before anything is loaded, so the getters have
 * values from the start. Initialize must come before the arena and score methods, which need the
 * progress service and the ranks.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/PlayerRecords.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class ArenaRankConfiguration;
class IBattleProgressService;

class PlayerDetailsSettings : public Engine::Asset
{
public:
    std::string DefaultUsername; // of a new player

private:
    BOOST_DESCRIBE_CLASS(PlayerDetailsSettings, (Engine::Asset), (DefaultUsername), (), ())
};

class PlayerDetailsService final : public Orlamet::PersistentObjectBase<PlayerAccountDetailsData>,
                                   public IPlayerDetails,
                                   public Orlamet::IInitializable<Orlamet::IGameContext>,
                                   public Orlamet::IPrioritizedStarteable
{
public:
    // Copies the default name at once and keeps no reference to the settings.
    explicit PlayerDetailsService(const PlayerDetailsSettings& settings)
        : m_Data{.Level = 1, .Username = settings.DefaultUsername}
    {
    }

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    // PlayerDataService has 2 and is meant to go first, so that a migrated record is already saved
    // when this one loads. Keep the two in that order.
    int Priority() const override { return 1; }
    void OnStart() override { Load(); }

    int Level() const override { return m_Data.Level; }
    int Experience() const override { return m_Data.Experience; }
    const std::string& Username() const override { return m_Data.Username; }
    int Score() const override { return m_Data.Score; }
    int CurrentArenaRank() const override;
    float CurrentArenaProgress() const override;
    void AddAccountExperience(int experience) override;
    void AddScore(int score) override;
    void ChangeUsername(std::string newUsername) override;

    // Not part of IPlayerDetails, which is why PlayerDataService casts to this class. It replaces
    // the whole record.
    void MigrateFromPlayerData(const PlayerDetailsDataV1& old);

    std::string Key() const override { return "Player_Account_Details"; }
    void OnLoadSuccessful(PlayerAccountDetailsData loadedData) override;
    /// A new player's record stays, or what a migration has left here.
    void OnLoadUnSuccessful() override {}
    std::optional<PlayerAccountDetailsData> OnSave() override { return m_Data; }

private:
    bool BelongsLower() const;
    bool BelongsHigher() const;
    void MoveDown();
    void MoveUp();

    PlayerAccountDetailsData m_Data;
    // Owns the arena rank; this class keeps no copy of it.
    IBattleProgressService* m_Progress = nullptr;
    // Taken from the arena configuration in Initialize and not owned here.
    const ArenaRankConfiguration* m_Ranks = nullptr;
};

}
