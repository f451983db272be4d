/*
 * Counts the units that the player destroys towards a chest, opens it when it is full, and then
 * keeps it locked until a saved wait ends. The count and the lock flag share one persisted record,
 * while the wait runs in m_Lock under the same key, so Start has to bring the two into line. One
 * round goes through AddKills, TryToOpen and Unlock, which empties the record for the next.
 */
#include "Game/Economy/Rewards/Chests/KillChest.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Timers/ITimersManager.h"

namespace Vardun
{

ENGINE_TYPE(ChestData);

// m_Lock reads m_Settings.Key, which works because m_Settings is declared, and so built, before
// it.
KillChest::KillChest(KillChestSettings settings, Orlamet::IGameContext& context)
    : m_Settings(std::move(settings)), m_Rewards(Orlamet::Require<IVardunRewardService>(context.ServiceLocator())),
      m_Progress(Orlamet::Require<IBattleProgressService>(context.ServiceLocator())),
      m_Notifications(Orlamet::Require<ILocalNotificationService>(context.ServiceLocator())),
      m_Lock(Orlamet::Require<Orlamet::ITimersManager>(context.ServiceLocator()),
             Orlamet::Require<Orlamet::ITimeService>(context.ServiceLocator()), m_Settings.Key,
             {this, &KillChest::Unlock})
{
    RegisterToManagerOf(context);
}

void KillChest::Start()
{
    if (std::exchange(m_IsStarted, true))
        return;
    Load();
    // The record outranks the timer: without the lock flag a leftover wait is cancelled, and with
    // it a false from Resume empties the record at once.
    if (!IsLocked())
        m_Lock.Cancel();
    else if (!m_Lock.Resume(m_Settings.LockTime))
        Unlock();
    AnnounceEndOfLock();
    Orlamet::Messages::Subscribe(ChannelId::Combat::BATTLE_RESULTED, this, &KillChest::HandleBattleResult);
}

void KillChest::Stop()
{
    if (std::exchange(m_IsStarted, false))
        Orlamet::Messages::Unsubscribe(ChannelId::Combat::BATTLE_RESULTED, this, &KillChest::HandleBattleResult);
}

void KillChest::OnLoadSuccessful(ChestData data)
{
    // With 10 kills needed, a saved 14 loads as 10 and a saved -3 as 0.
    m_Data = {std::clamp(data.Value, 0, m_Settings.KillsNeeded), data.Locked};
}

void KillChest::HandleBattleResult(const BattleResult& result)
{
    AddKills(result.BattleStats.PlayerTwoResult.GetUnitsKilled());
}

void KillChest::AddKills(int stacks)
{
    if (!m_IsStarted || IsLocked() || IsFull() || stacks <= 0)
        return;
    // Adds no more than is missing: at 8 of 10, a result of 5 adds 2.
    m_Data.Value += std::min(stacks, m_Settings.KillsNeeded - Kills());
    Save();
}

bool KillChest::TryToOpen()
{
    if (!IsFull())
        return false;
    // From here on IsFull is false, so a repeated call returns before it can open the chest again.
    m_Data.Locked = true;
    m_Lock.Start(m_Settings.LockTime);
    AnnounceEndOfLock();
    Save();
    m_Rewards.OpenChest(*m_Settings.Chest, m_Progress.MaxArenaReached(), m_Settings.SourceName);
    return true;
}

void KillChest::AnnounceEndOfLock()
{
    if (m_Lock.IsRunning())
        m_Notifications.RegisterNotification(NotificationsHelper::KillerChestReadyNotificationId, *m_Lock.Timer());
}

void KillChest::Unlock()
{
    m_Data = {};
    Save();
}

}
