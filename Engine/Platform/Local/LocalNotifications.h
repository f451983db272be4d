#pragma once

#include <map>
#include <set>

#include "Engine/Platform/Notifications.h"

namespace Engine
{

/// A desktop shows no notifications. Each one that is due is a line in a file of the data folder:
///     2024-02-29 13:05:00 1859 Chest ready to open
class LocalNotifications : public Notifications
{
public:
    static constexpr const char* Outbox = "Notifications.txt";

    void RegisterChannel(const NotificationChannel& channel) override { m_Channels.insert(channel.Id); }
    int Send(const Notification& notification, const std::string& channelId) override;
    void Cancel(int identifier) override;
    void CancelAll() override;

private:
    void WriteOutbox() const;

    std::set<std::string> m_Channels;
    std::map<int, std::string> m_Lines;
    int m_LastIdentifier = 0;
};

}
