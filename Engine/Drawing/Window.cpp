#include "Engine/Drawing/Window.h"

#include <cstdlib>

#include <GLES3/gl3.h>

#include <GLES2/gl2ext.h>
#include <SDL.h>
#include <malloc.h>

namespace Engine
{

namespace
{

struct Device
{
    SDL_Window* Window = nullptr;
    SDL_GLContext Context = nullptr;
    bool IsOpen = false;
    bool TakesCopies = false;
    int Refreshes = 0; // from picture to picture; 0 until somebody sets them
};

Device g_Device;

constexpr glm::ivec2 LeastSize(800, 450); // the smallest texts can still be read

[[noreturn]] void Fail()
{
    throw std::runtime_error(
        std::string("The game cannot open its window: it needs a display and a graphics driver with OpenGL ES 3.0 "
                    "(on Debian, libgl1-mesa-dri), or SDL_VIDEODRIVER=offscreen to run unseen. The system says: ") +
        SDL_GetError());
}

/// The surface of an unseen window keeps the size it was made with.
bool IsOffscreen()
{
    const char* driver = SDL_GetCurrentVideoDriver();
    return driver != nullptr && std::string_view(driver) == "offscreen";
}

/// The wished size, or the largest of its shape that the desktop has room for.
glm::ivec2 Fit(int width, int height)
{
    constexpr int TitleBar = 48; // only a window that is shown can tell; few are higher
    SDL_Rect room;
    if (IsOffscreen() || SDL_GetDisplayUsableBounds(0, &room) != 0)
        return {width, height};
    room.h -= TitleBar;
    const float scale = std::min({1.0f, static_cast<float>(room.w) / width, static_cast<float>(room.h) / height});
    return glm::vec2(width, height) * scale;
}

SDL_Window* MakeWindow(const std::string& title, int width, int height)
{
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, 8);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    return SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
}

/// What is destroyed later, static objects for instance, must not call a driver that has already said goodbye. The
/// window goes with the process: to close it would take for ever when the display has gone.
void ForgetDevice()
{
    g_Device = {};
}

/// How the process keeps memory, from before the driver takes any.
void SetMemoryHabits()
{
    // Pictures pass through large pieces, which every thread would otherwise keep for good.
    mallopt(M_MMAP_THRESHOLD, 128 << 10);
    // Where no graphics card helps, the driver needs megabytes for a frame, and would fetch them anew for each.
    mallopt(M_TRIM_THRESHOLD, 16 << 20);
}

void MakeDevice(const Window::Options& options)
{
    SetMemoryHabits();
    // The library stays loaded: closing a window would otherwise unload the driver with all it keeps.
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0 || SDL_GL_LoadLibrary(nullptr) != 0)
        Fail();
    if (IsOffscreen() && SDL_GetHint(SDL_HINT_VIDEODRIVER) == nullptr)
    {
        SDL_SetError("No display was found"); // nobody would see the game, nor could end it
        Fail();
    }
    const glm::ivec2 size = Fit(options.Width, options.Height); // shrunk later, it would keep a corner off the desktop
    g_Device.Window = MakeWindow(options.Title, size.x, size.y);
    if (g_Device.Window == nullptr)
        Fail();
    g_Device.Context = SDL_GL_CreateContext(g_Device.Window);
    if (g_Device.Context == nullptr)
    {
        const std::string reason = SDL_GetError();
        SDL_DestroyWindow(g_Device.Window);
        g_Device = {};
        SDL_SetError("%s", reason.c_str());
        Fail();
    }
    // Colours are the window's own already: a driver that gave it others would brighten them.
    if (SDL_GL_ExtensionSupported("GL_EXT_sRGB_write_control"))
        glDisable(GL_FRAMEBUFFER_SRGB_EXT);
    GLint samples = 0;
    glGetIntegerv(GL_SAMPLES, &samples);
    const std::string_view renderer(reinterpret_cast<const char*>(glGetString(GL_RENDERER)));
    g_Device.TakesCopies = samples == 0 && renderer.starts_with("llvmpipe");
    std::atexit(ForgetDevice);
}

}

void Window::Open(const Options& options)
{
    if (g_Device.Window == nullptr)
        MakeDevice(options);
    g_Device.IsOpen = true;
    SDL_SetWindowTitle(g_Device.Window, options.Title.c_str());
    const bool isFullScreen = options.FullScreen.value_or(false);
    SetFullScreen(isFullScreen);
    if (!isFullScreen)
    {
        const glm::ivec2 size = Fit(options.Width, options.Height);
        Resize(size.x, size.y);
    }
    if (!IsOffscreen())
        SDL_SetWindowMinimumSize(g_Device.Window, LeastSize.x, LeastSize.y);
    SDL_ShowWindow(g_Device.Window);
}

void Window::Close()
{
    if (!g_Device.IsOpen)
        return;
    SDL_HideWindow(g_Device.Window);
    g_Device.IsOpen = false;
}

bool Window::IsOpen()
{
    return g_Device.IsOpen;
}

bool Window::HasDevice()
{
    return g_Device.Context != nullptr;
}

glm::ivec2 Window::Size()
{
    glm::ivec2 size(1920, 1080);
    if (g_Device.IsOpen)
        SDL_GL_GetDrawableSize(g_Device.Window, &size.x, &size.y);
    return glm::max(size, 1); // some systems call a minimised one empty
}

void Window::Resize(int width, int height)
{
    if (!g_Device.IsOpen || width <= 0 || height <= 0 || Size() == glm::ivec2(width, height))
        return;
    if (!IsOffscreen())
    {
        SDL_SetWindowSize(g_Device.Window, width, height);
        return;
    }
    SDL_Window* larger = MakeWindow(SDL_GetWindowTitle(g_Device.Window), width, height);
    if (larger == nullptr || SDL_GL_MakeCurrent(larger, g_Device.Context) != 0)
        Fail();
    SDL_DestroyWindow(g_Device.Window);
    g_Device.Window = larger;
}

bool Window::IsFullScreen()
{
    return g_Device.IsOpen && (SDL_GetWindowFlags(g_Device.Window) & SDL_WINDOW_FULLSCREEN) != 0;
}

void Window::SetFullScreen(bool on)
{
    if (g_Device.IsOpen && !IsOffscreen())
        SDL_SetWindowFullscreen(g_Device.Window, on ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
}

bool Window::TakesCopies()
{
    return g_Device.TakesCopies;
}

int Window::RefreshRate()
{
    SDL_DisplayMode mode{};
    if (g_Device.IsOpen)
        SDL_GetCurrentDisplayMode(std::max(0, SDL_GetWindowDisplayIndex(g_Device.Window)), &mode);
    return mode.refresh_rate;
}

void Window::SetRefreshes(int count)
{
    if (g_Device.IsOpen && std::exchange(g_Device.Refreshes, count) != count)
        SDL_GL_SetSwapInterval(count);
}

Pixels Window::ReadPixels()
{
    Pixels pixels;
    if (!g_Device.IsOpen)
        return pixels;
    const glm::ivec2 size = Size();
    pixels.Width = size.x;
    pixels.Height = size.y;
    pixels.Bytes.resize(std::size_t(4) * size.x * size.y);
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(0, 0, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, pixels.Bytes.data());
    for (std::size_t alpha = 3; alpha < pixels.Bytes.size(); alpha += 4)
        pixels.Bytes[alpha] = 255; // a window is not transparent, whatever was drawn into it
    return pixels;
}

void Window::Present()
{
    if (!g_Device.IsOpen)
        return;
    SDL_GL_SwapWindow(g_Device.Window);
    glFlush(); // without a display there is nothing to swap, and the driver would keep every frame's buffers
}

SDL_Window* Window::Handle()
{
    return g_Device.IsOpen ? g_Device.Window : nullptr;
}

}
