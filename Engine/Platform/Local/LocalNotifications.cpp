/*
 * Keeps pending notifications as lines by identifier and mirrors them in a text file that is
 * rewritten whole after a change. A channel must be registered before anything is sent through it.
 */
#include "Engine/Platform/Local/LocalNotifications.h"

#include "Engine/Platform/PlatformError.h"
#include "Engine/Storage/Files.h"

namespace Engine
{

int LocalNotifications::Send(const Notification& notification, const std::string& channelId)
{
    if (!m_Channels.contains(channelId))
        throw PlatformError("There is no channel " + channelId + " for notifications.");
    const std::string time = notification.FireTime.Text("yyyy-MM-dd HH:mm:ss");
    // Identifiers start at 1 and are not used again after a cancellation; the map keeps lines in
    // order of sending.
    m_Lines[++m_LastIdentifier] = time + " " + channelId + " " + notification.Text + "\n";
    WriteOutbox();
    return m_LastIdentifier;
}

void LocalNotifications::Cancel(int identifier)
{
    if (m_Lines.erase(identifier) > 0)
        WriteOutbox();
}

void LocalNotifications::CancelAll()
{
    m_Lines.clear();
    DataFolder().Delete(Outbox);
}

void LocalNotifications::WriteOutbox() const
{
    std::string text;
    for (const auto& [identifier, line] : m_Lines)
        text += line;
    Files(DataFolder().Root(), false).Write(Outbox, text);
}

}
