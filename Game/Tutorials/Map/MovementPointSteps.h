#pragma once

#include <optional>

#include "Game/Map/Screens/MapScreen.h"
#include "Game/Tutorials/Runner/TutorialStep.h"

namespace Vardun
{

/// Shows the button that buys movement points.
class ShowMapMovementPointsRefillTutorialStep final : public TutorialStep<MapScreen>
{
public:
    using TutorialStep::TutorialStep;

private:
    void OnStart() override;
};

/// Has the player tap it. This once it costs nothing, and says so.
class ClickMovementPointsRefillTutorialStep final : public TutorialStep<MapScreen>
{
public:
    using TutorialStep::TutorialStep;

    bool IsLasting() const override { return true; }

private:
    void OnStart() override;
    void OnTargetClick(const glm::vec3& position) override;
    void OnEnd() override;
};

}
