/*
 * Moves the camera or the figure to a place instead of an object. Both steps take the place from
 * the definition's offset, but one reads it as a point of the map and the other as a point of the
 * overlay, which must be converted through the screen into map coordinates.
 */
#include "Game/Tutorials/Map/MapPositionSteps.h"

#include "Engine/Drawing/Camera.h"
#include "Game/Map/Walking/PlayerMapNavigation.h"
#include "Game/Map/World/IWorldMap.h"

namespace Vardun
{

Engine::Task<> FocusMapPositionStep::OnStartAsync()
{
    Dependency<PlayerMapNavigation>().Stop();
    co_await PanTo(m_TargetPosition, m_Duration);
}

Engine::Task<> ClickPlayerToMoveOnMap::OnStartAsync()
{
    constexpr float ThereAlready = 5.0f;
    const glm::vec3 spot(glm::vec2(Definition.FollowingObjectOffset), 0.0f);
    // From the overlay's own space to the world, to the screen, and through the map's camera to
    // the map, with z set to 0. The result depends on where that camera is at the time of the
    // call.
    const auto placeOnMap = [this, spot] {
        const glm::vec3 middle = m_TutorialOverlay->Owner().GetPlace().ToWorld(spot);
        const glm::vec3 screen = Engine::Camera::Main()->WorldToScreen(middle);
        return glm::vec3(glm::vec2(Dependency<PlayerMapNavigation>().MapCamera().ScreenToWorld(screen)), 0.0f);
    };
    // A figure 4.9 units away ends the step without a tap; at exactly 5 the player is still asked.
    if (glm::distance(glm::vec2(Dependency<IWorldMap>().PlayerPosition()), glm::vec2(placeOnMap())) < ThereAlready)
        co_return Complete();

    m_TutorialOverlay->WithClickGuide().WithLoacaPosition(spot).Show();
    m_TutorialOverlay->SetTarget({spot, glm::vec2(150.0f)});
    Say(m_Avatar);
    co_await m_TutorialOverlay->WaitForTargetClick();
    m_TutorialOverlay->Default();
    // Worked out anew, as the camera may have moved since the check above.
    co_await WalkTo(placeOnMap());
    Complete();
}

}
