#pragma once

#include <chrono>
#include <optional>

namespace Engine
{

/// When a frame that a player sees has taken long enough: he would rather wait a few frames for a picture or a scene
/// than watch the game stand still. Other frames have none, so in tests and captures all is done at once.
class Deadline
{
public:
    using Clock = std::chrono::steady_clock;

    /// Before each such frame.
    static void Begin();
    /// None until the next `Begin`.
    static void Lift();

    static const std::optional<Clock::time_point>& Moment();
    static bool HasPassed();
};

}
