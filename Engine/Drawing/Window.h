#pragma once

#include <functional>
#include <memory>
#include <string>

#include <glm/vec2.hpp>

union SDL_Event;

namespace Engine
{

/// The one window with its graphics device. With SDL's "offscreen" driver it is the same, only unseen.
class Window
{
public:
    struct Options
    {
        std::string Title = "Vardun";
        int Width = 1920;
        int Height = 1080;
        bool FullScreen = false;
    };

    /// Throws std::runtime_error with a sentence that tells a player what to do when there is no display or device.
    static void Open(const Options& options);
    static void Close();
    static bool IsOpen();

    /// In pixels.
    static glm::ivec2 Size();
    static void Resize(int width, int height);
    /// Shows what was drawn.
    static void Present();
};

}
