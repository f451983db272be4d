/*
 * Schedules notifications with the device and remembers the number it gave to each, so that one
 * can be withdrawn later by the game's own id. One table of ids and texts serves both the channels
 * that Init registers and the texts that SetNotification sends. The numbers are kept only in
 * memory, and Init empties them, so it belongs before the first SetNotification.
 */
#include "Game/Core/Notifications/NotificationsHelper.h"

#include <map>

#include "Engine/Platform/Notifications.h"
#include "Engine/Platform/Platform.h"
#include "Engine/Text/Format.h"
#include "Packages/Logging/LoggingConfiguration.h"

namespace Vardun
{

namespace
{

// An id needs a row here: without one Init registers no channel for it and SetNotification throws.
constexpr std::pair<int, const char*> NotificationsText[] = {
    {NotificationsHelper::ChestReadyNotificationId, "Chest ready to open"},
    {NotificationsHelper::ArmyHealedNotificationId, "Army Fully Healed"},
    {NotificationsHelper::ManaFillNotificationId, "Manna Full"},
    {NotificationsHelper::DailyRewardNotificationId, "Daily reward ready"},
    {NotificationsHelper::KillerChestReadyNotificationId, "Killer chest ready"},
    {NotificationsHelper::LeaderboardEnded, "League ended"},
    {NotificationsHelper::NewChallengeAvailable, "New challange available"},
    {NotificationsHelper::TestNotificationId, "This is the test notification, let's play!"}};

/// The device's numbers, by the game's.
std::map<int, int> ScheduledNotifications;

std::string NotificationText(int id)
{
    for (const auto& [known, text] : NotificationsText)
        if (known == id)
            return text;
    throw std::invalid_argument("There is no notification " + std::to_string(id));
}

template <class... Values>
void LogNotification(std::string_view pattern, const Values&... values)
{
    Orlamet::LogOf<NotificationsHelper>().Debug("####NotificationDebug: ", Engine::Format(pattern, values...));
}

}

void NotificationsHelper::Init()
{
    // Each id gets a channel of its own, with the id as text for its name, such as "1859".
    // SetNotification sends to that same name, so the two must stay alike.
    for (const auto& [id, text] : NotificationsText)
        Engine::Platform::Current().Notifications->RegisterChannel({std::to_string(id), "Default Channel",
                                                                    "Generic notifications",
                                                                    Engine::NotificationChannel::Weight::High});
    ScheduledNotifications.clear();
}

void NotificationsHelper::SetNotification(int id, Engine::DateTime time)
{
    LogNotification("0# setting notification id: {0}, for time: {1}", id, time);
    // An unknown id throws here, before anything is sent or enters the map. Cancel relies on that
    // when it looks up the text of an id it found there.
    const std::string text = NotificationText(id);
    Cancel(id);
    LogNotification("1# setting notification id: {0}, text: {1} for time: {2}", id, text, time);
    // The right side is evaluated first, so if Send throws, no entry is left behind for this id.
    ScheduledNotifications[id] =
        Engine::Platform::Current().Notifications->Send({text, text, time, "sm_icon", "lg_icon"}, std::to_string(id));
    LogNotification("2# setting notification id: {0}, text: {1} for time: {2}", id, text, time);
}

void NotificationsHelper::Cancel(int id)
{
    // Takes the entry out of the map, or yields an empty handle when there is none, so a second
    // Cancel of the same id does nothing.
    const auto scheduled = ScheduledNotifications.extract(id);
    if (!scheduled)
        return;
    LogNotification("canceling notification #2: id: {0} text: {1}", id, NotificationText(id));
    Engine::Platform::Current().Notifications->Cancel(scheduled.mapped());
}

void NotificationsHelper::Cancel()
{
    Engine::Platform::Current().Notifications->CancelAll();
    LogNotification("canceling All notifications");
}

}
