#pragma once

#include "Engine/UI/Button.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Progress/Challenges/Screens/ChallengeViews.h"

namespace Vardun
{

class ChallengeInfoPanel;
class ChallengeRewardsPanel;

/// One running challenge: its points, and a page each for its steps and its rules. It opens on the steps.
class ChallengeViewWidget final : public Orlamet::ScreenWidget, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void Setup(const ChallengeData& data);
    /// What points and claims may have changed.
    void Refresh();

    void RewardsClick() { ShowPage(false); }
    void InfoClick();

private:
    void ShowPage(bool isInfo);

    Engine::Ref<ChallengeDetailsWidget> Details;
    Engine::Ref<ChallengeTimerWidget> Timer;
    Engine::Ref<ChallengeRewardsNotificationWidget> Notification;
    Engine::Ref<Engine::Label> ChallengePoints;
    Engine::Ref<Engine::Icon> ChallengePointIcon;
    Engine::Ref<Engine::Button> InfoNavigation;
    Engine::Ref<Engine::Button> RewardsNavigation;
    Engine::Ref<ChallengeInfoPanel> Info;
    Engine::Ref<ChallengeRewardsPanel> ChallanegneRewards;

    ChallengeData m_ChallengeData;

    BOOST_DESCRIBE_CLASS(ChallengeViewWidget, (Orlamet::ScreenWidget), (RewardsClick, InfoClick), (),
                         (Details, Timer, Notification, ChallengePoints, ChallengePointIcon, InfoNavigation,
                          RewardsNavigation, Info, ChallanegneRewards))
};

}
