/*
 * Shows a ladder of gifts in a popup, whose shared part is a template that asks the derived class
 * for the ladder and its steps. They go to the panel, which sets up one view for each step. OnShow
 * draws at once, and OnUpdate draws again when the counts or the play time have changed. A claim
 * does not draw; its result appears through such an update.
 */
#pragma once

#include <optional>

#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Widgets/RecyclablePrefabPanel.h"
#include "Game/Economy/Rewards/Gifts/IGameplayRewardService.h"
#include "Packages/Screens/ScreenView.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

class DailyRewardDefinition;
class GameplayRewardDefinition;
class VardunRewardChest;

/// A step of a ladder, as the player is shown it.
struct LadderStep
{
    // Must be set before the step is shown, for the view takes its pictures through it.
    const VardunRewardChest* Chest = nullptr;
    std::string Caption;
};

/// A chest of a ladder: open and dim once it is claimed, glowing while it waits.
class LadderStepView final : public Engine::Component
{
public:
    // A claim outweighs the rest: a step both earned and claimed is dim and no longer glows.
    void Show(const LadderStep& step, bool isEarned, bool isClaimed);

private:
    Engine::Ref<Engine::Image> m_Picture;
    Engine::Ref<Engine::Label> m_Caption;
    Engine::Ref<Engine::SceneObject> m_Tick;
    std::vector<Engine::Ref<Engine::SceneObject>> m_WhenWaiting;

    BOOST_DESCRIBE_CLASS(LadderStepView, (Engine::Component), (), (), (m_Picture, m_Caption, m_Tick, m_WhenWaiting))
};

/// A ladder as a row of chests, with the button that claims the next.
class RewardLadderPanel final : public RecyclablePrefabPanel<LadderStepView>
{
public:
    // Keeps copies of both, so the caller may write over its steps afterwards. The button can be
    // used only while something waits.
    void ShowLadder(const RewardLadder& ladder, const std::vector<LadderStep>& steps);

private:
    void SetupPrefab(LadderStepView& view, int index) override;

    Engine::Ref<Engine::Button> m_ClaimButton;

    RewardLadder m_Ladder;
    std::vector<LadderStep> m_Steps;

    BOOST_DESCRIBE_CLASS(RewardLadderPanel, (RecyclablePrefabPanel<LadderStepView>), (), (), (m_ClaimButton))
};

/// Shows a ladder of gifts. The chest that is claimed opens above it.
template <class TScreen>
class BaseRewardPopup : public Orlamet::ScreenView<TScreen>, public IInitializableContext
{
public:
    // Derived popups that override this must call it first, or m_Gifts stays null and Ladder() has
    // nothing to ask.
    void Initialize(IVardunGameContext& context) override { Require(context.ServiceLocator(), m_Gifts); }
    void DeInitialize() override {}

    // Fetches the ladder anew, so the claim goes by the counts of this moment and not by those
    // last drawn.
    void ClaimClick() { Ladder().ClaimNext(); }

protected:
    virtual RewardLadder Ladder() const = 0;
    /// Over those of the second before, whose memory serves again.
    virtual void WriteSteps(std::vector<LadderStep>& steps) const = 0;

    IGameplayRewardService* m_Gifts = nullptr;

private:
    void OnShow(bool) override { ShowLadder(); }

    void OnUpdate(float, bool isTopScreen) override
    {
        const RewardLadder ladder = Ladder();
        // The play time belongs to it because captions may count down while both counts stand
        // still.
        const std::tuple state(ladder.Earned, ladder.Claimed, m_Gifts->PlayTime());
        // The order matters: while another screen is on top the state is not noted, so a change
        // made meanwhile still counts as one when this popup is on top again.
        if (isTopScreen && std::exchange(m_Shown, state) != state)
            ShowLadder();
    }

    void ShowLadder()
    {
        WriteSteps(m_Steps);
        m_LadderPanel->ShowLadder(Ladder(), m_Steps);
    }

    Engine::Ref<RewardLadderPanel> m_LadderPanel;
    // Written by OnUpdate only, so the first update after OnShow may draw once more.
    std::tuple<int, int, Engine::TimeSpan> m_Shown;
    std::vector<LadderStep> m_Steps;

    BOOST_DESCRIBE_CLASS(BaseRewardPopup, (Orlamet::ScreenView<TScreen>), (ClaimClick), (), (m_LadderPanel))
};

class DailyRewardPopup final : public BaseRewardPopup<DailyRewardPopup>
{
public:
    void Initialize(IVardunGameContext& context) override;

private:
    RewardLadder Ladder() const override { return m_Gifts->Daily(); }
    void WriteSteps(std::vector<LadderStep>& steps) const override;

    // Null until Initialize, and needed by WriteSteps, so nothing may be shown earlier.
    const DailyRewardDefinition* m_Definition = nullptr;

    BOOST_DESCRIBE_CLASS(DailyRewardPopup, (BaseRewardPopup<DailyRewardPopup>), (), (), ())
};

class GameplayRewardPopup final : public BaseRewardPopup<GameplayRewardPopup>
{
public:
    void Initialize(IVardunGameContext& context) override;

private:
    RewardLadder Ladder() const override { return m_Gifts->Gameplay(); }
    void WriteSteps(std::vector<LadderStep>& steps) const override;

    // Gives each step its chest and the play time it takes; like the daily one, it is null until
    // Initialize.
    const GameplayRewardDefinition* m_Definition = nullptr;

    BOOST_DESCRIBE_CLASS(GameplayRewardPopup, (BaseRewardPopup<GameplayRewardPopup>), (), (), ())
};

}
