/*
 * Plays arena battles to their end, with and without the user interface. The skirmish test runs
 * the combat state machine alone on a grid without a picture and lets the computer play both sides
 * over many seeds. The other tests go through the driver: they tap as a player would, from home
 * into battle and back, and check that speed, automatic play and the time scale are kept or reset
 * as they should be. Their order of taps and waits matters, since a tap needs its button on the
 * screen.
 */
#include <gtest/gtest.h>

#include "Engine/Content/Content.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Random/Random.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/Button.h"
#include "Engine/UI/Toggle.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/Setup/SkirmishSettings.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/Attacks/UnitTypeFactories.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/VardunCardsUnitGenerator.h"
#include "Game/Cards/Units/IUnitTemplate.h"
#include "Game/Player/Settings/IPlayerSettingsService.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Driver/Driver.h"

using namespace Engine;
using namespace Vardun;

namespace
{

class ArenaTest : public testing::Test
{
protected:
    // The shared generator gets a fixed seed before the player arrives home, so what is drawn from
    // it afterwards starts from the same point in every test.
    ArenaTest()
    {
        Game.Start();
        Random::Shared() = RandomSource(8);
        Game.ArriveHome();
    }

    // To be called only while there is a battle, as the context is dereferenced without a check.
    static BattleContext& Battle()
    {
        return *VardunGameContext::Instance()->ServiceLocator().Get<ICombatController>()->Context();
    }

    bool IsOver() const { return Game.Has("CombatFinishedPopup"); }

    /// Does with the playing unit what a player might: strikes if it can, else goes on.
    void Order()
    {
        const auto taps = [this](const std::string& path) {
            for (int tap = 0; tap < 2; tap++) // the first one shows what would happen
            {
                Game.Tap(path);
                Game.Pass(0.3);
            }
        };
        BattleContext& battle = Battle();
        IUnit& unit = *battle.CurrentPlayingUnit;
        const CellSet& reachable = unit.GetAvailableDestinations(battle);
        IUnit* nearest = nullptr;
        const auto distance = [&](const IUnit& to) { return unit.FrontCell()->GetDistance(to.FrontCell()); };
        for (IUnit* enemy : battle.Enemies())
        {
            // The first enemy that can be reached is struck, whichever it is. The nearest one
            // matters only when none can be, and then the loop has looked at them all.
            if (unit.CanAttack() && unit.IsUnitReachableForAttack(*enemy, reachable))
            {
                Game.Tap(enemy->Identification() + "/Figure");
                Game.Pass(0.3);
                return Game.Tap(enemy->Identification() + "/Marks/Target"); // its cell will do, too
            }
            if (!nearest || distance(*enemy) < distance(*nearest))
                nearest = enemy;
        }
        // Picks the reachable cell closest to the nearest enemy. At least one enemy must be there
        // if any cell is, because nearest is dereferenced for each cell.
        const auto cell = std::ranges::min_element(
            reachable, {}, [&](const Cell* to) { return to->GetDistance(nearest->FrontCell()); });
        // min_element gives the end of an empty range, so a unit that has nowhere to go defends
        // itself and its turn still passes.
        if (cell == reachable.end())
            Game.Tap("Rail/Defend");
        else
            taps("Cell " + (*cell)->ToString());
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
    // No frames run here to let time pass, so the machine is told not to wait between its steps.
    machine.SkipsWaits = true;
    const auto* skirmish = Content::Load<SkirmishSettings>("Settings/Battle/Skirmish");
    constexpr int Battles = 60;
    int turns = 0;
    int won = 0;
    for (int seed = 0; seed < Battles; seed++)
    {
        // Both the shared generator and the setup get the seed, so a battle named in a failure can
        // be played again by its number.
        Random::Shared() = RandomSource(seed);
        CombatSetup setup = skirmish->MakeBattle();
        setup.Seed = seed;
        machine.PrepareCombat(std::move(setup));
        // Fetched anew for each battle, since the one machine prepares them all.
        BattleContext& battle = *machine.Context();
        ASSERT_EQ(battle.Units.Count(), 12) << "everybody has found a place";
        // Has to come after PrepareCombat, which makes the players, and before StartCombat, so
        // that side 0 is led by the computer from its first turn.
        battle.Players[0]->SwapBrain(battle, std::make_shared<VardunSimpleAiPlayerBrain>(nullptr, 0));
        machine.StartCombat();
        // The limit turns a battle that never ends into a failure that names its seed, instead of
        // a test that hangs.
        for (int step = 0; machine.CombatRunning() && step < 20000; step++)
            machine.OnUpdate();
        ASSERT_FALSE(machine.CombatRunning()) << "seed " << seed;
        turns += battle.Turn.Number;
        won += battle.Result.Result[0].Win ? 1 : 0;
    }
    // For 60 battles the sum must lie between 180 and 360, an average of 3 to 6 turns. Single
    // battles may be shorter or longer.
    EXPECT_GE(turns, 3 * Battles);
    EXPECT_LE(turns, 6 * Battles);
    // Side 0 has to win more than 15 of the 60 battles, but not all of them.
    EXPECT_GT(won, Battles / 4) << "whoever lets the computer play has a chance";
    EXPECT_LT(won, Battles) << "and no more than that";
}

TEST_F(ArenaTest, LeadsFromBattleToBattleAndHome)
{
    Game.Tap("HomeArena/Fight");
    Game.WaitFor("CombatScreen");
    Game.Tap("Rail/Speed");
    Game.Tap("Rail/Speed");
    EXPECT_EQ(Game.Text("Rail/Speed"), "4x");
    for (int orders = 0; orders < 8; orders++)
    {
        // The battle may end during the enemy's turn, when Defend will not become usable again, so
        // either event ends the wait.
        Game.WaitUntil("the player's turn", [&] { return IsOver() || Game.Find<Button>("Rail/Defend").IsUsable(); });
        if (IsOver())
            break;
        Order();
    }
    // After eight orders the computer plays the rest, unless the battle is over and the rail no
    // longer of use.
    if (!IsOver())
        Game.Tap("Rail/Auto");
    Game.WaitFor("CombatFinishedPopup", 60 * 120);
    Game.Pass(0.8);
    // The battle ran at 4x; its end must bring time back to normal, or the whole game would go on
    // too fast.
    EXPECT_EQ(Time::Scale(), 1.0f);
    EXPECT_EQ(Game.CutTexts(), std::vector<std::string>());
    Game.Tap("Frame/Again");

    Game.WaitFor("CombatScreen");
    Game.WaitUntilGone("CombatFinishedPopup");
    // The chosen speed is carried into the next battle, while automatic play has to be chosen
    // anew.
    EXPECT_EQ(Game.Text("Rail/Speed"), "4x");
    EXPECT_FALSE(Game.Find<Toggle>("Rail/Auto").IsChecked());
    Game.Tap("Rail/Leave");
    Game.WaitFor("GenericVardunPopup");
    Game.Pass(0.5);
    Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
    Game.WaitFor("CombatFinishedPopup");
    Game.Pass(0.8);
    Game.Tap("Frame/Continue");
    Game.WaitFor("BattleScreen");
    Game.WaitUntilGone("CombatFinishedPopup");
    EXPECT_FALSE(Game.Has("BattleCanvas/Field"));
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(ArenaTest, BeginsAnewWithTheGame)
{
    // The game is restarted at three different moments of a battle, the first just after it has
    // begun. Each round ends at home, where the next one starts.
    for (const double seconds : {0.1, 1.9, 5.0})
    {
        Game.Tap("HomeArena/Fight");
        Game.WaitFor("CombatScreen");
        Game.Tap("Rail/Auto");
        Game.Tap("Rail/Speed");
        Game.Pass(seconds);
        // The game is sent to a pause and back before it restarts, while the battle is still
        // running at a changed speed.
        Frames::Pause(true);
        Frames::Pause(false);
        VardunGameContext::Instance()->ServiceLocator().Get<IPlayerSettingsService>()->RestartGame();
        Game.WaitUntilGone("CombatScreen");
        Game.ArriveHome();
        EXPECT_EQ(Time::Scale(), 1.0f);
    }
    EXPECT_EQ(Game.Errors(), 0);
}
