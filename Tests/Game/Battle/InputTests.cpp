/*
 * Plays the part of a person at the screen: taps on cells and units and published messages drive
 * PlayerInputStateMachineBrain through a skirmish. The fixture gives side 0 this brain and lets
 * the other units do nothing. It listens for the messages that enable and disable input, so a
 * positive Enabled means that the brain waits for a choice. Taps take effect as the battle is
 * stepped on, so the Step calls between them decide which state answers. Small spells that wait,
 * fail, need aiming or kill their caster's unit cover the casting states.
 */
#include "Game/Battle/Input/PlayerInputStateMachineBrain.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Battle/Skirmish.h"

using namespace Vardun;
using Orlamet::Messages;

namespace
{

/// Takes half a second, and fails if a test wishes it.
class TestSpell : public HeroSpell
{
public:
    // Mutable because CastAsync is const.
    mutable int Casts = 0;
    bool Fails = false;

    Engine::Task<> CastAsync(const SpellContext& context, Engine::CancelToken, bool) const override
    {
        // The wait comes first, so a failure strikes in the middle of the cast, and Casts counts
        // only casts that were finished.
        co_await context.BattleContext.Delay(0.5f);
        if (Fails)
            throw std::runtime_error("fizzled");
        Casts++;
    }
};

// Covers just the tapped cell and names no targets, so what remains to be seen is the aiming.
class TestAreaSpell : public TestSpell, public IAreaSpell
{
public:
    std::vector<Cell*> GetAreaOfEffect(BattleContext&, Cell& cell, int, const SpellCardStats&) const override
    {
        return {&cell};
    }
    std::vector<SpellTarget> GetTargetsInArea(BattleContext&, Cell&, int, const SpellCardStats&) const override
    {
        return {};
    }
};

/// Kills the unit that plays.
class BackfiringSpell : public TestSpell
{
public:
    Engine::Task<> CastAsync(const SpellContext& context, Engine::CancelToken, bool) const override
    {
        IUnit& unit = *context.BattleContext.CurrentPlayingUnit;
        AttackResult result;
        // The stack is emptied before Die is awaited. The unit is gone while the brain that
        // ordered the spell is still in its play.
        unit.Stack().Count = 0;
        co_await unit.Die(result);
    }
};

// Relies on the order of Add in SetUp: unit 0 is "a", which refuses the spell, and unit 1 is "b",
// which accepts it.
class TestTargetedSpell : public TestSpell, public ITargetedSpell
{
public:
    std::vector<SpellTarget> GetAvailableTargets(BattleContext& context, int) const override
    {
        return {{.Target = context.Units[0], .CanBeTragetted = false},
                {.Target = context.Units[1], .CanBeTragetted = true}};
    }
};

/// Side 0 is the player's. "a" is its only unit, next to nobody; "b" stands still.
class BattleInputTest : public Skirmish
{
protected:
    SpellCard Card;
    std::shared_ptr<PlayerInputStateMachineBrain> Brain = std::make_shared<PlayerInputStateMachineBrain>();
    // Counts the times input was enabled since it was last disabled.
    int Enabled = 0;
    int Hits = 0;
    EnableInputArgs Choices;

    void SetUp() override
    {
        Add("a", 0, {3, 3}, {.Movement = 3, .Damage = {1.0f, 1.0f}});
        Add("b", 1, {6, 3}, {.Movement = 1, .Damage = {1.0f, 1.0f}}, 9);
        Add("c", 1, {8, 0}, {.Movement = 1});
        // The script ends each play at once without doing anything. Side 0 then gets the brain
        // under test.
        Play([](BattleContext&, IUnit&, Engine::CancelToken) { return Engine::Task<>(); });
        SetBrain(0, Brain);
        Machine->UnitAttacked.Add([this](const AttackEventArgs&) { Hits++; });
        Messages::Subscribe(ChannelId::Combat::ENABLE_INPUT, [this](const EnableInputArgs& choices) {
            Enabled++;
            Choices = choices;
        });
        Messages::Subscribe(ChannelId::Combat::DISABLE_INPUT, [this] { Enabled = 0; });
    }

    void BeginPlay()
    {
        Begin();
        // Steps until the brain first asks for a choice, and gives up after 100 steps.
        for (int i = 0; i < 100 && Enabled == 0; i++)
            Step();
        ASSERT_GT(Enabled, 0);
    }
    void Tap(int column, int row) { Grid.GetByOffset(column, row)->ForceClick(); }
    void Tap(const std::string& unit) { Unit(unit).UnitClicked(Unit(unit)); }
    glm::ivec2 Place(const std::string& unit) { return Unit(unit).FrontCell()->OffsetCoord(); }
    /// The player's next choice, in the next turn.
    bool IsNextTurn()
    {
        const int turn = Context().Turn.Number;
        // Waits for both, a new turn and a choice in it, since other units may play before the
        // player is asked.
        for (int i = 0; i < 50 && (Context().Turn.Number == turn || Enabled == 0); i++)
            Step();
        return Enabled > 0;
    }
    const DynamicHeroSpell& Learn(TestSpell& spell, int cost)
    {
        // The card belongs to the fixture and is shared by all spells taught, so the last cost set
        // counts. The returned reference points into the hero's book and is good only until the
        // next call replaces that book.
        Card.CardLevelAttributes = {{.ManaCost = cost}};
        spell.Card = &Card;
        SpellBook book;
        book.Add({spell, 1});
        Heroes[0]->SetSpells(std::move(book));
        return *Heroes[0]->Spells().begin();
    }
};

}

TEST_F(BattleInputTest, MovesOnTheSecondTap)
{
    BeginPlay();
    Tap(4, 3);
    Step();
    Tap(8, 6); // out of reach: back to the choice
    Step(3);
    Tap(4, 3);
    Step();
    // A tap on another cell only moves the preview there, so the unit still stands at (3, 3) until
    // the same cell is tapped again.
    Tap(3, 2);
    Step(2);
    EXPECT_EQ(Place("a"), glm::ivec2(3, 3));
    Tap(3, 2);
    Step(2);
    EXPECT_EQ(Place("a"), glm::ivec2(3, 2));
    EXPECT_TRUE(IsNextTurn());
    EXPECT_EQ(Hits, 0);
}

TEST_F(BattleInputTest, AttacksOnceHoweverManyTapsComeTogether)
{
    BeginPlay();
    Tap("c"); // cannot be reached
    Step(2);
    Tap("b");
    Step();
    // No Step lies between these taps, so they all reach the brain before it can go on. The first
    // confirms the attack, and the others must not add a second hit or a move.
    Tap("b");
    Tap("b");
    Tap(5, 3);
    Step();
    Tap("b");
    EXPECT_TRUE(IsNextTurn());
    EXPECT_EQ(Hits, 1);
}

TEST_F(BattleInputTest, ATapInAnotherStateIsAnsweredThere)
{
    BeginPlay();
    Tap("b"); // a preview …
    Step();
    Tap(3, 2); // … which this one leaves for another
    Step(3);
    Tap(3, 2);
    EXPECT_TRUE(IsNextTurn());
    EXPECT_EQ(Place("a"), glm::ivec2(3, 2));
    EXPECT_EQ(Hits, 0);
}

TEST_F(BattleInputTest, ATapOnTheUnitItselfStrikesFromWhereItStands)
{
    Add("d", 1, {4, 3}, {}, 9);
    BeginPlay();
    Tap("b"); // can only be struck from elsewhere
    Step(2);
    // Tapping the own unit means striking from its cell. From (3, 3) that cannot reach "b", so
    // nothing may happen, while "d" at (4, 3) is next to it.
    Tap("a");
    Step(20);
    EXPECT_EQ(Hits, 0);
    Tap("d");
    Step(2);
    Tap("a");
    EXPECT_TRUE(IsNextTurn());
    EXPECT_EQ(Hits, 1);
    EXPECT_EQ(Place("a"), glm::ivec2(3, 3));
}

TEST_F(BattleInputTest, SpellsArePaidOnceTheyAreCast)
{
    TestSpell plain;
    TestAreaSpell area;
    TestTargetedSpell targeted;
    const struct
    {
        // Aim holds the taps each kind of spell needs after it is chosen: none, two on the same
        // cell, or one on a valid target.
        TestSpell& Spell;
        std::function<void()> Aim;
    } cases[] = {{plain, [] {}},
                 {area,
                  [this] {
                      Tap(2, 2);
                      Step();
                      Tap(5, 5); // aims elsewhere
                      Step();
                      Tap(5, 5);
                  }},
                 {targeted, [this] { Tap("b"); }}};
    for (const auto& [spell, aim] : cases)
    {
        const DynamicHeroSpell& learnt = Learn(spell, 3);
        // Clears what the previous battle left, or BeginPlay would take its last choice for the
        // first of the new one.
        Enabled = 0;
        BeginPlay();
        Heroes[0]->CurrentMana = 5;
        Messages::Publish(ChannelId::Combat::CLICK_SPELL, learnt);
        Step();
        aim();
        Step(2);
        // Two steps fall within the half second of the cast, when input has to be off.
        EXPECT_EQ(Enabled, 0);
        // Nothing comes between while it is cast.
        Messages::Publish(ChannelId::Combat::CANCEL_ACTION);
        Messages::Publish(ChannelId::Combat::SKIP_UNIT);
        Messages::Publish(ChannelId::Combat::CLICK_SPELL, learnt);
        Step(12);
        // The second click on the spell had no effect: one cast, paid once, 5 - 3 = 2.
        EXPECT_EQ(spell.Casts, 1);
        EXPECT_EQ(Heroes[0]->CurrentMana, 2);
        EXPECT_FALSE(Choices.CanCast);
        EXPECT_GT(Enabled, 0); // the play goes on
        EXPECT_EQ(Context().Turn.Number, 1);
        // Ends this battle so that the next case can begin its own.
        Machine->CancelCombat();
        EXPECT_TRUE(RunToEnd());
    }
}

TEST_F(BattleInputTest, WhatFailsOrCannotBeCostsNothing)
{
    TestTargetedSpell spell;
    spell.Fails = true;
    const DynamicHeroSpell& learnt = Learn(spell, 3);
    BeginPlay();
    // With 2 mana the cost of 3 cannot be paid; with 5 it can, but the cast throws. Each is tried
    // on a refusing and on a valid target, and the mana must stay as it was.
    for (const int mana : {2, 5})
    {
        Heroes[0]->CurrentMana = mana;
        for (const char* target : {"a", "b"}) // "a" is immune
        {
            Messages::Publish(ChannelId::Combat::CLICK_SPELL, learnt);
            Step();
            Tap(target);
            Step(10);
        }
        EXPECT_EQ(Heroes[0]->CurrentMana, mana);
        EXPECT_GT(Enabled, 0);
        Messages::Publish(ChannelId::Combat::CANCEL_ACTION);
        Step(2);
    }
    // An ordinary move shows that the failures have not left the brain stuck in a casting state.
    Tap(3, 2);
    Step();
    Tap(3, 2);
    EXPECT_TRUE(IsNextTurn());
}

TEST_F(BattleInputTest, NobodyChoosesForAUnitThatItsOwnHeroHasKilled)
{
    // A second own unit, for the side would otherwise have nobody left to choose for once "a" is
    // dead.
    Add("d", 0, {0, 6}, {.Movement = 1});
    BackfiringSpell spell;
    const DynamicHeroSpell& learnt = Learn(spell, 0);
    BeginPlay();
    ASSERT_EQ(Context().CurrentPlayingUnit, &Unit("a"));
    Messages::Publish(ChannelId::Combat::CLICK_SPELL, learnt);
    Step(30);
    EXPECT_EQ(Context().CurrentPlayingUnit, &Unit("d"));
    EXPECT_GT(Enabled, 0);
    Machine->CancelCombat();
    EXPECT_TRUE(RunToEnd());
}

TEST_F(BattleInputTest, APlayWithoutAChoiceEndsByItself)
{
    BeginPlay();
    Unit("a").Attack().SetEnabled(false);
    EXPECT_TRUE(IsNextTurn() || Context().Turn.Number > 1);
    Messages::Publish(ChannelId::Combat::SKIP_UNIT);
    Step(100);
    // Only one skip was sent, so the later plays had to end without orders for the turns to get
    // this far.
    EXPECT_GT(Context().Turn.Number, 4);
}

TEST_F(BattleInputTest, TheComputerTakesOverWhileThePlayerChooses)
{
    BeginPlay();
    Tap(4, 3);
    Step(2);
    int plays = 0;
    Messages::Publish(ChannelId::Combat::SWAP_BRAIN,
                      std::make_shared<ScriptedBrain>([&](BattleContext&, IUnit&, Engine::CancelToken) {
                          plays++;
                          return Engine::Task<>();
                      }),
                      0);
    Step(3);
    EXPECT_EQ(plays, 0); // not in the middle of a preview
    // Leaving the preview brings the brain back to its choice, and there the waiting swap takes
    // place.
    Messages::Publish(ChannelId::Combat::CANCEL_ACTION);
    Step(4);
    EXPECT_EQ(plays, 1);
    // Two taps would have moved the unit under the old brain; now they must be ignored.
    Tap(4, 3);
    Tap(4, 3);
    Step(30);
    EXPECT_EQ(Place("a"), glm::ivec2(3, 3));
    // The script refers to the local plays, so the battle has to end before the test returns.
    Machine->CancelCombat();
    EXPECT_TRUE(RunToEnd());
}
