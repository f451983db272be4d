#pragma once

#include "Game/Progress/Quests/VardunGoal.h"
#include "Packages/Goals/GoalFillBar.h"

namespace Vardun
{

/// Shows the goal that a scene's chain of quests has on offer; hidden without one.
class VardunGoalFillBar final : public Orlamet::GoalFillBar<VardunGoal>
{
public:
    void SwitchedOn() override;

private:
    bool IsActive() const override;
    void Init() override;
    void Claim() override;
    std::string GetGoalCaption(const VardunGoal& goal) const override;
    std::string GetGoalDescription(const VardunGoal& goal) const override { return GetGoalCaption(goal); }
    std::shared_ptr<Quest> GetGoal() const override;
    void ShowReward();

    Engine::Ref<Engine::Image> RewardIcon;

    BOOST_DESCRIBE_CLASS(VardunGoalFillBar, (Orlamet::GoalFillBar<VardunGoal>), (), (), (RewardIcon))
};

}
