#pragma once

#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"

namespace Vardun
{

class IMiniNotificationsService;
class MiniNotificationType;
struct MiniNotification;

/// A badge with its count ("UI/CountBadge").
class MiniNotificationPrefab final : public Engine::Component
{
public:
    void SetNotification(const MiniNotification& notification);

private:
    Engine::Ref<Engine::Image> ColorBackground;
    Engine::Ref<Engine::Label> CountTest;

    BOOST_DESCRIBE_CLASS(MiniNotificationPrefab, (Engine::Component), (), (), (ColorBackground, CountTest))
};

/// Shows a badge while something of its kind waits. On the upper right corner of a button or tab:
///     {"name": "Waiting", "use": "UI/Waiting", "MiniNotificationsReciever": {"type": "Settings/Notifications/Shop"}}
class MiniNotificationsReciever final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;

    /// The player has seen them all.
    void Clear();

private:
    void OnShow(bool isOnTop) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;

    void HandleChange(const MiniNotification& notification);
    void Refresh();

    Engine::Ref<Engine::SceneObject> Parent; // of the badge; its own object when none is named
    Engine::Ref<MiniNotificationPrefab> NotifPrefab;
    const MiniNotificationType* Type = nullptr;
    Engine::Ref<Engine::Button> ClearEvent; // optional

    IMiniNotificationsService* m_MiniNotifficationService = nullptr;
    Engine::Ref<MiniNotificationPrefab> CounInstance;

    BOOST_DESCRIBE_CLASS(MiniNotificationsReciever, (Orlamet::ScreenWidget), (Clear), (),
                         (Parent, NotifPrefab, Type, ClearEvent))
};

}
