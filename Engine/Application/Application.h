#pragma once

#include <functional>

#include "Engine/Drawing/Window.h"
#include "Engine/Events/Event.h"

namespace Engine
{

/// The game as a program: one window, its events, and frame after frame until the game quits. Tests and tools leave it
/// out and call Input::Feed and Frames::Step themselves.
class Application
{
public:
    struct Options
    {
        Window::Options Window;
        bool HasWindow = true;
    };

    /// `begin` makes the first scene. Gives the exit code. A window that cannot be opened is reported to the player.
    static int Run(const Options& options, const std::function<void()>& begin);
    /// For a game that does not come as far as its window: on the terminal, and in a box of the system.
    static void TellFailure(const Options& options, const std::string& text);

    /// There and back. The choice holds for the next start, too.
    static void SwitchFullScreen();

    /// The window has another size, in pixels.
    static Event<const glm::ivec2&>& Resized();
};

}
