#include <benchmark/benchmark.h>

#include <SDL_mixer.h>

#include "Benchmarks/Game/FrameClock.h"
#include "Benchmarks/ResidentMemory.h"
#include "Engine/Drawing/Screening.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Time/Time.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Tests/Game/Players/ReferencePlayer.h"
#include "Tests/Game/Playing.h"

// These figures are right for one benchmark by itself: ./bench MemoryOfAnHour

using namespace Engine;
using namespace Vardun;

namespace
{

/// With what the driver needs to fill the window.
double MegabytesOnScreen()
{
    Window::Open({});
    Screening::Capture();
    Window::Close();
    return ResidentMegabytes();
}

/// At home, and the most on any map of the campaign when he has been on all before it.
void MemoryOfPlaces(benchmark::State& state)
{
    FrameClock clock;
    clock.AfterFrame = [&] { clock.Draw(); };
    Driver game;
    Hands hands(game);
    for (auto _ : state)
    {
        game.Start();
        game.ArriveHome();
        Playing::ReachArena(4);
        hands.Settle();
        state.counters["home, MB"] = MegabytesOnScreen();

        double most = 0.0;
        for (const MapInstance& map : Playing::Service<IMapService>().GetMaps())
        {
            Hands::Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = map.MapId}});
            hands.Settle();
            most = std::max(most, MegabytesOnScreen());
            hands.GoHome();
        }
        state.counters["maps, MB"] = most;
    }
}
BENCHMARK(MemoryOfPlaces)->Unit(benchmark::kSecond)->Iterations(1);

/// The reference player's first day, without a new start: at home, when he first is there after so many minutes. Every
/// fifth of his frames is drawn, so that all he sees is loaded.
void MemoryOfAnHour(benchmark::State& state)
{
    constexpr int Marks[] = {10, 30, 60}; // minutes of play
    const int* next = Marks;
    FrameClock clock;
    clock.AfterFrame = [&] {
        if (Time::Frame() % 5 == 0)
            clock.Draw();
        if (Time::Frame() % 120 == 0)
            Mix_HaltChannel(-1); // he is a hundred times faster than his sounds, which would all play at once
        if (next != std::end(Marks) && Time::Real() >= *next * 60.0 && Hands::Top() == "BattleScreen")
        {
            state.counters[Format("{0:F0} min, MB", Time::Real() / 60.0)] = MegabytesOnScreen();
            next++;
        }
    };
    Driver game;
    ReferencePlayer player(game, 1, 8);
    for (auto _ : state)
    {
        player.PlayFirstSitting();
        player.PlayDay();
    }
    state.counters[Format("{0:F0} min, MB", Time::Real() / 60.0)] = MegabytesOnScreen();
}
BENCHMARK(MemoryOfAnHour)->Unit(benchmark::kSecond)->Iterations(1);

}
