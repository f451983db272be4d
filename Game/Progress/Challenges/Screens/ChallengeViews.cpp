/*
 * Fills the pieces that the challenge list and the view of one challenge share. The details are
 * written once per Setup, the timer checks its countdown each frame, and the badge asks for its
 * count again whenever it is shown or refreshed. A timer needs its clock through Initialize before
 * Setup, because Setup writes the time left at once.
 */
#include "Game/Progress/Challenges/Screens/ChallengeViews.h"

#include "Game/Progress/Challenges/ChallengeTerms.h"
#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/ITimeScheduler.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeDetailsWidget);
ENGINE_TYPE(ChallengeTimerWidget);
ENGINE_TYPE(ChallengeRewardsNotificationWidget);

void ChallengeDetailsWidget::Setup(const ChallengeSettings& settings)
{
    Name->SetTerm(settings.Name.GetTerm());
    Description->SetTerm((LongDesc ? settings.LongDescription : settings.Description).GetTerm());
    Icon->SetPicture(settings.MainIcon);
    Seal->SetPicture(settings.Seal);
}

void ChallengeTimerWidget::Setup(ChallengeData data)
{
    m_Challenge = std::move(data);
    Write(TimeLeft());
}

void ChallengeTimerWidget::EachFrame()
{
    // Before Setup there is no scheduler, hence nothing to count.
    if (!m_Challenge.Scheduler)
        return;
    const Engine::TimeSpan left = TimeLeft();
    if (m_Countdown.HasChanged(left))
        Write(left);
}

Engine::TimeSpan ChallengeTimerWidget::TimeLeft() const
{
    const Engine::DateTime now = m_Time->Now();
    // At 10:00, a challenge to come that starts at 12:30 has two and a half hours left.
    return m_Challenge.Active() ? m_Challenge.Scheduler->GetRemainingTime(now)
                                : m_Challenge.Scheduler->GetClosestScheduleTime(now) - now;
}

void ChallengeTimerWidget::Write(Engine::TimeSpan left)
{
    namespace Terms = LocalizedTerms::Challenges;
    // The countdown may come back empty; a word then takes its place, chosen by whether the
    // challenge runs.
    const std::string& countdown = m_Countdown.Text(left, false, !m_Challenge.Active());
    const std::string& whenNothingIsLeft = m_Challenge.Active() ? Terms::Ended : Terms::Soon;
    Timer->SetText(countdown.empty() ? whenNothingIsLeft : countdown);
}

void ChallengeRewardsNotificationWidget::Setup(std::shared_ptr<IChallenge> challenge)
{
    m_Challenge = std::move(challenge);
    Refresh();
}

void ChallengeRewardsNotificationWidget::Refresh()
{
    ShowCountOn(*NotificationDisplay, m_Challenge ? m_Challenge->Rewards().GetUnclaimedRewardsCount() : 0);
}

void ShowCountOn(Orlamet::NestedLabel& badge, int count)
{
    badge.Owner().SetActive(count > 0);
    badge.Component->SetText(std::to_string(count));
}

float ProgressTowardsStep(IChallenge& challenge, int step)
{
    const IChallengeRewards& rewards = challenge.Rewards();
    if (rewards.RewardStepReached(step))
        return 1.0f;
    const int before = rewards.GetRewardStepPointsNeeded(step - 1);
    // At least 1, so that two steps with equal points don't divide by zero. With steps at 100 and
    // 250, 160 points give 60 / 150 = 0.4.
    const int way = std::max(rewards.GetRewardStepPointsNeeded(step) - before, 1);
    return std::clamp(static_cast<float>(challenge.CurrentPoints() - before) / static_cast<float>(way), 0.0f, 1.0f);
}

}
