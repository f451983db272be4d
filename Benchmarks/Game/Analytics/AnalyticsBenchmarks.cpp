#include <benchmark/benchmark.h>

#include "Engine/Content/Content.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Screens/Road/IBattleService.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Core/ChannelId.h"
#include "Game/Map/Dungeons/IDungeonService.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;
using Orlamet::Messages;

// Each goes from the game's message to the lines in both files. An event may cost the frame 50 µs.

namespace
{

void AnalyticsOfAHealing(benchmark::State& state)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    for (auto _ : state)
        Messages::Publish(ChannelId::CURRENCY_SPENT_ON_HEAL, {Playing::Currencies().Gold, 120});
}
BENCHMARK(AnalyticsOfAHealing)->Unit(benchmark::kMicrosecond);

/// Among the longest: eleven parameters.
void AnalyticsOfAMapBattle(benchmark::State& state)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    Playing::OwnEverything();
    const auto& ground = *Engine::Content::Load<BattleEnvironmentSetup>("Settings/Battle/Environments/Meadow");
    const auto source = std::make_shared<MapSourceData>(3, 1);
    HeadlessCellGrid grid(11, 7);
    BattleContext battle(Playing::Service<IBattleService>().CreateCombatSetup({}, {}, ground, source), grid);
    for (auto _ : state)
        Messages::Publish(ChannelId::Combat::BATTLE_STARTED, battle);
}
BENCHMARK(AnalyticsOfAMapBattle)->Unit(benchmark::kMicrosecond);

/// It makes an id and saves its record, too. The save point that follows is the game's.
void AnalyticsOfEnteringADungeon(benchmark::State& state)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    const DungeonData& dungeon = *Playing::Service<IDungeonService>().GetDungeon(0);
    for (auto _ : state)
        Playing::Service<IDungeonEvents>().OnDungeonEnter(dungeon);
}
BENCHMARK(AnalyticsOfEnteringADungeon)->Unit(benchmark::kMicrosecond);

}
