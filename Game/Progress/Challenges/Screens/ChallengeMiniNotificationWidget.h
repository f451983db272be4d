#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenWidget.h"
#include "Packages/Utilities/Components/NestedComponent.h"

namespace Vardun
{

class IChallengesService;

/// The badges on the way to the challenges: how many rewards wait in all, and that a new challenge has begun.
class ChallengeMiniNotificationWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    void Refresh();

private:
    void OnShow(bool isOnTop) override { Refresh(); }

    Engine::Ref<Orlamet::NestedLabel> NotificationDisplay;
    Engine::Ref<Engine::SceneObject> m_FreshChallengeBadge; // may be left out

    IChallengesService* m_ChallengeService = nullptr;

    BOOST_DESCRIBE_CLASS(ChallengeMiniNotificationWidget, (Orlamet::ScreenWidget), (), (),
                         (NotificationDisplay, m_FreshChallengeBadge))
};

}
