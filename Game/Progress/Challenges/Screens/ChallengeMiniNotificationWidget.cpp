/*
 * Counts afresh over all active challenges whenever the widget is shown or the service reports a
 * change, so no running total can drift.
 */
#include "Game/Progress/Challenges/Screens/ChallengeMiniNotificationWidget.h"

#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/Screens/ChallengeViews.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeMiniNotificationWidget);

void ChallengeMiniNotificationWidget::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_ChallengeService);
    // Refresh needs m_ChallengeService, which is null until Initialize has run.
    m_ChallengeService->OnChallengesChanged.Add(this, &ChallengeMiniNotificationWidget::Refresh);
}

void ChallengeMiniNotificationWidget::Refresh()
{
    int waiting = 0;
    bool isAnyFresh = false;
    for (const ChallengeData& challenge : m_ChallengeService->GetChallenges())
        if (challenge.Active())
        {
            // The run is read only after Active() holds. Two runs with 2 and 3 unclaimed rewards
            // show 5 in all.
            waiting += challenge.ActiveChallenge->Rewards().GetUnclaimedRewardsCount();
            isAnyFresh = isAnyFresh || challenge.ActiveChallenge->IsFreshStart();
        }
    ShowCountOn(*NotificationDisplay, waiting);
    if (m_FreshChallengeBadge)
        m_FreshChallengeBadge->SetActive(isAnyFresh);
}

}
