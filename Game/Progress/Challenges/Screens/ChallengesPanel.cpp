/*
 * Lists the challenges as rows and keeps them current. Setup takes the list from the service and
 * creates a row for each entry; Refresh then either updates those rows or, if the service's list
 * differs from the kept one, builds them again. Setup has to come before Refresh, as it stores the
 * click handler that a rebuild needs.
 */
#include "Game/Progress/Challenges/Screens/ChallengesPanel.h"

#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/Screens/ChallengeProgressBar.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeWidget);
ENGINE_TYPE(ChallengesPanel);

void ChallengeWidget::Setup(const ChallengeData& data)
{
    m_Challenge = data;
    Details->Setup(*data.Settings);
    Timer->Setup(data);
    ChallengeActiveToggle->SetValue(data.Active());
    Refresh();
}

void ChallengeWidget::Refresh()
{
    const std::shared_ptr<IChallenge>& run = m_Challenge.ActiveChallenge;
    Notification->Setup(run);
    RewardsWaitToggle->SetValue(run && run->Rewards().HaveUnclaimedRewards());
    FinishedToggle->SetValue(run && run->Rewards().IsAllRewardsClaimed());
    // A challenge to come has no run: its badge and both reward toggles are off, and the bar isn't
    // set up.
    if (run)
        Progress->Setup(*run);
}

void ChallengesPanel::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_ChallengesService, m_TimeService);
}

void ChallengesPanel::Setup(IPrefabClickHandler<ChallengeWidget>& clickHandler)
{
    m_Listener = &clickHandler;
    m_Challenges = m_ChallengesService->GetChallenges();
    Create(static_cast<int>(m_Challenges.size()), &clickHandler);
}

void ChallengesPanel::Refresh()
{
    if (m_Challenges != m_ChallengesService->GetChallenges())
        return Setup(*m_Listener);
    for (const Engine::Ref<ChallengeWidget>& row : Instances())
        row->Refresh();
}

ChallengeWidget& ChallengesPanel::InstantiatePrefab()
{
    ChallengeWidget& row = RecyclablePrefabPanel::InstantiatePrefab();
    // The row's timer needs the clock before the row is set up with its data.
    row.Initialize(*m_TimeService);
    return row;
}

}
