/*
 * Runs whole battles without the combat screen, frame by frame, and checks the order of play, the
 * results and how a battle ends early. A test adds its fighters, may script their plays with Play
 * or SetBrain, and then calls Begin and steps on. What happened is gathered from the machine's
 * events and from the strings the scripts write, and compared at the end. Many tests cancel in the
 * middle of a play, because running coroutines, the grid and the announced result all have to come
 * out right then.
 */
#include "Engine/Objects/Frames.h"
#include "Game/Battle/SpawnUnitAction.h"
#include "Game/Battle/Turns/StartTurnCombatState.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Heroes/Hero.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Battle/Skirmish.h"

using namespace Vardun;

namespace
{

class CombatTest : public Skirmish
{
protected:
    /// Who has played so far, in order.
    std::string Order;

    // Hands back an empty task instead of being a coroutine, so the play is over as soon as it is
    // noted.
    Engine::Task<> Note(IUnit& unit)
    {
        Order += unit.Name();
        return {};
    }
};

// The token is taken by value, so the coroutine and the condition inside it have copies of their
// own while they are suspended.
Engine::Task<> UntilCancelled(Engine::CancelToken token)
{
    co_await Engine::WaitUntil([token] { return token.IsCancelled(); });
}

}

// Faster units go first, and sides alternate among equals. In turn 1 side 0 opens with a, c
// answers and b follows; among the slower ones d comes before e because side 0 played last. In
// turn 2 side 1 opens, so c and a change places.
TEST_F(CombatTest, TheSidesTakeTurnsAmongEquallyFastUnits)
{
    Add("a", 0, {0, 0}, {.Movement = 7});
    Add("b", 0, {0, 1}, {.Movement = 7});
    Add("c", 1, {8, 0}, {.Movement = 7});
    Add("d", 1, {8, 1}, {.Movement = 5});
    Add("e", 0, {0, 2}, {.Movement = 5});
    Prepare();
    const auto order = [this](int turn) {
        std::string names;
        for (const IUnit* unit :
             StartTurnCombatState::GetTurnOrder(Context(), StartTurnCombatState::GetFirstPlayer(Context(), turn)))
            names += unit->Name();
        return names;
    };
    EXPECT_EQ(order(1), "acbde");
    EXPECT_EQ(order(2), "cabde");
}

TEST_F(CombatTest, ASeedRepeatsTheBattle)
{
    // Sides alternate, with even ones in column 0 and odd ones in column 8. Movement runs from 2
    // to 7, so no two units are equally fast.
    for (int i = 0; i < 6; i++)
        Add(std::string(1, static_cast<char>('a' + i)), i % 2, {i % 2 * 8, i}, {.Movement = 2 + i}, 5);
    std::string story;
    Machine->UnitAttacked.Add([&](const AttackEventArgs& hit) {
        story += hit.Attacker->Name() + hit.Defender->Name() + std::to_string(hit.Damage.FullDamage);
    });
    // Once as it is seen, and twice as fast as it goes.
    std::vector<std::string> stories;
    for (const bool skips : {false, true, true})
    {
        Machine->SkipsWaits = skips;
        Begin();
        EXPECT_TRUE(Machine->CombatRunning());
        EXPECT_TRUE(RunToEnd());
        EXPECT_TRUE(IsFieldClear());
        const GameResult& result = Context().Result;
        EXPECT_NE(result.Result[0].Win, result.Result[1].Win);
        EXPECT_EQ(Finished.back(), result.Result[0].Win);
        // GetUnitsKilled counts a side's own losses, so it is the loser's that must be 3, its
        // whole army.
        EXPECT_EQ(result.Result[Finished.back() ? 1 : 0].GetUnitsKilled(), 3);
        // The exchange also empties the story, so each battle is written from the start.
        stories.push_back(std::exchange(story, {}));
    }
    EXPECT_FALSE(stories[0].empty());
    EXPECT_EQ(stories[0], stories[1]);
    EXPECT_EQ(stories[1], stories[2]);
    EXPECT_EQ(Started, 3);
}

TEST_F(CombatTest, WhoWaitsPlaysLaterAndTheLatestFirst)
{
    for (const char* name : {"a", "b", "c", "d"})
        Add(name, *name == 'd', {*name == 'd' ? 8 : 0, *name - 'a'}, {.Movement = 9 - (*name - 'a')});
    // Places count from the unit that plays. When a waits, the row a b c d gets a again at 4. When
    // c waits, the row is c d a, and c goes in before a at 2: who waited last comes back first.
    std::string places;
    Machine->UnitPassed.Add(
        [&](const UnitPassedParams& passed) { places += passed.Unit->Name() + std::to_string(passed.Index); });
    Play([this](BattleContext& context, IUnit& unit, Engine::CancelToken token) -> Engine::Task<> {
        Order += unit.Name();
        // Only the first turn has waiting in it, and a unit that has waited must then play.
        // Otherwise a play asks to wait and stays open for up to a second, since the request has
        // to be met while it runs.
        if (context.Turn.Number > 1 || unit.Name() == "b" || unit.Passed())
            co_return;
        context.Action.Pass = true; // refused when only those who wait are left
        co_await Engine::WaitReal(1.0f, token);
    });
    Begin();
    Step(60);
    EXPECT_EQ(Order.substr(0, 6), "abcdca");
    EXPECT_EQ(places, "a4c2");
}

TEST_F(CombatTest, ASkippedUnitIsDoneForThisTurn)
{
    Add("a", 0, {0, 0}, {.Movement = 5});
    Add("b", 1, {8, 0});
    int moves = 0;
    Play([&](BattleContext& context, IUnit& unit, Engine::CancelToken token) -> Engine::Task<> {
        Order += unit.Name();
        context.Action.Skip = true;
        // The play has no end of its own, so only the skip can end it by cancelling the token. The
        // count of moves shows that the coroutine was carried on to its last line and not dropped.
        co_await UntilCancelled(token);
        moves++;
    });
    Begin();
    Step(40);
    EXPECT_EQ(Order.substr(0, 4), "abab");
    EXPECT_GE(moves, 3);
}

TEST_F(CombatTest, APlayThatHasEndedIsNotSkipped)
{
    Add("a", 0, {0, 0});
    Add("b", 1, {8, 0});
    int skips = 0;
    Machine->UnitSkipped.Add([&](IUnit&) { skips++; });
    Play([&](BattleContext& context, IUnit& unit, Engine::CancelToken) {
        // The request is made, but the play ends in the same call, so there is nothing left to
        // skip and no event may come.
        context.Action.Skip = true;
        return Note(unit);
    });
    Begin();
    Step(40);
    // Without this the count of 0 skips would prove nothing, as it would hold for a battle that
    // stood still.
    EXPECT_GE(Order.size(), 3u);
    EXPECT_EQ(skips, 0);
}

TEST_F(CombatTest, CutsOffWhatStillRunsLongAfterTheEnd)
{
    Add("a", 0, {0, 0});
    Add("b", 1, {8, 0});
    bool wentOn = false;
    Play([&](BattleContext&, IUnit&, Engine::CancelToken) -> Engine::Task<> {
        // The wait takes no token, so cancelling doesn't shorten it. The battle must end without
        // it, and the rest of the play must not run later.
        co_await Engine::WaitReal(15.0f);
        wentOn = true;
    });
    Begin();
    Step(20);
    Machine->CancelCombat();
    EXPECT_TRUE(RunToEnd());
    Step(100);
    EXPECT_FALSE(wentOn);
}

TEST_F(CombatTest, TimeInTheBackgroundCutsNothingOff)
{
    Add("a", 0, {0, 0});
    Add("b", 1, {8, 0});
    bool wentOn = false;
    Play([&](BattleContext&, IUnit&, Engine::CancelToken) -> Engine::Task<> {
        co_await Engine::WaitGame(5.0f);
        wentOn = true;
    });
    Begin();
    Step(20);
    Machine->CancelCombat();
    Step(2);
    // One frame with an hour on only one of the two clocks, as after a stay in the background. The
    // hour must not use up the time that the running play is given to finish, so the play still
    // gets to its last line.
    Engine::Frames::Step(0.0, 3600.0);
    EXPECT_TRUE(RunToEnd());
    EXPECT_TRUE(wentOn);
}

TEST_F(CombatTest, ANewBrainTakesOverThePlayAndNeverPlaysBesideTheOldOne)
{
    Add("a", 0, {0, 0}, {.Movement = 5});
    Add("b", 1, {8, 0});
    int playing = 0;
    const auto slow = [&](const char* mark) {
        // mark is captured by value, because it is a parameter of the outer lambda and gone once
        // that returns. The rest are locals of the test and outlive the plays.
        return [&, mark](BattleContext&, IUnit& unit, Engine::CancelToken token) -> Engine::Task<> {
            Order += mark + unit.Name();
            // Counted up here and down at the very end, so a second play that began before the
            // first had finished would show as 2.
            EXPECT_EQ(++playing, 1);
            co_await UntilCancelled(token);
            co_await Engine::WaitReal(0.3f); // a blow that has to come to its end
            playing--;
        };
    };
    SetBrain(0, std::make_shared<ScriptedBrain>(slow("old ")));
    Begin();
    Step(20);
    EXPECT_EQ(Order, "old a");
    // Both brains come while the old play is still ending its blow. The second takes the place of
    // the first before that had a turn, so "new" is missing from the order.
    for (const char* mark : {", new ", ", newer "})
        Orlamet::Messages::Publish(ChannelId::Combat::SWAP_BRAIN, std::make_shared<ScriptedBrain>(slow(mark)), 0);
    Step(10);
    EXPECT_EQ(Order, "old a, newer a");
    Machine->CancelCombat();
    EXPECT_TRUE(RunToEnd());
    EXPECT_EQ(playing, 0);
}

TEST_F(CombatTest, CanBeLeftAtAnyMoment)
{
    Add("a", 0, {3, 2}, {.Movement = 5}, 4);
    Add("b", 1, {5, 2}, {}, 4);
    // Each round of the loop leaves one frame later than the one before, until the battle ends by
    // itself before it is left.
    for (int frames = 0; frames < 60; frames++)
    {
        Begin();
        Step(frames);
        if (!Machine->CombatRunning())
            break;
        // Read before the cancel. Each side has one unit, so a win needs both: the battle was
        // decided by then, and the other side has lost its 1 unit.
        const bool isDecided = Context().GameFinished(); // what a blow does that is under way no longer counts
        Machine->CancelCombat();
        ASSERT_TRUE(RunToEnd()) << frames;
        const GameResult& result = Context().Result;
        EXPECT_EQ(result.Result[0].Win, isDecided && result.Result[1].GetUnitsKilled() == 1);
        EXPECT_EQ(result.Result[1].Win, isDecided && result.Result[0].GetUnitsKilled() == 1);
        EXPECT_TRUE(IsFieldClear());
        EXPECT_FALSE(Machine->CombatRunning());
    }
}

TEST_F(CombatTest, FailingHooksHoldUpNobody)
{
    struct Broken : IHeroAbilityEffect
    {
        // No coroutine, so it throws in the call itself and no task ever comes back. Callers have
        // to guard the call and not only the wait. The mad play below fails in the same way.
        static Engine::Task<> Fail() { throw std::runtime_error("broken ability"); }
        Engine::Task<> OnUnitEnteredBattle(IUnit&, IVardunPlayer&) override { return Fail(); }
        Engine::Task<> OnCombatStart(BattleContext&, IVardunPlayer&) override { return Fail(); }
        Engine::Task<> OnCombatEnd(BattleContext&, IVardunPlayer&) override { return Fail(); }
        Engine::Task<> OnTurnStart(BattleContext&, IVardunPlayer&, Engine::CancelToken) override { return Fail(); }
        Engine::Task<> OnTurnEnd(BattleContext&, IVardunPlayer&) override { return Fail(); }
        Engine::Task<> OnUnitDied(BattleContext&, IUnit&) override { return Fail(); }
    };
    Add("a", 0, {3, 2}, {}, 4);
    Add("b", 1, {5, 2});
    Heroes[0]->Abilities = {std::make_shared<Broken>()};
    Begin();
    EXPECT_TRUE(RunToEnd());

    Play([](BattleContext&, IUnit&, Engine::CancelToken) -> Engine::Task<> { throw std::runtime_error("mad"); });
    Begin();
    Step(50);
    EXPECT_GT(Context().Turn.Number, 2);
    Machine->CancelCombat();
    EXPECT_TRUE(RunToEnd());
}

TEST_F(CombatTest, CanBePreparedAnewAtAnyMoment)
{
    Add("a", 0, {0, 0});
    Add("b", 1, {8, 0});
    Prepare();
    Begin();
    Step(15);
    // The running battle is replaced without being cancelled. Two units and two players show that
    // nothing of the first is left among them.
    Begin();
    EXPECT_EQ(Context().Units.Count(), 2);
    EXPECT_EQ(Context().Players.size(), 2u);
    EXPECT_TRUE(RunToEnd());
    EXPECT_TRUE(IsFieldClear());
}

TEST_F(CombatTest, ABlowThatEndsAfterItsSideHasLeftWinsNothing)
{
    Add("a", 0, {0, 0}, {.Movement = 5});
    Add("b", 1, {8, 0});
    Play([this](BattleContext&, IUnit&, Engine::CancelToken) -> Engine::Task<> {
        // Again a wait without a token, so b falls only after the battle has been left. Its death
        // would have been the win of side 0, but the result already stands.
        co_await Engine::WaitReal(3.0f);
        AttackResult blow;
        Unit("b").Stack().Count = 0;
        co_await Unit("b").Die(blow);
    });
    Begin();
    Step(20);
    Machine->CancelCombat();
    EXPECT_TRUE(RunToEnd());
    EXPECT_EQ(Finished, std::vector{false});
    EXPECT_FALSE(Context().Result.Result[0].Win);
}

TEST_F(CombatTest, EmptyRulesAreLeftOut)
{
    Fraction castle;
    Hero marshal;
    marshal.Fraction = &castle;
    Heroes[0] = std::make_shared<TestHero>(&marshal);
    Environment.Unitbuffs = {nullptr};
    // One entry without a faction, one that fits the marshal's faction but has nothing else in it,
    // and an empty one.
    Environment.HeroFactionModifiers = {{nullptr}, {&castle}, {}};
    Add("a", 0, {3, 2}, {}, 4);
    Add("b", 1, {5, 2});
    Begin();
    EXPECT_TRUE(RunToEnd());
}

TEST_F(CombatTest, TheEndOfOneThatWasLeftIsAnnouncedThoughTheNextBeginsAtOnce)
{
    Add("a", 0, {0, 0});
    Add("b", 1, {8, 0});
    for (const int frames : {0, 1, 5}) // beside the next one, too, which is neither left nor over
    {
        Finished.clear();
        Begin();
        Step(15);
        Machine->CancelCombat();
        Step(frames);
        Begin();
        // The end of the battle that was left must be told once, by the time the next Begin
        // returns at the latest. The Begin after that replaces a battle that was not left, so the
        // list must not grow.
        EXPECT_EQ(Finished, std::vector{false}) << frames;
        Begin();
        EXPECT_EQ(Finished, std::vector{false}) << frames;
    }
}

TEST_F(CombatTest, SummonedUnitsComeWhereThereIsRoomAndPlayFromTheNextTurn)
{
    Add("a", 0, {0, 0}, {.Movement = 5});
    Add("b", 1, {8, 0});
    int turnsEnded = 0;
    Machine->TurnEnded.Add([&] {
        // Only the end of the first turn calls for them, or each turn would bring two more. The
        // cell asked for is the one where b started.
        if (++turnsEnded == 1)
            for (int i = 0; i < 2; i++) // on a taken cell: it goes elsewhere
                Context().Action.ModifyBattleActions.push_back(std::make_shared<SpawnUnitAction>(
                    std::make_shared<UnitStack>(Fighters[0].Kind, 2), &*Grid.GetByOffset(8, 0), 0));
    });
    Play([this](BattleContext&, IUnit& unit, Engine::CancelToken) { return Note(unit); });
    Begin();
    while (turnsEnded < 2)
        Step();
    // Turn 1 is a and b. In turn 2 the two newcomers, of the same kind and name as a, play after
    // it and before the slower b, which makes aaab.
    EXPECT_EQ(Order, "abaaab"); // each turn ends once
    EXPECT_EQ(Context().Units.Count(), 4);
    EXPECT_EQ(Context().CombatLocator->Get<IUnitGenerator>(), this); // for spells that summon
    EXPECT_EQ(Context().Units[3]->BuffsCollection().end() - Context().Units[3]->BuffsCollection().begin(), 2);
    // Side 0 ends up with three units, but only the one it came with is in the result.
    EXPECT_EQ(Context().Result.Result[0].UnitState.size(), 1u);
}
