#pragma once

#include "Engine/Time/DateTime.h"

namespace Vardun
{

/// The game's notifications on the device: at most one of each kind is due at a time.
class NotificationsHelper
{
public:
    static constexpr int ChestReadyNotificationId = 1859;
    static constexpr int ArmyHealedNotificationId = 1860;
    static constexpr int DailyRewardNotificationId = 1861;
    static constexpr int KillerChestReadyNotificationId = 1862;
    static constexpr int ManaFillNotificationId = 1863;
    static constexpr int LeaderboardEnded = 1864;
    static constexpr int NewChallengeAvailable = 1865;
    static constexpr int TestNotificationId = 7777;

    /// Tells the device of all kinds.
    static void Init();
    /// In place of an earlier one of this kind. The time is the device's, without the shift of the game's clock.
    static void SetNotification(int id, Engine::DateTime time);
    static void Cancel(int id);
    /// All of them.
    static void Cancel();
};

}
