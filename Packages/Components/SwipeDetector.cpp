/*
 * Turns a press and its release into one of four directions, or none. The press point is kept
 * between calls, so one detector has to be asked in the frames of both.
 */
#include "Packages/Components/SwipeDetector.h"

#include <glm/geometric.hpp>

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Input.h"
#include "Engine/UI/UIPlace.h"

namespace Orlamet
{

using namespace Engine;

namespace
{

constexpr float LeastLength = 1e-5f;

/// Only clear ways count: steep ones are up and down, flat ones left and right.
Swipe Classify(const glm::vec2& way)
{
    const float length = glm::length(way);
    if (length <= LeastLength)
        return Swipe::NotDetected;
    const glm::vec2 direction = way / length;
    // The way (20, 40) has a direction of about (0.45, 0.89) and is Up or Down by its sign; (30,
    // 40) gives (0.6, 0.8), which fits neither test.
    if (std::abs(direction.x) < 0.5f)
        return direction.y > 0.0f ? Swipe::Up : Swipe::Down;
    if (std::abs(direction.y) < 0.3f)
        return direction.x > 0.0f ? Swipe::Right : Swipe::Left;
    return Swipe::NotDetected;
}

}

Swipe SwipeDetector::DetectSwipe(const UIPlace* detectRectangle)
{
    if (Input::WentDown() && (!detectRectangle || detectRectangle->HoldsScreenPoint(Input::Position(), Camera::Main())))
        m_FirstPressPos = Input::Position();
    if (!Input::WentUp() || !m_FirstPressPos)
        return Swipe::NotDetected;
    // Taking the point out makes each press count for one release.
    const glm::vec2 first = *std::exchange(m_FirstPressPos, std::nullopt);
    return Classify(Input::Position() - first);
}

}
