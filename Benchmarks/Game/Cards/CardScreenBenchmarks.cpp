#include <benchmark/benchmark.h>

#include <ctime>

#include <GLES3/gl3.h>

#include "Benchmarks/Allocations.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/ScrollArea.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;

namespace
{

/// The game of a player who owns all 98 cards, at home.
class FullCollection
{
public:
    FullCollection()
    {
        Engine::Window::Open({});
        Engine::Window::Close(); // the device stays, and frames draw nothing by themselves
        m_Picture = Engine::Texture::Target(1920, 1080);
        Game.Start();
        Game.ArriveHome();
        Playing::OwnEverything();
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

    /// Gives the longest frame.
    double Open()
    {
        ShowInNextFrame().Forget();
        double longest = 0.0;
        for (int i = 0; i < 60; i++)
            longest = std::max(longest, Frame());
        return longest;
    }

    Driver Game;

private:
    /// Inside a frame, as a tap would.
    static Engine::Task<> ShowInNextFrame()
    {
        co_await Engine::NextFrame();
        Screens().Show(CardManagmentScreen::ID, CardNavigationTab::Army);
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

/// The longest frame while the screen opens: for the first time since the game was started, and again.
void OpenCardScreen(benchmark::State& state)
{
    FullCollection collection;
    state.counters["first, ms"] = collection.Open() * 1000.0;
    for (auto _ : state)
    {
        FullCollection::Screens().Close(CardManagmentScreen::ID);
        collection.Game.WaitUntilGone("CardManagmentScreen");
        state.SetIterationTime(collection.Open());
    }
}
BENCHMARK(OpenCardScreen)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(3);

/// A frame on the way down the list of units, all of which have been in view before.
void ScrollCardScreen(benchmark::State& state)
{
    FullCollection collection;
    collection.Open();
    Engine::ScrollArea& list = *collection.Game.Find<CardManagmentScreen>("CardManagmentScreen").Scroller;
    constexpr int Steps = 40;
    int step = 0;
    const std::function<void()> scroll = [&] {
        list.SetNormalisedPosition({0.0f, 1.0f - static_cast<float>(step++ % Steps) / Steps});
    };
    for (int i = 0; i < Steps; i++)
        collection.Frame(scroll);

    const int before = Allocations();
    for (auto _ : state)
        state.SetIterationTime(collection.Frame(scroll));
    state.counters["allocations"] = benchmark::Counter(Allocations() - before, benchmark::Counter::kAvgIterations);
}
BENCHMARK(ScrollCardScreen)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(80);

}
