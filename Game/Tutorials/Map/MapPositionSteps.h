#pragma once

#include "Game/Tutorials/Map/MapStep.h"

namespace Vardun
{

/// The figure stops, and the camera goes to the point of the map that the definition gives as its offset.
class FocusMapPositionStep final : public MapStep
{
public:
    FocusMapPositionStep(const TutorialStepDefinition& definition, float duration)
        : MapStep(true, nullptr), m_TargetPosition(definition.FollowingObjectOffset), m_Duration(duration)
    {
    }

private:
    Engine::Task<> OnStartAsync() override;

    glm::vec2 m_TargetPosition;
    float m_Duration;
};

/// The player taps a place of the screen, the definition's offset from its middle, and the figure walks there. Over at
/// once when it is there.
class ClickPlayerToMoveOnMap final : public MapStep
{
public:
    ClickPlayerToMoveOnMap(const TutorialStepDefinition* definition, Avatar avatar)
        : MapStep(definition), m_Avatar(avatar)
    {
    }

private:
    Engine::Task<> OnStartAsync() override;

    Avatar m_Avatar;
};

}
