#pragma once

#include <functional>
#include <map>
#include <string>

#include "Engine/Events/Event.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class MiniNotificationType;

/// How many things of a kind wait for the player. Below 1 there is nothing to show.
struct MiniNotification
{
    const MiniNotificationType* Type = nullptr;
    int Count = 0;
};

/// Counts what the badges show. Nothing of it is saved.
class IMiniNotificationsService : public virtual Orlamet::IService
{
public:
    Engine::Event<const MiniNotification&> OnNotificationChange;

    /// None before the first change, and after a clearing.
    virtual const MiniNotification* GetNotification(const MiniNotificationType& type) const = 0;
    /// So many more, or fewer. Tells everybody, whatever the count.
    virtual void AddNotification(const MiniNotificationType& type, int count) = 0;
    /// This and `RemoveNotification` tell only of a new count.
    virtual void SetNotification(const MiniNotificationType& type, int count) = 0;
    /// Never below 0.
    virtual void RemoveNotification(const MiniNotificationType& type, int countToRemove) = 0;
    /// The player has seen them all. Tells everybody.
    virtual void ClearNotifications(const MiniNotificationType& type) = 0;
};

class MiniNotificationService final : public IMiniNotificationsService
{
public:
    const MiniNotification* GetNotification(const MiniNotificationType& type) const override;
    void AddNotification(const MiniNotificationType& type, int count) override;
    void SetNotification(const MiniNotificationType& type, int count) override;
    void RemoveNotification(const MiniNotificationType& type, int countToRemove) override;
    void ClearNotifications(const MiniNotificationType& type) override;

private:
    MiniNotification& Of(const MiniNotificationType& type);

    std::map<std::string, MiniNotification, std::less<>> m_Notifications; // by the names of their kinds
};

}
