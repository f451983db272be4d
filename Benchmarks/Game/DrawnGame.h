#pragma once

#include <functional>

#include "Benchmarks/Game/FrameClock.h"
#include "Engine/Objects/Frames.h"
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
        Game.Start();
        Game.ArriveHome();
        prepare();
        for (int i = 0; i < 10; i++)
            Frame();
    }

    static Orlamet::IScreenHolder& Screens() { return *Playing::Service<IScreenHolderLocator>().GetScreenHolder(); }

    /// In seconds of our own.
    double Frame(const std::function<void()>& action = [] {})
    {
        m_Clock.Start();
        action();
        Engine::Frames::Step(1.0 / 60.0);
        return m_Clock.Draw();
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

    FrameClock m_Clock;
};

}
