#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class ILocalNotificationService;

/// Hands the notifications to the device when the player leaves, and takes them back when he comes.
class NotificationsController final : public Engine::Component,
                                      public virtual Orlamet::IService,
                                      public IInitializableContext,
                                      public Orlamet::IStarteable
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

private:
    void ApplicationPaused(bool pauseStatus) override;
    void OnApplicationExiting();

    ILocalNotificationService* m_LocalNotificationsService = nullptr;

    BOOST_DESCRIBE_CLASS(NotificationsController, (Engine::Component), (), (), ())
};

}
