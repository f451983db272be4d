/*
 * Plays the lessons of the first fights and checks what each tap does and does not do. A test
 * names the lessons it awaits and then calls Attack, which opens a fight from the map and returns
 * once a lesson is under way. From there it follows the hints until one with a certain text is
 * shown, and compares position, blows or mana before and after. Other tests leave or lose the
 * fight and check that the lesson ends without counting as learnt.
 */
#include "Engine/Input/Input.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/Cell.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Map/Objects/InteractableMonoBase.h"
#include "Game/Map/Screens/MapScreen.h"
#include "Game/Map/State/IMapService.h"
#include "Game/Map/World/IWorldMap.h"
#include "Tests/Game/Tutorials/LessonTest.h"

using namespace Vardun;
using Playing::Service;
using testing::HasSubstr;

namespace
{

/// In the fights of the first map.
class BattleLessons : public LessonTest
{
protected:
    static constexpr int Bridge = 1, Caravan = 100055;
    static constexpr int Archer = 2, EmberDart = 6;

    void SetUp() override
    {
        LessonTest::SetUp();
        Screens().Show(MapScreen::ID, {.MapSetup = MapLoadSetup{.MapId = 1}});
        // Adds 1 for a blow struck by player 0 and 0 for any other. An attack may have no
        // attacker, so that is asked first.
        Service<ICombatEvents>().UnitAttacked.Add(
            [this](const AttackEventArgs& blow) { Blows += blow.Attacker && blow.Attacker->PlayerNumber() == 0; });
    }

    static BattleContext& Battle() { return *Service<ICombatController>().Context(); }
    CombatScreen& Screen() { return Game.Find<CombatScreen>("CombatScreen"); }

    void Attack(int camp)
    {
        // A screen on the stack can still be covered by an input block, so both have to be right
        // before the camp is touched.
        Game.WaitUntil("the map should be there",
                       [] { return Screens().GetOnStack<MapScreen>(true) && !Engine::InputBlock::IsOn(); });
        Game.Pass(0.2);
        Service<IMapService>().LoadedMap()->Interactables().Find(camp)->Interact();
        // The bridge goes straight into the fight, while other camps ask about healing first.
        if (camp != Bridge)
            Game.Tap("Healing/Fight");
        Game.WaitUntil("a lesson should begin", Pupil::IsBeingTaught);
        // Comes last because it changes the hero of the battle, who is there only once the fight
        // has begun.
        SetMorale(0.0f); // a second turn comes only where a test asks for it
    }
    static void SetMorale(float chance)
    {
        HeroProperties& properties = Battle().Player(0).PlayerHero().Properties();
        // Properties can only be added to here, so the difference is added: from 0.25 to 1.0 that
        // is 0.75.
        properties.Add(HeroPropertyType::Morale, chance - properties[HeroPropertyType::Morale]);
    }
    /// The player's other stacks stand still.
    void GuardMeanwhile()
    {
        // Skips only when orders are taken, the unit does not shoot and no hint is shown, so the
        // archers' turn and any lesson are left alone. Orders are asked for first, because only
        // then is there surely a unit whose turn it is.
        Learner.Meanwhile = [this] {
            if (Screen().TakesOrders() && !Battle().CurrentPlayingUnit->UnitType()->Ranged && !Learner.Overlay())
                Screen().SkipUnit();
        };
    }
    void Leave()
    {
        Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Yes");
        Game.Tap("CombatFinishedPopup/Frame/Continue");
    }

    int Blows = 0; // of the player's
};

}

TEST_F(BattleLessons, TheFirstTeachesThatAMoveAndABlowTakeTwoTaps)
{
    Await({"FirstBattle"});
    Attack(Bridge);
    FollowUntilTold("Wall Halberdier");
    const IUnit& own = *Battle().CurrentPlayingUnit;
    const Cell* start = own.FrontCell();

    // The first tap has only chosen the target: after a while the unit must still stand where it
    // was. The next Follow is the second tap, which makes it move.
    FollowUntilTold("again");
    Game.Pass(1);
    EXPECT_EQ(own.FrontCell(), start);
    Learner.Follow();
    Game.Pass(0.3);
    // Rolls the log out on purpose, to see that the lesson puts it away when it needs the place.
    Game.Tap("Log/Roll");
    FollowUntilTold("In reach");
    Game.WaitUntilGone("Log/Sheet", 60); // it lay over the enemy who is shown
    EXPECT_GT(own.FrontCell()->GetDistance(start), 1);

    // Own units may have struck back by now, so later blows are compared with this count and not
    // with 0.
    const int answers = Blows;
    FollowUntilTold("second");
    Game.Pass(1);
    EXPECT_EQ(Blows, answers);
    Learner.FollowUntil("they should strike", [&] { return Blows > answers; });
    EXPECT_FALSE(Battle().Action.Suppressed);
    EXPECT_EQ(Hints.size(), 7u);

    // The computer plays the player's side from here, so that the fight is won without further
    // taps.
    Screen().OnPlayer1AI(true);
    Learner.Learn("FirstBattle");
    Game.WaitFor("WinRibbon");
}

TEST_F(BattleLessons, ASecondTurnFarFromTheEnemyIsThePlayersOwn)
{
    Await({"FirstBattle"});
    Attack(Bridge);
    FollowUntilTold("again");
    // Set just before the second tap, so that the move which follows it surely brings another
    // turn.
    SetMorale(1.0f);
    Learner.Follow();
    Game.Pass(0.5);
    Game.WaitUntil("high morale should bring a turn", [&] { return Screen().TakesOrders(); });
    Game.Pass(0.5);
    // The lesson has nothing to say in this extra turn and must leave it to the player. Once he
    // has skipped it, the hints go on where they stopped.
    ASSERT_FALSE(Learner.Overlay());

    Screen().SkipUnit();
    FollowUntilTold("In reach");
    FollowUntilTold("second");
}

TEST_F(BattleLessons, OneThatIsLeftLetsThePlayerGoAndIsTaughtAgain)
{
    Await({"FirstBattle"});
    Learner.BeforeTap = nullptr;
    Attack(Bridge);
    FollowUntilTold("again");
    Learner.Follow();

    // His turn comes while he is asked whether to leave: the lesson waits for the answer.
    Game.Tap("CombatScreen/Leave");
    Game.Pass(1);
    Game.WaitUntil("his turn should come", [&] { return Screen().TakesOrders(); });
    Game.Pass(0.5);
    EXPECT_FALSE(Learner.Overlay());
    Leave();
    // Leaving ends the lesson without marking it as learnt, which is why the next attack begins
    // again with the first hint.
    EXPECT_FALSE(Pupil::IsBeingTaught());
    EXPECT_FALSE(Pupil::HasLearnt("FirstBattle"));

    Attack(Bridge);
    FollowUntilTold("Wall Halberdier");
    FollowUntilTold("second");
}

TEST_F(BattleLessons, ArchersShootWithTwoTapsAndASpellIsCast)
{
    Playing::GiveUnits(Archer, 8);
    Service<IPlayerVardun>().AddUnitToHero(Archer, 1);
    Playing::GiveSpell(EmberDart);
    Await({"RangedBattle", "SpellBattle"});
    // Before Attack, since the turn of another stack may come before that of the archers.
    GuardMeanwhile();
    Attack(Caravan);
    const int mana = Battle().Player(0).PlayerHero().CurrentMana;

    FollowUntilTold("again");
    Game.Pass(1);
    // The other stacks stand still, so any blow here would be a shot fired after one tap.
    EXPECT_EQ(Blows, 0);
    Learner.Learn("RangedBattle");
    Game.WaitUntil("they should shoot", [&] { return Blows > 0; });

    // From here no turn may be skipped, or the stack's turn that is awaited at the end could be
    // taken away.
    Learner.Meanwhile = nullptr;
    Learner.Learn("SpellBattle");
    Game.WaitUntil("the spell should be paid", [&] { return Battle().Player(0).PlayerHero().CurrentMana < mana; });
    // Casting costs mana but not the turn.
    Game.WaitUntil("the stack should still have its turn", [&] { return Screen().TakesOrders(); });
    EXPECT_FALSE(Battle().Action.Suppressed);
}

TEST_F(BattleLessons, AfterALateArcheryLessonTheBackKeyWorksAgain)
{
    Playing::GiveUnits(Archer, 8);
    Service<IPlayerVardun>().AddUnitToHero(Archer, 1);
    Await({"RangedBattle"});
    GuardMeanwhile();
    Attack(Caravan);
    Learner.Learn("RangedBattle");
    Game.Tap("CombatScreen/Leave");
    Leave();
    Game.WaitUntilGone("CombatFinishedPopup");
    Game.Pass(0.5);
    // Nothing of the lesson may hold on to the back key after the fight: it has to close the map.
    Game.Back();
    Game.WaitUntilGone("MapScreen");
}

TEST_F(BattleLessons, ABattleThatIsLostBeforeTheArchersTurnEndsTheLesson)
{
    Playing::GiveUnits(Archer, 1);
    Service<IPlayerVardun>().AddUnitToHero(Archer, 1);
    Await({"RangedBattle"});
    Attack(Caravan);
    // One unit in each stack makes sure that the battle is lost.
    for (IUnit* unit : Battle().UnitsOf(0))
        unit->Stack().Count = 1;
    Screen().OnPlayer1AI(true); // so that no archer ever waits for an order

    Game.WaitFor("CombatFinishedPopup", 30000);
    Game.Tap("CombatFinishedPopup/Frame/Continue");
    // The lesson was still waiting for an archer's turn. It has to end with the battle, and must
    // not count as learnt.
    EXPECT_FALSE(Pupil::IsBeingTaught());
    EXPECT_FALSE(Pupil::HasLearnt("RangedBattle"));
}
