#include <chrono>

#include <benchmark/benchmark.h>

#include <GLES3/gl3.h>

#include "Engine/Drawing/Window.h"
#include "Engine/Input/Input.h"
#include "Engine/Objects/Frames.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Home/Settings/CreditsPopup.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;

namespace
{

/// Without what the device still draws when the frame has ended.
double FrameTime()
{
    const auto begin = std::chrono::steady_clock::now();
    Frames::Step(1.0 / 60.0);
    const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
    glFinish();
    return taken.count();
}

/// The longest frame while a popup that was there before opens over the home screen and closes again. In a small
/// window, so that pixels do not count: here they are drawn without a graphics device.
void ShowPopup(benchmark::State& state)
{
    Window::Open({.Width = 96, .Height = 54});
    Beginning::IsSkipped = true;
    StartGame();
    while (!VardunGameContext::Instance() || !VardunGameContext::Instance()->HasStarted())
        Frames::Step(1.0 / 60.0);
    Orlamet::IScreenHolder& screens = *Playing::Service<IScreenHolderLocator>().GetScreenHolder();
    const auto run = [&] {
        double longest = 0.0;
        const auto wait = [&] {
            do
                longest = std::max(longest, FrameTime());
            while (InputBlock::IsOn());
        };
        screens.Show(CreditsPopup::ID);
        wait();
        screens.Close(CreditsPopup::ID);
        wait();
        return longest;
    };
    run();
    for (auto _ : state)
        state.SetIterationTime(run());
    Frames::Reset();
    Window::Close();
}
BENCHMARK(ShowPopup)->UseManualTime()->Iterations(50)->Unit(benchmark::kMillisecond);

}
