#pragma once

#include "Game/Cards/Screens/Details/CardInfoPopup.h"
#include "Game/Tutorials/Runner/PointingStep.h"

namespace Vardun
{

/// Has the player buy the unit's next level, for what it costs.
class UnitInfoUpgradeTutorialStep final : public PointingStep<CardInfoPopup>
{
public:
    using PointingStep::PointingStep;

    bool IsLasting() const override { return true; }

private:
    Engine::SceneObject* FindTarget(CardInfoPopup& popup) override;
    void Press() override { ClickOn(Target()); }
};

/// Has him close the popup, and is over when that has gone.
class UnitInfoCloseTutorialStep final : public PointingStep<CardInfoPopup>
{
public:
    using PointingStep::PointingStep;

private:
    Engine::Task<> OnStartAsync() override;
    Engine::Task<> Prepare() override;
    Engine::SceneObject* FindTarget(CardInfoPopup& popup) override;
    void Press() override { ClickOn(Target()); }
};

/// Has him press the second button of the popup's list of currencies, where it has one.
class SelectResourceDetail final : public PointingStep<CardInfoPopup>
{
public:
    using PointingStep::PointingStep;

private:
    Engine::SceneObject* FindTarget(CardInfoPopup& popup) override;
    void Press() override { ClickOn(Target()); }
};

}
