#pragma once

#include <string>

#include "Engine/Time/DateTime.h"

namespace Engine
{

/// A kind of notification, which the player can switch off by itself in the settings of his device.
struct NotificationChannel
{
    enum class Weight
    {
        None = 0,
        Low = 2,
        Default = 3,
        High = 4
    };

    enum class Visibility
    {
        Secret = -1,
        Private = 0,
        Public = 1
    };

    std::string Id;
    std::string Name;
    std::string Description;
    Weight Importance = Weight::Default;
    Visibility LockScreenVisibility = Visibility::Private;
};

struct Notification
{
    std::string Title;
    std::string Text;
    DateTime FireTime; // by the device's local clock
    std::string SmallIcon;
    std::string LargeIcon;
};

/// What the device tells the player at a set time, whether the game runs or not.
class Notifications
{
public:
    virtual ~Notifications() = default;

    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    /// Gives the number by which it can be cancelled. The channel must be registered.
    virtual int Send(const Notification& notification, const std::string& channelId) = 0;
    /// Harmless for one that is gone.
    virtual void Cancel(int identifier) = 0;
    /// Those of earlier runs, too.
    virtual void CancelAll() = 0;
};

}
