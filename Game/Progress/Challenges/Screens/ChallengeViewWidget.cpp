/*
 * Shows one running challenge with two pages, one of them active at a time. Setup keeps a copy of
 * the data, fills the parts that stay fixed, opens the rewards page and lets Refresh write the
 * rest. Initialize must come first, as the timer reads the clock as soon as it is set up.
 */
#include "Game/Progress/Challenges/Screens/ChallengeViewWidget.h"

#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/Screens/ChallengeInfoPanel.h"
#include "Game/Progress/Challenges/Screens/ChallengeRewardsPanel.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeViewWidget);

void ChallengeViewWidget::Initialize(IVardunGameContext& context)
{
    Timer->Initialize(Orlamet::Require<Orlamet::ITimeService>(context.ServiceLocator()));
}

void ChallengeViewWidget::Setup(const ChallengeData& data)
{
    m_ChallengeData = data;
    Details->Setup(*data.Settings);
    Timer->Setup(data);
    ChallengePointIcon->SetPicture(data.Settings->CurrencyIcon);
    RewardsClick();
    Refresh();
}

void ChallengeViewWidget::Refresh()
{
    // The data must hold a running challenge, since its points are read straight away.
    const std::shared_ptr<IChallenge>& run = m_ChallengeData.ActiveChallenge;
    ChallanegneRewards->Create(run);
    ChallengePoints->SetText(std::to_string(run->CurrentPoints()));
    Notification->Setup(run);
}

void ChallengeViewWidget::InfoClick()
{
    // The info page is filled here on each press, so Refresh has no part in it.
    ShowPage(true);
    Info->Setup(m_ChallengeData.ActiveChallenge);
}

/// The tab of the open page is the one that cannot be pressed.
void ChallengeViewWidget::ShowPage(bool isInfo)
{
    Info->Owner().SetActive(isInfo);
    InfoNavigation->SetUsable(!isInfo);
    ChallanegneRewards->Owner().SetActive(!isInfo);
    RewardsNavigation->SetUsable(isInfo);
}

}
