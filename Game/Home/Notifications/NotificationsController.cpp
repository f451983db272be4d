/*
 * Has the local notifications set when the game is paused or exits, and cancels them when it
 * starts or comes back. Initialize fetches the service and subscribes to the exit, and
 * DeInitialize undoes both.
 */
#include "Game/Home/Notifications/NotificationsController.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

ENGINE_TYPE(NotificationsController);

void NotificationsController::Initialize(IVardunGameContext& context)
{
    context.ServiceLocator().Get(m_LocalNotificationsService);
    Orlamet::Guard::ThrowIfNull(m_LocalNotificationsService);
    Orlamet::Messages::Subscribe(ChannelId::APPLICATION_EXIT, this, &NotificationsController::OnApplicationExiting);
}

void NotificationsController::DeInitialize()
{
    Orlamet::Messages::Unsubscribe(ChannelId::APPLICATION_EXIT, this, &NotificationsController::OnApplicationExiting);
    m_LocalNotificationsService = nullptr;
}

void NotificationsController::OnStart()
{
    m_LocalNotificationsService->CancelAll();
}

void NotificationsController::ApplicationPaused(bool pauseStatus)
{
    // A pause may be reported while no service is held, before Initialize or after DeInitialize.
    if (!m_LocalNotificationsService)
        return;
    // Cancelled on a pause too, so that two pauses in a row don't set them twice.
    m_LocalNotificationsService->CancelAll();
    if (pauseStatus)
        m_LocalNotificationsService->SetNotifications();
}

void NotificationsController::OnApplicationExiting()
{
    m_LocalNotificationsService->SetNotifications();
}

}
