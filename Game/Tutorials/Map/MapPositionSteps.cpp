#include "Game/Tutorials/Map/MapPositionSteps.h"

#include "Engine/Drawing/Camera.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"

namespace Vardun
{

Engine::Task<> FocusMapPositionStep::OnStartAsync()
{
    Dependency<PlayerMapNavigation>().Stop();
    co_await PanTo(m_TargetPosition, m_Duration);
}

Engine::Task<> ClickPlayerToMoveOnMap::OnStartAsync()
{
    const glm::vec3 spot(glm::vec2(Definition.FollowingObjectOffset), 0.0f);
    m_TutorialOverlay->WithClickGuide().WithLoacaPosition(spot).Show();
    m_TutorialOverlay->SetTarget({spot, glm::vec2(150.0f)});
    Say(m_Avatar);
    co_await m_TutorialOverlay->WaitForTargetClick();
    m_TutorialOverlay->Default();

    const glm::vec3 screen = Engine::Camera::Main()->WorldToScreen(m_TutorialOverlay->Owner().GetPlace().ToWorld(spot));
    co_await WalkTo({glm::vec2(Dependency<PlayerMapNavigation>().MapCamera().ScreenToWorld(screen)), 0.0f});
    Complete();
}

}
