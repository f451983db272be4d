/*
 * Keeps a badge in step with the waiting notifications of one type. Initialize makes the badge
 * from a prefab; after that Refresh decides whether it is active and what it shows, asking the
 * service afresh each time. The change event is listened to only between OnShow and OnHide, and
 * both use the service that Initialize fetches, so Initialize must come first.
 */
#include "Game/Core/Notifications/MiniNotificationsReciever.h"

#include "Engine/Animation/Shake.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Notifications/MiniNotificationService.h"
#include "Game/Core/Notifications/MiniNotificationTypes.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(MiniNotificationPrefab);
ENGINE_TYPE(MiniNotificationsReciever);

void MiniNotificationPrefab::SetNotification(const MiniNotification& notification)
{
    ColorBackground->SetTint(notification.Type->Color);
    CountTest->SetText(std::to_string(notification.Count));
}

void MiniNotificationsReciever::Initialize(IVardunGameContext& context)
{
    context.ServiceLocator().Get(m_MiniNotifficationService);
    Orlamet::Guard::ThrowIfNull(m_MiniNotifficationService);
    // A badge made earlier is kept, so a second Initialize adds no second one. Without a prefab
    // there is no badge, and Refresh returns at once.
    if (NotifPrefab && !CounInstance)
        CounInstance = &Engine::MakeCopy(*NotifPrefab, Parent ? Parent.Get() : &Owner());
    if (ClearEvent)
        ClearEvent->OnClick.Add(this, &MiniNotificationsReciever::Clear);
    Refresh();
}

void MiniNotificationsReciever::DeInitialize()
{
    if (ClearEvent)
        ClearEvent->OnClick.Remove(this, &MiniNotificationsReciever::Clear);
}

void MiniNotificationsReciever::OnShow(bool)
{
    // Changes made while the widget was hidden were not heard, so the badge catches up here.
    Refresh();
    m_MiniNotifficationService->OnNotificationChange.Add(this, &MiniNotificationsReciever::HandleChange);
}

void MiniNotificationsReciever::OnHide(bool, bool)
{
    m_MiniNotifficationService->OnNotificationChange.Remove(this, &MiniNotificationsReciever::HandleChange);
}

void MiniNotificationsReciever::Clear()
{
    if (Type)
        m_MiniNotifficationService->ClearNotifications(*Type);
}

void MiniNotificationsReciever::HandleChange(const MiniNotification& notification)
{
    // Types are compared by address: the notification must point to the very object that Type
    // points to.
    if (notification.Type != Type)
        return;
    Refresh();
    if (CounInstance && CounInstance->IsWorking())
        Engine::PunchScale(CounInstance->Owner().GetPlace(), 0.25f, 0.25f, {.Swings = 4.0f}).InRealTime();
}

void MiniNotificationsReciever::Refresh()
{
    if (!CounInstance)
        return;
    const MiniNotification* waiting = Type ? m_MiniNotifficationService->GetNotification(*Type) : nullptr;
    // A count of 0 hides the badge just as a missing record does; a count of 3 shows it with the
    // text "3".
    const bool isShown = waiting && waiting->Count > 0;
    CounInstance->Owner().SetActive(isShown);
    if (isShown)
        CounInstance->SetNotification(*waiting);
}

}
