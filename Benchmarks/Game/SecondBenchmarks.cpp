#include <benchmark/benchmark.h>

#include <cstdio>
#include <ctime>

#include <sys/resource.h>

#include "Benchmarks/ResidentMemory.h"
#include "Engine/Application/Application.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Time.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Progress/Quests/Screens/QuestsPopup.h"
#include "Tests/Game/Players/Veteran.h"

using namespace Engine;
using namespace Vardun;

namespace
{

/// On which no graphics card helps. It ends with this process.
bool StartDisplay()
{
    FILE* server = popen("exec Xvfb -displayfd 1 -terminate -screen 0 1920x1200x24 2>/dev/null", "r");
    int display = 0;
    if (std::fscanf(server, "%d", &display) != 1)
        throw std::runtime_error("No display could be started");
    setenv("DISPLAY", (":" + std::to_string(display)).c_str(), 1);
    setenv("SDL_VIDEODRIVER", "x11", 1);
    return true;
}

long PageFaults()
{
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_minflt;
}

/// On a busy machine there are fewer frames in a second; what one of them takes stays much the same.
Task<> Measure(benchmark::State& state, const std::function<void()>& open)
{
    co_await WaitGame(1.0f);
    open();
    co_await WaitGame(3.0f); // until it rests
    const std::int64_t firstFrame = Time::Frame();
    const std::clock_t taken = std::clock();
    const long faults = PageFaults();
    for (auto _ : state)
        co_await WaitReal(1.0f);
    const double frames = static_cast<double>(Time::Frame() - firstFrame);
    state.counters["frames"] = benchmark::Counter(frames, benchmark::Counter::kIsRate);
    state.counters["ms/frame"] = 1000.0 * static_cast<double>(std::clock() - taken) / CLOCKS_PER_SEC / frames;
    state.counters["faults/frame"] = static_cast<double>(PageFaults() - faults) / frames;
    state.counters["MB"] = ResidentMegabytes();
    Frames::Quit();
}

/// A second of the game in a real window while nobody touches it. The processor's time is that of all threads, the
/// graphics driver's among them.
void Second(benchmark::State& state, const std::function<void()>& open)
{
    static const bool hasDisplay = !Window::HasDevice() && StartDisplay();
    if (!hasDisplay)
        return state.SkipWithError("The window is an unseen one by now. By itself: ./bench Second");
    Driver game;
    Hands player(game);
    game.Start();
    game.ArriveHome();
    Veteran::MakeFinished(player);
    Application::Run({.Window = {.Width = 1834, .Height = 1032, .FullScreen = false}},
                     [&] { Measure(state, open).Forget(); });
}

#define SECOND(name, ...)                                                                                              \
    BENCHMARK_CAPTURE(Second, name, [] { __VA_ARGS__; })                                                               \
        ->Unit(benchmark::kMillisecond)                                                                                \
        ->MeasureProcessCPUTime()                                                                                      \
        ->UseRealTime()                                                                                                \
        ->Iterations(5)
SECOND(Home);
SECOND(Quests, Hands::Screens().Show(QuestsPopup::ID));
SECOND(Map, Hands::Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 1}}));

}
