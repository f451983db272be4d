/*
 * Keeps one count for each kind, under the name of its asset, and sends listeners a copy after a
 * change. Adding and setting create a missing entry, while reading and removing do not. Clearing
 * drops the entry altogether.
 */
#include "Game/Core/Notifications/MiniNotificationService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"

namespace Vardun
{

ENGINE_TYPE(MiniNotificationType);
ENGINE_TYPE(MiniNotificationTypes);

MiniNotification& MiniNotificationService::Of(const MiniNotificationType& type)
{
    // An existing entry is left as it is; a new one starts at 0.
    return m_Notifications.try_emplace(type.Name(), MiniNotification{&type}).first->second;
}

const MiniNotification* MiniNotificationService::GetNotification(const MiniNotificationType& type) const
{
    const auto found = m_Notifications.find(type.Name());
    return found == m_Notifications.end() ? nullptr : &found->second;
}

void MiniNotificationService::AddNotification(const MiniNotificationType& type, int count)
{
    MiniNotification& notification = Of(type);
    notification.Count += count;
    OnNotificationChange(MiniNotification(notification)); // a listener may clear the original
}

void MiniNotificationService::SetNotification(const MiniNotificationType& type, int count)
{
    MiniNotification& notification = Of(type);
    if (std::exchange(notification.Count, count) != count)
        OnNotificationChange(MiniNotification(notification));
}

void MiniNotificationService::RemoveNotification(const MiniNotificationType& type, int countToRemove)
{
    const MiniNotification* notification = GetNotification(type);
    // Removing 5 from 3 leaves 0. Without these checks a count below 0 would be raised to 0, and a
    // negative removal would add.
    if (notification && notification->Count > 0 && countToRemove > 0)
        SetNotification(type, std::max(notification->Count - countToRemove, 0));
}

void MiniNotificationService::ClearNotifications(const MiniNotificationType& type)
{
    m_Notifications.erase(type.Name());
    // The entry is gone by now, so listeners get a fresh one with a count of 0.
    OnNotificationChange({&type, 0});
}

}
