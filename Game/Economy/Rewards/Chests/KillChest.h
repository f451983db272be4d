#pragma once

#include <string>

#include "Game/Core/Time/SavedWait.h"
#include "Packages/Persistence/PersistentObjectBase.h"

namespace Vardun
{

class BattleResult;
class IBattleProgressService;
class ILocalNotificationService;
class IVardunRewardService;
class VardunRewardChest;

/// The saved record.
struct ChestData
{
    int Value = 0; // stacks destroyed
    bool Locked = false;

    BOOST_DESCRIBE_CLASS(ChestData, (), (Value, Locked), (), ())
};

struct KillChestSettings
{
    std::string Key; // of its record and of its timer
    std::string SourceName;
    const VardunRewardChest* Chest = nullptr;
    int KillsNeeded = 0;
    Engine::TimeSpan LockTime;
};

/// A chest that fills with the stacks that the player destroys, won or lost. Once opened it is locked for a while.
class KillChest final : public Orlamet::PersistentObjectBase<ChestData>
{
public:
    KillChest(KillChestSettings settings, Orlamet::IGameContext& context);
    ~KillChest() override { Stop(); }

    /// From now on it counts. Harmless when it does already.
    void Start();
    void Stop();

    const KillChestSettings& Settings() const { return m_Settings; }
    int Kills() const { return m_Data.Value; }
    bool IsLocked() const { return m_Data.Locked; }
    bool IsFull() const { return m_IsStarted && !IsLocked() && Kills() >= m_Settings.KillsNeeded; }
    Engine::TimeSpan LockTimeLeft() const { return m_Lock.Left(); }

    void AddKills(int stacks);
    /// False, and nothing changed, unless it is full.
    bool TryToOpen();

    std::string Key() const override { return m_Settings.Key; }
    void OnLoadSuccessful(ChestData data) override;
    void OnLoadUnSuccessful() override { m_Data = {}; }
    std::optional<ChestData> OnSave() override { return m_Data; }

private:
    void HandleBattleResult(const BattleResult& result);
    void AnnounceEndOfLock();
    void Unlock();

    const KillChestSettings m_Settings;
    IVardunRewardService& m_Rewards;
    IBattleProgressService& m_Progress;
    ILocalNotificationService& m_Notifications;
    SavedWait m_Lock;
    ChestData m_Data;
    bool m_IsStarted = false;
};

}
