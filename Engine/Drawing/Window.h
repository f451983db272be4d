#pragma once

#include <optional>
#include <string>

#include <glm/vec2.hpp>

#include "Engine/Drawing/Texture.h"

struct SDL_Window;

namespace Engine
{

/// The one window with its graphics device. With SDL's "offscreen" driver it is the same, only unseen. The device stays
/// until the process ends, so textures and materials outlive a window that is closed and opened again.
class Window
{
public:
    struct Options
    {
        std::string Title = "Vardun";
        int Width = 1920;
        int Height = 1080;
        std::optional<bool> FullScreen; // none: as whoever runs the game keeps it
    };

    /// Throws std::runtime_error with a sentence that tells a player what to do when there is no display or device.
    static void Open(const Options& options);
    static void Close();
    static bool IsOpen();
    /// False before the first opening: textures made then have no pixels.
    static bool HasDevice();

    /// In pixels. While closed, the size that the UI is laid out for: places and hits need no window.
    static glm::ivec2 Size();
    static void Resize(int width, int height);
    static bool IsFullScreen();
    static void SetFullScreen(bool on);

    /// Whether a picture may be copied into it, which the processor does much faster than it draws. A graphics card
    /// draws as fast, and may refuse: its driver can have given the window smooth edges that nobody asked for.
    static bool TakesCopies();

    /// Pictures a second that its display can show; 0 when nobody knows.
    static int RefreshRate();
    /// `Present` waits for so many refreshes of the display from one picture to the next.
    static void SetRefreshes(int count);

    /// What was drawn since the last `Present`. Waits for the device: for captures and tests.
    static Pixels ReadPixels();
    /// Shows what was drawn.
    static void Present();

    /// For libraries that draw or listen by themselves; none while closed.
    static SDL_Window* Handle();
};

}
