/*
 * Declares a quest row that plugs into the goal fill bar through overrides. A panel subscribes to
 * OnClaimClick and hands over a quest with SetGoal. The row only reports a claim through the
 * event, so paying for it is up to the subscriber.
 */
#pragma once

#include "Game/Economy/Rewards/RewardPreview.h"
#include "Game/Progress/Quests/VardunGoal.h"
#include "Packages/Goals/GoalFillBar.h"

namespace Orlamet
{
class ProgressStateBasedColor;
class ProgressStateBasedGraphic;
}

namespace Vardun
{

/// The row of a quest of any period: its task, how far it has come, and what it pays.
class DailyGoalPrefab final : public Orlamet::GoalFillBar<VardunGoal>
{
public:
    // Raised from Claim with the row's own quest, before the row is refreshed, so that changes
    // made by a handler show up at once.
    Engine::Event<Quest&> OnClaimClick;

    void SetGoal(std::shared_ptr<Quest> goal, const RewardPreviews& possibleRewards);
    std::shared_ptr<Quest> GetGoal() const override { return m_Goal; }

private:
    // The row counts as active even while it holds no quest.
    bool IsActive() const override { return true; }
    void Claim() override;
    std::string GetGoalCaption(const VardunGoal& goal) const override { return goal.Name(); }
    std::string GetGoalDescription(const VardunGoal& goal) const override { return goal.Description(); }
    void Refresh(Quest& goal) override;
    void SetClaimLable(Quest& goal) override;
    void ShowReward(const VardunGoal& goal, const RewardPreviews& rewards);

    Engine::Ref<Engine::Image> RewardIcon;
    Engine::Ref<Engine::Label> RewardCountText;
    Engine::Ref<Engine::Image> panelImage;
    const Orlamet::ProgressStateBasedGraphic* PanelGraphics = nullptr;
    const Orlamet::ProgressStateBasedColor* FillerColors = nullptr;
    // Switched on once the quest is claimed and off before that; the list below does the opposite.
    std::vector<Engine::Ref<Engine::SceneObject>> ActivateOnClaimed;
    std::vector<Engine::Ref<Engine::SceneObject>> DeactivateOnClaimed;

    // Null until SetGoal is called, and Claim dereferences it.
    std::shared_ptr<Quest> m_Goal;

    BOOST_DESCRIBE_CLASS(DailyGoalPrefab, (Orlamet::GoalFillBar<VardunGoal>), (), (),
                         (RewardIcon, RewardCountText, panelImage, PanelGraphics, FillerColors, ActivateOnClaimed,
                          DeactivateOnClaimed))
};

}
