#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"
#include "Game/Progress/Challenges/Screens/ChallengeViews.h"
#include "Packages/Utilities/Components/ActionToggle.h"

namespace Vardun
{

class ChallengeProgressBar;

/// A challenge as a row of the list.
class ChallengeWidget final : public Orlamet::ScreenWidget, public IButtonPrefab
{
public:
    void Initialize(const Orlamet::ITimeService& time) { Timer->Initialize(time); }
    void Setup(const ChallengeData& data);
    /// What points and claims may have changed.
    void Refresh();

    const ChallengeData& GetData() const { return m_Challenge; }
    Engine::Button& Button() const override { return *EnterButton; }

private:
    Engine::Ref<ChallengeDetailsWidget> Details;
    Engine::Ref<ChallengeTimerWidget> Timer;
    Engine::Ref<ChallengeRewardsNotificationWidget> Notification;
    Engine::Ref<ChallengeProgressBar> Progress;
    Engine::Ref<Orlamet::ActionToggle> ChallengeActiveToggle;
    Engine::Ref<Orlamet::ActionToggle> RewardsWaitToggle;
    Engine::Ref<Orlamet::ActionToggle> FinishedToggle; // every step is claimed
    Engine::Ref<Engine::Button> EnterButton;

    ChallengeData m_Challenge;

    BOOST_DESCRIBE_CLASS(ChallengeWidget, (Orlamet::ScreenWidget), (), (),
                         (Details, Timer, Notification, Progress, ChallengeActiveToggle, RewardsWaitToggle,
                          FinishedToggle, EnterButton))
};

/// The challenges that run, and the next to come.
class ChallengesPanel final : public RecyclablePrefabPanel<ChallengeWidget>, public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void Setup(IPrefabClickHandler<ChallengeWidget>& clickHandler);
    /// As the challenges are now. The rows stay the same until one has begun or ended.
    void Refresh();

private:
    ChallengeWidget& InstantiatePrefab() override;
    void SetupPrefab(ChallengeWidget& row, int index) override { row.Setup(m_Challenges[index]); }

    IChallengesService* m_ChallengesService = nullptr;
    Orlamet::ITimeService* m_TimeService = nullptr;
    IPrefabClickHandler<ChallengeWidget>* m_Listener = nullptr;
    std::vector<ChallengeData> m_Challenges;

    BOOST_DESCRIBE_CLASS(ChallengesPanel, (RecyclablePrefabPanel<ChallengeWidget>), (), (), ())
};

}
