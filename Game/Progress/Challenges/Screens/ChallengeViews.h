#pragma once

// What the rows of the list and the view of one challenge are both made of.

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/Widgets/Countdown.h"
#include "Game/Progress/Challenges/IChallengesService.h"
#include "Packages/Screens/ScreenWidget.h"
#include "Packages/Utilities/Components/NestedComponent.h"

namespace Orlamet
{
class ITimeService;
}

namespace Vardun
{

/// Name, description and seal.
class ChallengeDetailsWidget final : public Engine::Component
{
public:
    void Setup(const ChallengeSettings& settings);

private:
    Engine::Ref<Engine::Label> Name;
    Engine::Ref<Engine::Label> Description;
    bool LongDesc = false;
    Engine::Ref<Engine::Icon> Icon;
    Engine::Ref<Engine::Image> Seal;

    BOOST_DESCRIBE_CLASS(ChallengeDetailsWidget, (Engine::Component), (), (), (Name, Description, LongDesc, Icon, Seal))
};

/// Counts down to the end of a challenge that runs, or to the beginning of one to come.
class ChallengeTimerWidget final : public Orlamet::ScreenWidget
{
public:
    void Initialize(const Orlamet::ITimeService& time) { m_Time = &time; }
    void Setup(ChallengeData data);
    void EachFrame() override;

private:
    Engine::TimeSpan TimeLeft() const;
    void Write(Engine::TimeSpan left);

    Engine::Ref<Engine::Label> Timer;

    const Orlamet::ITimeService* m_Time = nullptr;
    ChallengeData m_Challenge;
    Countdown m_Countdown;

    BOOST_DESCRIBE_CLASS(ChallengeTimerWidget, (Orlamet::ScreenWidget), (), (), (Timer))
};

/// The badge that tells how many rewards of one challenge wait.
class ChallengeRewardsNotificationWidget final : public Orlamet::ScreenWidget
{
public:
    /// None hides it.
    void Setup(std::shared_ptr<IChallenge> challenge);
    void Refresh();

private:
    void OnShow(bool isOnTop) override { Refresh(); }

    Engine::Ref<Orlamet::NestedLabel> NotificationDisplay;

    std::shared_ptr<IChallenge> m_Challenge;

    BOOST_DESCRIBE_CLASS(ChallengeRewardsNotificationWidget, (Orlamet::ScreenWidget), (), (), (NotificationDisplay))
};

/// A badge is hidden while it would show less than 1.
void ShowCountOn(Orlamet::NestedLabel& badge, int count);
/// How far the points have come from the step before to this one: 0 to 1.
float ProgressTowardsStep(IChallenge& challenge, int step);

}
