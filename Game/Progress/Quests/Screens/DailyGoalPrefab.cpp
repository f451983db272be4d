/*
 * Fills one quest row with its reward, its progress colours, its claim button and the objects tied
 * to the claimed state. SetGoal stores the quest, draws the reward and then calls UpdateGoal from
 * the base class. A claim raises OnClaimClick, leaves the claiming to the subscribers, and
 * afterwards updates and redraws the quest.
 */
#include "Game/Progress/Quests/Screens/DailyGoalPrefab.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/Screens/CurrencyViews.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Packages/ScriptableAssets/GraphicLookups.h"

namespace Vardun
{

ENGINE_TYPE(DailyGoalPrefab);

namespace
{

/// All rewards together. The first decides whether that is a number or a range.
std::string AmountOf(const RewardPreviews& rewards)
{
    glm::ivec2 sum(0);
    for (const std::shared_ptr<IRewardPreview>& reward : rewards)
        sum += reward->PossibleAmounts;
    // front() needs a non-empty list, which ShowReward ensures. Amounts (10, 10) and (5, 5) sum to
    // (15, 15) and go on as the single number 15, while (2, 4) and (3, 6) go on as the range (5,
    // 10).
    const glm::ivec2& first = rewards.front()->PossibleAmounts;
    return AmountText(first.x == first.y ? glm::ivec2(sum.y) : sum);
}

Orlamet::ItemProgressState StateOf(const Orlamet::GoalDynamicValue& progress)
{
    // Claimed is tested first because a claimed quest can still count as finished and would then
    // show as Unlocked.
    if (progress.IsClaimed)
        return Orlamet::ItemProgressState::Completed;
    return progress.IsFinished ? Orlamet::ItemProgressState::Unlocked : Orlamet::ItemProgressState::Locked;
}

}

void DailyGoalPrefab::SetGoal(std::shared_ptr<Quest> goal, const RewardPreviews& possibleRewards)
{
    m_Goal = std::move(goal);
    if (m_Goal)
        ShowReward(*m_Goal->Goal, possibleRewards);
    UpdateGoal();
}

void DailyGoalPrefab::ShowReward(const VardunGoal& goal, const RewardPreviews& rewards)
{
    // A quest without previews falls back to its chest's icon, so front() below has an element to
    // return.
    const bool isChest = goal.ShowAsChest || rewards.empty();
    RewardCountText->Owner().SetActive(!isChest);
    if (isChest)
        return RewardIcon->SetPicture(goal.RewardChest->Chest->Type->Icon);
    RewardIcon->SetPicture(goal.OvverideRewardGraphic ? goal.RewardGraphic : rewards.front()->Icon());
    RewardCountText->SetText(AmountOf(rewards));
}

void DailyGoalPrefab::Claim()
{
    OnClaimClick(*m_Goal);
    Refresh(*m_Goal);
}

void DailyGoalPrefab::Refresh(Quest& goal)
{
    goal.Update();
    GoalFillBar::Refresh(goal);
}

void DailyGoalPrefab::SetClaimLable(Quest& goal)
{
    const Orlamet::ItemProgressState state = StateOf(goal.Value);
    panelImage->SetPicture(PanelGraphics->GetGraphic(state));
    FillerImage->Owner().SetActive(true);
    FillerImage->SetTint(FillerColors->GetGraphic(state));
    ClaimButton->Owner().SetActive(goal.Value.IsClaimable());
    for (const Engine::Ref<Engine::SceneObject>& object : ActivateOnClaimed)
        object->SetActive(goal.Value.IsClaimed);
    for (const Engine::Ref<Engine::SceneObject>& object : DeactivateOnClaimed)
        object->SetActive(!goal.Value.IsClaimed);
}

}
