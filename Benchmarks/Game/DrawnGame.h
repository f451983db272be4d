#pragma once

#include <ctime>
#include <functional>

#include <GLES3/gl3.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/UI/Canvas.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

/// The real game at home, whose screens are drawn so that our own time can be told from the graphics driver's.
class DrawnGame
{
public:
    /// `prepare` makes the player what he shall be.
    explicit DrawnGame(const std::function<void()>& prepare)
    {
        Engine::Window::Open({});
        Engine::Window::Close(); // the device stays, and frames draw nothing by themselves
        m_Picture = Engine::Texture::Target(1920, 1080);
        Game.Start();
        Game.ArriveHome();
        prepare();
        for (int i = 0; i < 10; i++)
            Frame();
    }

    static Orlamet::IScreenHolder& Screens() { return *Playing::Service<IScreenHolderLocator>().GetScreenHolder(); }

    /// Seconds of this thread, up to the point where the graphics driver takes over.
    double Frame(const std::function<void()>& action = [] {})
    {
        const double start = Now();
        action();
        Engine::Frames::Step(1.0 / 60.0);
        const Engine::Camera& camera = *Screens().GetTransform().Owner().GetAbove<Engine::Canvas>()->SeenBy();
        m_Painter.NewFrame();
        m_Painter.Begin(m_Picture.get(), Engine::ViewOf(camera.Seen()));
        Engine::Canvas::DrawAll(m_Painter, camera);
        const double ours = Now() - start;
        m_Painter.End();
        glFinish();
        return ours;
    }

    /// Shows a screen, and gives the longest frame of the next second.
    template <class TScreen, class... TData>
    double Open(TData... data)
    {
        ShowInNextFrame<TScreen>(data...).Forget();
        double longest = 0.0;
        for (int i = 0; i < 60; i++)
            longest = std::max(longest, Frame());
        return longest;
    }

    Driver Game;

private:
    /// Inside a frame, as a tap would.
    template <class TScreen, class... TData>
    static Engine::Task<> ShowInNextFrame(TData... data)
    {
        co_await Engine::NextFrame();
        Screens().Show(TScreen::ID, data...);
    }

    static double Now()
    {
        timespec now{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
        return static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
    }

    std::shared_ptr<Engine::Texture> m_Picture;
    Engine::Painter m_Painter;
};

}
