/*
 * Binds a fill bar to the goal chain reached through VardunGoalSystem. Switching on shows or hides
 * the bar by whether the chain is active, and Init subscribes to completed goals and draws the
 * first reward. A claim moves the chain on and then redraws the reward, since another goal may now
 * be active.
 */
#include "Game/Progress/Quests/Screens/VardunGoalFillBar.h"

#include "Engine/Types/Describe.h"
#include "Game/Progress/Quests/VardunGoalSystem.h"

namespace Vardun
{

ENGINE_TYPE(VardunGoalFillBar);

void VardunGoalFillBar::SwitchedOn()
{
    Owner().SetActive(IsActive());
    GoalFillBar::SwitchedOn();
}

bool VardunGoalFillBar::IsActive() const
{
    return VardunGoalSystem::IsActive();
}

void VardunGoalFillBar::Init()
{
    VardunGoalSystem::Instance->OnGoalCompelted.Add(this, &GoalFillBar::UpdateGoal);
    ShowReward();
}

void VardunGoalFillBar::Claim()
{
    if (const std::shared_ptr<Quest> goal = GetGoal())
        VardunGoalSystem::ProcessNextGoal(*goal);
    ShowReward();
}

std::string VardunGoalFillBar::GetGoalCaption(const VardunGoal& goal) const
{
    return VardunGoalSystem::GetGoalCaption(goal);
}

std::shared_ptr<Quest> VardunGoalFillBar::GetGoal() const
{
    return VardunGoalSystem::GetActiveGoal();
}

void VardunGoalFillBar::ShowReward()
{
    const std::shared_ptr<Quest> goal = GetGoal();
    if (!goal)
        return;
    const auto& chain = dynamic_cast<const VardunGoalSystem&>(*VardunGoalSystem::Instance);
    const RewardPreviews rewards = chain.GetGoalPossibleRewards(*goal->Goal);
    // An empty list clears the picture, because front() must not be called on it.
    RewardIcon->SetPicture(rewards.empty() ? nullptr : rewards.front()->Icon());
}

}
