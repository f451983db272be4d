/*
 * Measures one frame of the real battle screen while nobody moves. The game starts in a small
 * window, the player's hero gets six stacks, and an arena combat runs until it rests at the
 * player's turn; only then are buffs added and single frames timed. Pass drives all of this, from
 * the start of the game to the timed loop.
 */
#include <benchmark/benchmark.h>

#include "Benchmarks/Allocations.h"
#include "Engine/Content/Content.h"
#include "Engine/Drawing/Window.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Random/Random.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Core/Beginning.h"
#include "Game/Core/FirstScenes.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Game/Playing.h"

using namespace Engine;
using namespace Vardun;

namespace
{

// Game time follows the count of frames and not the clock: 60 of them are one second of the game,
// however long they take.
void Pass(int frames)
{
    for (int i = 0; i < frames; i++)
        Frames::Step(1.0 / 60.0);
}

/// Two full armies in which every stack has two buffs, while the battle waits for the player. The processor's time is
/// ours and the driver's; the rasteriser has threads of its own.
void RestingCrowdedBattle(benchmark::State& state)
{
    Window::Open({.Width = 480, .Height = 270});
    Beginning::IsSkipped = true;
    StartGame();
    while (!VardunGameContext::Instance() || !VardunGameContext::Instance()->HasStarted())
        Pass(1);
    // A fixed seed gives each run the same sequence. It is set after the start, so numbers drawn
    // until then do not shift it.
    Random::Shared() = RandomSource(3);
    Playing::OwnEverything();
    auto& roster = Playing::Service<IPlayerVardun>();
    for (const ArmyStackCard& stack : roster.GetHeroCardArmy())
        roster.RemoveUnitFromHero(stack.Id);
    int slot = 0;
    // Six different cards, led in slots 0 to 5.
    for (const int card : {2, 5, 8, 16, 23, 39})
    {
        const auto stack = Playing::GiveUnits(card, 1);
        roster.RemoveUnitFromHero(card);
        roster.PlayerHero()->Lead(stack, slot++);
    }
    // Nothing here waits for the combat task; the 900 frames below, 15 seconds of the game, give
    // the battle time to open and reach a turn.
    Playing::Service<IBattleService>().ArenaCombat().Forget();
    Pass(900);

    const auto battle = Playing::Service<ICombatController>().Context();
    // Player 0 is the one in front of the screen. At another side's turn the frames would hold
    // other work, so the run gives up with an error.
    if (!battle || !battle->CurrentPlayingUnit || battle->CurrentPlayingUnit->PlayerNumber() != 0)
        state.SkipWithError("The battle does not wait for the player");
    else
    {
        for (IUnit* unit : battle->Units)
            for (const char* buff : {"Settings/Buffs/Attack", "Settings/Buffs/Defense"})
                unit->AddBuff(Content::Load<UnitBuffTemplate>(buff)->CreateBuff(3, 5), false);
        // Three seconds of the game pass first, to keep what the new buffs set off out of the
        // timing and the count.
        Pass(180);
        const int before = Allocations();
        for (auto _ : state)
            Pass(1);
        state.counters["allocations"] = benchmark::Counter(Allocations() - before, benchmark::Counter::kAvgIterations);
        state.counters["stacks"] = battle->Units.Count();
    }
    Frames::Reset();
    Window::Close();
}
BENCHMARK(RestingCrowdedBattle)->Unit(benchmark::kMicrosecond)->Iterations(200);

}
