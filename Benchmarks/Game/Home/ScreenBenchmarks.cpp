#include <benchmark/benchmark.h>

#include <filesystem>

#include <GLES3/gl3.h>

#include "Benchmarks/Allocations.h"
#include "Engine/Art/Sprite.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Texture.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Startup/VardunGameContext.h"

using namespace Engine;

namespace
{

/// 1,000 pictures, 200 texts of 20 letters and 50 panels on a canvas.
SceneObject& MakeScreen()
{
    MakeObject("Camera").Add<Camera>().SetTarget(Texture::Target(8, 8));
    SceneObject& root = MakeObject("Canvas");
    root.Add<UIPlace>().Resize({1920.0f, 1080.0f});
    root.Add<Canvas>().SetCamera(Camera::All().front());
    SceneObject& all = MakeObject("All", &root);
    all.Add<UIPlace>();
    for (int i = 0; i < 1250; i++)
    {
        SceneObject& object = MakeObject("Thing", &all);
        auto& place = object.Add<UIPlace>();
        place.SetAnchoredPosition({i * 37 % 1880 - 940, i * 53 % 1040 - 520});
        place.Resize(glm::vec2(i < 1000 ? 32.0f : 200.0f));
        if (i >= 1000 && i < 1200)
            object.Add<Label>().SetText("Twenty letters, " + std::to_string(1000 + i));
        else
        {
            auto& image = object.Add<Image>();
            image.SetPicture(Sprite::Load(i < 1000 ? "currency/gold" : "panel-leather"));
            image.SetKind(i < 1000 ? ImageKind::Simple : ImageKind::Sliced);
        }
    }
    return all;
}

/// The whole frame up to the point where the driver takes over.
void PrepareScreen(benchmark::State& state, bool moves)
{
    Window::Open({});
    Window::Close(); // the device stays, and frames draw nothing by themselves
    SceneObject& all = MakeScreen();
    Camera& camera = *Camera::All().front();
    Painter painter;
    int allocations = 0;
    const auto frame = [&] {
        const auto start = std::chrono::steady_clock::now();
        const int before = Allocations();
        if (moves)
            all.GetPlace().SetPosition(all.GetPlace().Position() + glm::vec3(0.5f, 0.0f, 0.0f));
        Frames::Step(1.0 / 60.0);
        painter.NewFrame();
        painter.Begin(camera.Target().get(), ViewOf(camera.Seen()));
        Canvas::DrawAll(painter, camera);
        const std::chrono::duration<double> ours = std::chrono::steady_clock::now() - start;
        painter.End();
        allocations += Allocations() - before;
        glFinish();
        return ours.count();
    };
    for (int i = 0; i < 10; i++)
        frame();
    allocations = 0;
    for (auto _ : state)
        state.SetIterationTime(frame());
    state.counters["allocations"] = benchmark::Counter(allocations, benchmark::Counter::kAvgIterations);
    Frames::Reset();
}
BENCHMARK_CAPTURE(PrepareScreen, Unchanged, false)->UseManualTime()->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(PrepareScreen, AllMoving, true)->UseManualTime()->Unit(benchmark::kMicrosecond);

/// Gives the number of frames.
int PlayUntilHome()
{
    int frames = 0;
    auto last = std::chrono::steady_clock::now();
    Vardun::Beginning::IsSkipped = true;
    Vardun::StartGame();
    const auto isHome = [] {
        const auto* game = Vardun::VardunGameContext::Instance();
        return game && game->HasStarted();
    };
    for (; !isHome(); frames++)
    {
        const auto now = std::chrono::steady_clock::now();
        Frames::Step(std::chrono::duration<double>(now - std::exchange(last, now)).count());
    }
    return frames;
}

/// What the home screen, or a battle that waits for the player, costs while nobody touches it. The processor's time is
/// ours and the driver's; the rasteriser has threads of its own.
void RestingGame(benchmark::State& state, bool inBattle)
{
    Window::Open({});
    PlayUntilHome();
    if (inBattle)
        Vardun::VardunGameContext::Instance()->ServiceLocator().Get<Vardun::IBattleService>()->ArenaCombat().Forget();
    for (int i = 0; i < (inBattle ? 900 : 60); i++)
        Frames::Step(1.0 / 60.0);
    const int before = Allocations();
    for (auto _ : state)
        Frames::Step(1.0 / 60.0);
    state.counters["allocations"] = benchmark::Counter(Allocations() - before, benchmark::Counter::kAvgIterations);
    Frames::Reset();
    Window::Close();
}
BENCHMARK_CAPTURE(RestingGame, Home, false)->Unit(benchmark::kMicrosecond)->Iterations(200);
BENCHMARK_CAPTURE(RestingGame, Battle, true)->Unit(benchmark::kMicrosecond)->Iterations(200);

/// From the first scene until the player can act, with a window; the loading screen stays half a second longer than it
/// has to. The first time draws the pictures.
void StartToHome(benchmark::State& state)
{
    Window::Open({});
    int frames = 0;
    for (auto _ : state)
    {
        frames += PlayUntilHome();
        state.PauseTiming();
        Frames::Reset();
        state.ResumeTiming();
    }
    state.counters["frames"] = benchmark::Counter(frames, benchmark::Counter::kAvgIterations);
    Window::Close();
}
BENCHMARK(StartToHome)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(3);

/// The program itself, from the command to the end of its first frame and back. The first time draws the pictures.
void StartToFirstFrame(benchmark::State& state)
{
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "Vardun";
    const std::string command = program + " --frames 1 >/dev/null 2>&1";
    const int status = std::system(command.c_str()); // a failure, since no screen takes input so soon
    if (!WIFEXITED(status) || WEXITSTATUS(status) > EXIT_FAILURE)
        return state.SkipWithError("The game does not start");
    for (auto _ : state)
        benchmark::DoNotOptimize(std::system(command.c_str()));
}
BENCHMARK(StartToFirstFrame)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

}
