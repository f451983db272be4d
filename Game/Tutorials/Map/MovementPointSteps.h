#pragma once

#include "Game/Map/Screens/MapScreen.h"
#include "Game/Tutorials/Runner/PointingStep.h"

namespace Vardun
{

/// Shows the button that buys movement points.
class ShowMapMovementPointsRefillTutorialStep : public PointingStep<MapScreen>
{
public:
    using PointingStep::PointingStep;

protected:
    void Highlight() override;

private:
    Engine::SceneObject* FindTarget(MapScreen& screen) final;
};

/// Has the player tap it. This once it costs nothing, and says so.
class ClickMovementPointsRefillTutorialStep final : public ShowMapMovementPointsRefillTutorialStep
{
public:
    using ShowMapMovementPointsRefillTutorialStep::ShowMapMovementPointsRefillTutorialStep;

    bool IsLasting() const override { return true; }

private:
    void Highlight() override;
    void Press() override;
    void OnEnd() override;
};

}
