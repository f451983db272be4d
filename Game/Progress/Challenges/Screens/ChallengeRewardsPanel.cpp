/*
 * Fills one row for each reward step and handles claiming. Create keeps the run and builds the
 * rows, SetupPrefab fills each from the run's current state, and a claim leads to Refresh, which
 * fills the existing rows again.
 */
#include "Game/Progress/Challenges/Screens/ChallengeRewardsPanel.h"

#include "Game/Progress/Challenges/IChallenge.h"
#include "Game/Progress/Challenges/Screens/ChallengeViews.h"
#include "Packages/Utilities/Objects/Rectangles.h"

namespace Vardun
{

ENGINE_TYPE(ChallengeRewardWidget);
ENGINE_TYPE(ChallengeRewardsPanel);

void ChallengeRewardWidget::SetReward(const IRewardAmount& amount, const RewardPrefab& prefab)
{
    // Templates are compared by address, and the new one is stored in the same step. The costly
    // copy is made only when it differs.
    if (std::exchange(m_Prefab, &prefab) != &prefab)
        ReplaceView(prefab);
    m_Instance->SetReward(amount);
    m_Instance->HideNewBadge();
}

void ChallengeRewardWidget::ReplaceView(const RewardPrefab& prefab)
{
    if (m_Instance)
        Engine::Destroy(&m_Instance->Owner());
    m_Instance = &Engine::MakeCopy(prefab, RewardParent.Get());
    // Taken out of this copy only, so the template keeps its effect.
    if (m_Instance->RewardDetail)
        Engine::Destroy(m_Instance->RewardDetail->Child("UI_RewardShowFX"));
    Orlamet::SetFillParent(m_Instance->Owner().Get<Engine::UIPlace>());
}

void ChallengeRewardsPanel::Create(std::shared_ptr<IChallenge> challenge)
{
    // Stored first, since both the button and SetupPrefab read it.
    m_Challenge = std::move(challenge);
    ClaimAll->Owner().SetActive(m_Challenge->Rewards().HaveUnclaimedRewards());
    RecyclablePrefabPanel::Create(m_Challenge->Rewards().RewardSteps(), this);
}

void ChallengeRewardsPanel::SetupPrefab(ChallengeRewardWidget& row, int index)
{
    const IChallengeRewards& rewards = m_Challenge->Rewards();
    // Rows count from 0 and steps from 1, so row 0 shows step 1. The row keeps its step for
    // OnClicked and Refresh.
    const int step = row.Step = index + 1;
    row.SetPoints(rewards.GetRewardStepPointsNeeded(step));
    row.SetPointIcon(m_Challenge->Settings().CurrencyIcon);

    const std::shared_ptr<IRewardAmount> reward = rewards.GetRewards(step);
    if (const RewardPrefab* prefab = m_RewardPrefab->GetRewardPrefab(*reward))
        row.SetReward(*reward, *prefab);

    row.SetClaimed(rewards.RewardStepClaimed(step));
    // A claimed step is still a reached one, so it must be ruled out here or its button would
    // stay.
    row.SetReached(rewards.RewardStepReached(step) && !rewards.RewardStepClaimed(step));
    row.SetProgress(ProgressTowardsStep(*m_Challenge, step));
}

void ChallengeRewardsPanel::OnClicked(ChallengeRewardWidget& row, int)
{
    if (m_Challenge->Rewards().ClaimReward(row.Step))
        Refresh();
}

void ChallengeRewardsPanel::ClaimAllClick()
{
    m_Challenge->Rewards().ClaimAllRewards();
    Refresh();
}

/// All rows: a reward may itself earn points.
void ChallengeRewardsPanel::Refresh()
{
    // The claim may have taken the last waiting reward, so the button is decided anew.
    ClaimAll->Owner().SetActive(m_Challenge->Rewards().HaveUnclaimedRewards());
    // Turns the step back into the index that SetupPrefab expects: step 3 gives index 2, which
    // sets step 3 again.
    for (const Engine::Ref<ChallengeRewardWidget>& row : Instances())
        SetupPrefab(*row, row->Step - 1);
}

}
