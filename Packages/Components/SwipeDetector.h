#pragma once

#include <optional>

#include <glm/vec2.hpp>

namespace Engine
{
class UIPlace;
}

namespace Orlamet
{

enum class Swipe
{
    NotDetected,
    Up,
    Down,
    Left,
    Right
};

/// Tells the way of a swipe. Asked once a frame.
class SwipeDetector
{
public:
    /// Only swipes that begin in the rectangle count, if there is one.
    Swipe DetectSwipe(const Engine::UIPlace* detectRectangle = nullptr);

private:
    std::optional<glm::vec2> m_FirstPressPos;
};

}
