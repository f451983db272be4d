/*
 * Draws one goal and its progress into a bar, with the goal supplied by the derived class. The
 * first frame runs Init and each switching on runs UpdateGoal, both only while IsActive agrees.
 * UpdateGoal then either hands the goal to Refresh or switches the object off. A click goes
 * straight to Claim, so any redraw after it has to come from there.
 */
#pragma once

#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Packages/Components/FillBar.h"
#include "Packages/Goals/GoalValue.h"

namespace Orlamet
{

/// Shows one goal with its progress, and the button that claims it. Picture and texts may be left out.
template <class T>
class GoalFillBar : public FillBar
{
public:
    /// Hides itself when there is no goal.
    void UpdateGoal()
    {
        if (const std::shared_ptr<GoalValue<T>> goal = GetGoal())
            Refresh(*goal);
        else
            Owner().SetActive(false);
    }
    void ClaimClick() { Claim(); }

    void FirstFrame() override
    {
        if (IsActive())
            Init();
    }
    void SwitchedOn() override
    {
        if (IsActive())
            UpdateGoal();
    }

protected:
    // Asked by FirstFrame and SwitchedOn alone; a direct call of UpdateGoal draws whatever it
    // says.
    virtual bool IsActive() const = 0;
    virtual void Init() {}
    virtual void Claim() = 0;
    virtual std::string GetGoalCaption(const T& goal) const = 0;
    virtual std::string GetGoalDescription(const T& goal) const = 0;
    virtual std::shared_ptr<GoalValue<T>> GetGoal() const = 0;

    virtual void Refresh(GoalValue<T>& goal)
    {
        const GoalDynamicValue& progress = goal.Value;
        // With a target of 10, a finished goal whose value is back at 7 is drawn as 10 of 10; an
        // unfinished one stays at 7.
        const int target = goal.Goal->ValueToAchieve;
        // Undoes the hiding in UpdateGoal once there is a goal again.
        Owner().SetActive(true);
        // The condition of a finished goal may have fallen since.
        SetFill(progress.IsFinished ? std::max(progress.Value, target) : progress.Value, target);
        if (Label)
            Label->SetText(GetGoalCaption(*goal.Goal));
        if (DescriptionText)
            DescriptionText->SetText(GetGoalDescription(*goal.Goal));
        if (GoalGraphic)
            GoalGraphic->SetPicture(goal.Goal->Graphic);
        // Used unchecked, unlike the optional parts, so it must be assigned. After the claim the
        // button stays visible but cannot be used.
        ClaimButton->Owner().SetActive(progress.IsFinished);
        ClaimButton->SetUsable(!progress.IsClaimed);
        if (FillerImage)
            FillerImage->Owner().SetActive(!progress.IsFinished);
        SetClaimLable(goal);
    }

    virtual void SetClaimLable(GoalValue<T>& goal)
    {
        if (ClaimLabel)
            ClaimLabel->SetText(goal.Value.IsClaimed ? "Claimed" : "Claim");
    }

    Engine::Ref<Engine::Icon> GoalGraphic;
    Engine::Ref<Engine::Image> FillerImage; // makes way for the button
    Engine::Ref<Engine::Label> Label;
    Engine::Ref<Engine::Label> DescriptionText;
    Engine::Ref<Engine::Label> ClaimLabel;
    Engine::Ref<Engine::Button> ClaimButton;

    BOOST_DESCRIBE_CLASS(GoalFillBar, (FillBar), (ClaimClick),
                         (GoalGraphic, FillerImage, Label, DescriptionText, ClaimLabel, ClaimButton), ())
};

}
