/*
 * Keeps a list of timers with notification ids and turns those still running into device
 * notifications. Registering only binds a timer; the device hears of it in SetNotifications, which
 * DeInitialize also calls. A binding goes when its timer expires without being restarted, when its
 * id is cancelled, or at the end of the service.
 */
#include "Game/Core/Notifications/LocalNotificationService.h"

#include "Packages/Services/Guard.h"
#include "Packages/Services/ILocator.h"
#include "Packages/Timers/BasicManagedTimer.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

template <class Condition>
void LocalNotificationService::Unbind(Condition isMeant)
{
    // Bindings whose timer no longer exists go too, whatever the condition says. From a living
    // timer the handler is removed first, so that it cannot call a service that has forgotten it.
    std::erase_if(m_Notifications, [&](const Binding& binding) {
        const auto timer = binding.Timer.lock();
        if (timer && !isMeant(*timer, binding.Id))
            return false;
        if (timer)
            timer->OnTimerExpired.Remove(this, &LocalNotificationService::HandleExpired);
        return true;
    });
}

void LocalNotificationService::Initialize(Orlamet::IGameContext& context)
{
    context.ServiceLocator().Get(m_TimeService);
    Orlamet::Guard::ThrowIfNull(m_TimeService);
    NotificationsHelper::Init();
}

void LocalNotificationService::DeInitialize()
{
    // Must come before the unbinding, which empties the list that this reads.
    SetNotifications();
    Unbind([](const Orlamet::ITimer&, int) { return true; });
}

void LocalNotificationService::RegisterNotification(int id, Orlamet::ITimer& timer)
{
    std::erase_if(m_Notifications, [](const Binding& binding) { return binding.Timer.expired(); });
    const auto isBound = [&](const Binding& binding) { return binding.Timer.lock().get() == &timer; };
    // A second binding would add the handler twice, so the first id stays.
    if (std::ranges::any_of(m_Notifications, isBound))
        return;
    // The cast throws for another sort of timer, before anything is bound. The weak pointer leaves
    // the timer's lifetime to its owner.
    m_Notifications.push_back({dynamic_cast<Orlamet::BasicManagedTimer&>(timer).weak_from_this(), id});
    timer.OnTimerExpired.Add(this, &LocalNotificationService::HandleExpired);
}

void LocalNotificationService::HandleExpired(Orlamet::ITimer& timer, Engine::TimeSpan)
{
    if (!timer.Running()) // who heard of its end before may have begun it anew
        Unbind([&](const Orlamet::ITimer& bound, int) { return &bound == &timer; });
}

void LocalNotificationService::Cancel(int id)
{
    NotificationsHelper::Cancel(id);
    Unbind([&](const Orlamet::ITimer&, int boundId) { return boundId == id; });
}

void LocalNotificationService::SetNotifications()
{
    for (const Binding& binding : m_Notifications)
    {
        const auto timer = binding.Timer.lock();
        if (!timer || !timer->Running())
            continue;
        // Timers go by the game's clock, which may be ahead of the device's.
        const Engine::TimeSpan left = timer->Expire() - m_TimeService->Now();
        // Only the remaining time is carried over: if the game's clock says 12:10, the device's
        // 12:00 and the timer ends at 12:30, the device gets 12:20.
        if (left > Engine::TimeSpan())
            NotificationsHelper::SetNotification(binding.Id, Engine::DateTime::Now() + left);
    }
}

}
