/*
 * Declares the service that owns the battle record and stores it under one key. OnStart loads it,
 * and the outcome arrives in one of two callbacks: a found record is corrected and announced,
 * otherwise a fresh one takes its place.
 */
#pragma once

#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class IVardunConfiguration;

class BattleProgressService final : public Orlamet::PersistentObjectBase<BattleProgressState>,
                                    public IBattleProgressService,
                                    public Orlamet::IInitializable<Orlamet::IGameContext>,
                                    public Orlamet::IPrioritizedStarteable
{
public:
    /// Only when there was a record.
    Engine::Event<const BattleProgressState&> OnProgressLoaded;

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override {}
    int Priority() const override { return 2; }
    void OnStart() override { Load(); }

    // Hands out the live record; a change made through it raises no OnProgressChanged.
    BattleProgressState& Progress() override { return m_Progress; }
    void LogResult(bool win) override;
    void LogChest() override;
    void UnlockArena() override;
    void StartArena() override;

    std::string Key() const override { return "Battle_Progress_New"; }
    void OnLoadSuccessful(BattleProgressState record) override;
    // ArenaProgressState is unlocked by default, so a new player's lock has to be set here.
    void OnLoadUnSuccessful() override { m_Progress = {.ArenaProgres = {.Unlocked = false}}; }
    std::optional<BattleProgressState> OnSave() override { return m_Progress; }

private:
    BattleProgressState m_Progress;
    // Set in Initialize and needed by OnLoadSuccessful.
    const IVardunConfiguration* m_Configuration = nullptr;
};

}
