#include "Engine/Application/Application.h"

#include <iostream>
#include <thread>

#include <SDL.h>

#include "Engine/Application/Rhythm.h"
#include "Engine/Application/WindowEvents.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Time/Deadline.h"
#include "Engine/Time/Time.h"

namespace Engine
{

namespace
{

using Clock = std::chrono::steady_clock;
using Seconds = std::chrono::duration<double>;

/// Whatever a frame takes longer than this (a pause in the background, a stop in the debugger) passes the game by.
constexpr double LongestFrame = 0.1;
/// Pictures are drawn anew for a window that has kept its size so long.
constexpr double SettlingTime = 0.25;
constexpr float LayoutHeight = 1080.0f;
/// Lies in the data folder while the player wants the full screen: that is the device's matter, not his save's.
constexpr const char* FullScreenMark = "FullScreen";

struct WindowSize
{
    glm::ivec2 Pixels{0};
    double ChangedAt = 0.0;
    bool IsSettled = true;
};

WindowSize g_Size;
Event<const glm::ivec2&> g_Resized;

void FollowSize()
{
    const glm::ivec2 pixels = Window::Size();
    if (pixels != g_Size.Pixels)
    {
        const bool isFirst = g_Size.Pixels.y == 0;
        g_Size = {pixels, Time::Real() - (isFirst ? SettlingTime : 0.0), false};
        g_Resized(pixels);
    }
    if (!g_Size.IsSettled && Time::Real() >= g_Size.ChangedAt + SettlingTime)
    {
        g_Size.IsSettled = true;
        Sprite::SetWindowScale(static_cast<float>(pixels.y) / LayoutHeight);
    }
}

const FrameStep g_SizeStep(Frames::Stage::Input, &FollowSize);
const RestartStep g_Restart([] {
    g_Resized.Clear();
    g_Size.ChangedAt = 0.0; // the clock begins again
});

void AwaitNextFrame(Clock::time_point begun)
{
    const Rhythm rhythm(Window::RefreshRate(), Time::TargetRate());
    Window::SetRefreshes(rhythm.Refreshes);
    std::this_thread::sleep_until(begun + Seconds(Screening::IsResting() ? rhythm.RestingLength : rhythm.LeastLength));
}

void OpenWindow(Window::Options options)
{
    if (!options.FullScreen)
        options.FullScreen = DataFolder().Exists(FullScreenMark);
    Window::Open(options);
}

void RunFrames()
{
    Clock::time_point last = Clock::now();
    while (!Frames::IsQuitting())
    {
        WindowEvents::Read();
        Sounds::Pause(Frames::IsPaused());
        if (Frames::IsPaused() && !Frames::IsQuitting())
        {
            WindowEvents::Await(100);
            continue;
        }
        const Clock::time_point now = Clock::now();
        const double passed = Seconds(now - std::exchange(last, now)).count();
        const double length = std::min(passed, LongestFrame);
        Deadline::Begin();
        Frames::Step(length, passed - length);
        AwaitNextFrame(now);
    }
}

}

int Application::Run(const Options& options, const std::function<void()>& begin)
{
    try
    {
        if (options.HasWindow)
            OpenWindow(options.Window);
    }
    catch (const std::runtime_error& error)
    {
        TellFailure(options, error.what());
        return 1;
    }
    SDL_StopTextInput(); // until a text field asks for it
    Sounds::Open();
    begin();
    RunFrames();
    Frames::End();
    Preferences::Close();
    Sounds::Close();
    Window::Close();
    return 0;
}

void Application::SwitchFullScreen()
{
    const bool isOn = Window::IsFullScreen();
    Window::SetFullScreen(!isOn);
    if (isOn)
        DataFolder().Delete(FullScreenMark);
    else
        DataFolder().Write(FullScreenMark, "");
}

void Application::TellFailure(const Options& options, const std::string& text)
{
    std::cerr << text << '\n';
    // The box would find the desktop, and wait there, even when the game was told to do without.
    const char* driver = std::getenv("SDL_VIDEODRIVER");
    if (!driver || std::string_view(driver) != "offscreen")
        SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, options.Window.Title.c_str(), text.c_str(), nullptr);
}

Event<const glm::ivec2&>& Application::Resized()
{
    return g_Resized;
}

}
