/*
 * Switches between the list of challenges and the view of one. The active state of the view is
 * itself the record of where the player is, so no separate flag has to be kept in step. Changes
 * from the service reach the list only while it is visible; on the way back from a challenge the
 * list is refreshed to catch up.
 */
#include "Game/Progress/Challenges/Screens/ChallengesScreen.h"

#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/Screens/ChallengeViewWidget.h"
#include "Game/Progress/Challenges/Screens/ChallengesPanel.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ChallengesScreen);

void ChallengesScreen::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_ChallengesService);
    m_ChallengesService->OnChallengesChanged.Add(this, &ChallengesScreen::OnChallengesChanged);
}

void ChallengesScreen::DeInitialize()
{
    // Pairs with the Add in Initialize, so that the service no longer calls this screen.
    m_ChallengesService->OnChallengesChanged.Remove(this, &ChallengesScreen::OnChallengesChanged);
}

Engine::Task<> ChallengesScreen::OnSetupBeforeShow()
{
    ShowChallenge(false);
    ChallengesPanel->Setup(*this);
    return {};
}

void ChallengesScreen::OnChallengesChanged()
{
    if (!ChallengesPanel->Owner().IsActiveInScene())
        return;
    ChallengesPanel->Refresh();
    MarkAsSeen();
}

void ChallengesScreen::MarkAsSeen()
{
    // Challenges to come are skipped, as they have no run to mark.
    for (const ChallengeData& challenge : m_ChallengesService->GetChallenges())
        if (challenge.Active())
            challenge.ActiveChallenge->SetFreshStart(false);
}

/// The popup above has shown rewards: claimed ones, or those of a challenge that has ended meanwhile.
void ChallengesScreen::OnStackChange(bool visible, int)
{
    if (!visible)
        return;
    if (IsInChallenge())
        ChallengeView->Refresh();
    else
        ChallengesPanel->Refresh();
}

void ChallengesScreen::OnClicked(ChallengeWidget& row, int)
{
    if (!row.GetData().Active())
        return;
    ShowChallenge(true);
    ChallengeView->Setup(row.GetData());
}

bool ChallengesScreen::OnCanHideScreen(bool isTopScreen)
{
    // False keeps the screen open: the first request only returns to the list, and the next one,
    // with no challenge open, lets it close. Below the top of the stack nothing holds it back.
    if (!isTopScreen || !IsInChallenge())
        return true;
    ShowChallenge(false);
    ChallengesPanel->Refresh();
    return false;
}

bool ChallengesScreen::IsInChallenge() const
{
    return ChallengeView->Owner().IsActive();
}

void ChallengesScreen::ShowChallenge(bool isShown)
{
    ChallengeView->Owner().SetActive(isShown);
    ChallengesPanel->Owner().SetActive(!isShown);
}

}
