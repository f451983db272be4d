#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Random/Random.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleEnvironmentSetup.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/PlayerRanges.h"
#include "Game/Battle/SkirmishSettings.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Startup/VardunGameContext.h"
#include "Game/Units/Attacks/UnitTypeFactories.h"
#include "Game/Units/IUnit.h"
#include "Game/Units/IUnitTemplate.h"
#include "Game/Units/VardunCardsUnitGenerator.h"
#include "Tests/Driver/Driver.h"

using namespace Engine;
using namespace Vardun;

namespace
{

class ArenaTest : public testing::Test
{
protected:
    ArenaTest()
    {
        Game.Start();
        Game.WaitFor("BattleScreen");
        Game.WaitUntilGone("LoadingScreen");
    }

    static BattleContext& Battle()
    {
        return *VardunGameContext::Instance()->ServiceLocator().Get<ICombatController>()->Context();
    }

    Driver Game;
};

}

TEST(SkirmishTest, IsDecidedInAFewTurns)
{
    HeadlessCellGrid grid(11, 7);
    VardunCardsUnitGenerator generator({
        Content::Load<PlayerRanges>("Settings/Battle/PlayerRanges"),
        Content::Load<UnitAttackTypeFactory>("Settings/Battle/AttackFactory"),
        Content::Load<UnitDefenseTypeFactory>("Settings/Battle/DefenceFactory"),
        Content::Load<UnitGeneratorSettings>("Settings/Battle/Formations"),
    });
    const CombatTimingSettings timing;
    CombatStateMachine machine(grid, generator, &generator, timing);
    machine.SkipsWaits = true;
    const auto* skirmish = Content::Load<SkirmishSettings>("Settings/Battle/Skirmish");
    constexpr int Battles = 60;
    int turns = 0;
    int won = 0;
    for (int seed = 0; seed < Battles; seed++)
    {
        Random::Shared() = RandomSource(seed);
        CombatSetup setup = skirmish->MakeBattle();
        setup.Seed = seed;
        machine.PrepareCombat(std::move(setup));
        BattleContext& battle = *machine.Context();
        ASSERT_EQ(battle.Units.Count(), 12) << "everybody has found a place";
        battle.Players[0]->SwapBrain(battle, std::make_shared<VardunSimpleAiPlayerBrain>(nullptr, 0));
        machine.StartCombat();
        for (int step = 0; machine.CombatRunning() && step < 20000; step++)
            machine.OnUpdate();
        ASSERT_FALSE(machine.CombatRunning()) << "seed " << seed;
        turns += battle.Turn.Number;
        won += battle.Result.Result[0].Win ? 1 : 0;
    }
    EXPECT_GE(turns, 3 * Battles);
    EXPECT_LE(turns, 6 * Battles);
    EXPECT_GT(won, Battles / 4) << "whoever lets the computer play has a chance";
    EXPECT_LT(won, Battles) << "and no more than that";
}

TEST_F(ArenaTest, Pictures)
{
    Game.Save("/tmp/shots/home.png");
    Game.Tap("HomeArena/Fight");
    Game.WaitFor("CombatScreen");
    Game.Pass(0.5);
    Game.Save("/tmp/shots/start.png");
    Game.Pass(1.5);
    Game.Save("/tmp/shots/turn.png");
    BattleContext& battle = Battle();
    for (Cell* cell : battle.Grid.Cells())
        if (cell->OffsetCoord() == glm::ivec2(4, 1))
            cell->ForceClick();
    Game.Pass(0.3);
    Game.Save("/tmp/shots/path.png");
    for (IUnit* unit : battle.Units)
        if (unit->PlayerNumber() == 1 && unit->Template().UnitSize() > 1)
            unit->UnitClicked(*unit);
    Game.Pass(0.3);
    Game.Save("/tmp/shots/aim.png");
    Game.Tap("Rail/Auto");
    for (int i = 0; i < 4; i++)
    {
        Game.Pass(0.35);
        Game.Save("/tmp/shots/play" + std::to_string(i) + ".png");
    }
    EXPECT_EQ(Game.Errors(), 0);
}
