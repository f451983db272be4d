#pragma once

#include "Game/Home/BattleScreen.h"
#include "Game/Tutorials/Runner/PointingStep.h"

namespace Vardun
{

/// Has the player press the chest in the first slot. Over at once when there is none any more.
class ChestClickTutorialStep final : public PointingStep<BattleScreen>
{
public:
    using PointingStep::PointingStep;

    bool IsLasting() const override { return true; }

private:
    Engine::Task<> Prepare() override;
    Engine::SceneObject* FindTarget(BattleScreen& screen) override;
    void OnTargetMissing() override { Complete(); }
    void Press() override;
};

/// Has him press Fight.
class BattleButtonGuideTutorialStep final : public PointingStep<BattleScreen>
{
public:
    using PointingStep::PointingStep;

private:
    Engine::SceneObject* FindTarget(BattleScreen& screen) override;
    void Press() override { ClickOn(Target()); }
};

}
