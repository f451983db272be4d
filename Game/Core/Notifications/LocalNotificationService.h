#pragma once

#include <memory>
#include <vector>

#include "Game/Core/Notifications/NotificationsHelper.h"
#include "Packages/Services/IGameContext.h"
#include "Packages/Services/IService.h"
#include "Packages/Services/Lifecycle.h"

namespace Orlamet
{
class ITimer;
class ITimeService;
}

namespace Vardun
{

/// Tells the player on the device, while the game is closed, that a timer has ended:
///     m_Notifications->RegisterNotification(NotificationsHelper::LeaderboardEnded, *m_Timer);
class ILocalNotificationService : public virtual Orlamet::IService
{
public:
    /// Until the timer ends or is cancelled. A timer keeps the first kind that it was given.
    virtual void RegisterNotification(int id, Orlamet::ITimer& timer) = 0;
    /// On the device only: the timers stay registered.
    virtual void CancelAll() = 0;
    /// On the device, and forgets the timers of this kind.
    virtual void Cancel(int id) = 0;
    /// Hands the ends that are still to come to the device.
    virtual void SetNotifications() = 0;
};

class LocalNotificationService final : public ILocalNotificationService,
                                       public Orlamet::IInitializable<Orlamet::IGameContext>
{
public:
    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;

    void RegisterNotification(int id, Orlamet::ITimer& timer) override;
    void CancelAll() override { NotificationsHelper::Cancel(); }
    void Cancel(int id) override;
    void SetNotifications() override;

private:
    struct Binding
    {
        std::weak_ptr<Orlamet::ITimer> Timer;
        int Id = 0;
    };

    template <class Condition>
    void Unbind(Condition isMeant);
    void HandleExpired(Orlamet::ITimer& timer, Engine::TimeSpan since);

    std::vector<Binding> m_Notifications;
    Orlamet::ITimeService* m_TimeService = nullptr;
};

}
