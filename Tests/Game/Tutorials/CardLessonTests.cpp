/*
 * Plays the lessons about units, heroes and chests in a running game and checks what the player
 * owns and sees afterwards. Each test first brings about what makes a lesson due, by gifts, a
 * chest or an arena, and names the lessons it is about with Await. Then it taps its way to the
 * home screen or a tab, where Learner does what the lesson asks. Gold and gems are read after the
 * gifts and before the lesson, so that a later comparison shows what the lessons themselves cost.
 */
#include "Engine/Content/Content.h"
#include "Engine/Drawing/Camera.h"
#include "Game/Cards/Heroes/CardsPlayerHero.h"
#include "Game/Cards/Screens/CardManagmentScreen.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/Screens/GenericVardunPopup.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"
#include "Game/Home/Navigation/NavigationItem.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Packages/Messages/Messages.h"
#include "Tests/Game/Players/Hands.h"
#include "Tests/Game/Tutorials/LessonTest.h"

using namespace Vardun;
using Playing::Service;
using testing::HasSubstr;

namespace
{

class CardLessons : public LessonTest
{
protected:
    // Units and heroes are numbered apart: 1 is the Halberdier for GiveUnits and LevelOf, but
    // Aldren for GiveHero.
    static constexpr int Halberdier = 1, Archer = 2, Bat = 10, Aldren = 1, Korrim = 4;

    // Looked up anew at each call, so it stays right after ChangeHero and after a restart. A
    // reference kept across either would not.
    static CardsPlayerHero& Hero() { return *Service<IPlayerVardun>().PlayerHero(); }
    static int Gold() { return Playing::Currencies().Gold->Value(); }
    static int LevelOf(int unit) { return Service<IVardunUnitCardService>().GetCardCurrentState(unit).Level; }

    /// As if he came back from a battle.
    void ComeHome()
    {
        // The trophy screen has to be there before the second tap, which goes to a button of its
        // own navigation.
        Game.Tap("Navigation/Trophy");
        Game.WaitFor("TrophyScreen");
        Game.Tap("TrophyScreen/Navigation/Battle");
    }
    void Restart()
    {
        // One more frame runs after the change a test has waited for, and then the game is killed
        // rather than quit. Whatever a test expects after the restart must have been kept by then.
        Game.Step();
        Game.Kill();
        Game.Start();
        Game.ArriveHome();
    }
    static void GiveChest(const std::string& name)
    {
        // The chest arrives as a message and is not put into a slot by hand. The name is a path
        // below Settings/Chests, so "Arena/Wooden" loads "Settings/Chests/Arena/Wooden"; it must
        // exist, as the result is dereferenced at once.
        Orlamet::Messages::Publish(ChannelId::CHEST_ACQUIRED,
                                   *Engine::Content::Load<VardunRewardChest>("Settings/Chests/" + name)->Chest);
    }
};

}

TEST_F(CardLessons, AStackIsPlacedAndAnotherUpgraded)
{
    Playing::GiveUnits(Archer, 8);
    Playing::GiveUnits(Bat, 8);
    Playing::ReachArena(1);
    Await({"PutUnitInHeroArmy", "UpgradeUnitCard"});
    const int gold = Gold();
    ComeHome();

    Learner.Learn("PutUnitInHeroArmy");
    EXPECT_EQ(Hero().Units->Army().size(), 2u);
    Learner.Learn("UpgradeUnitCard");
    EXPECT_EQ(LevelOf(Halberdier), 2);
    // Unlike the hero's lessons further down, which leave the gold as it was, this upgrade is paid
    // for. Only the direction is checked, so another price does not break the test.
    EXPECT_LT(Gold(), gold);
    EXPECT_THAT(Hints, testing::Contains(HasSubstr("Wall Halberdier")));
    Game.WaitFor("MapScreen");
}

TEST_F(CardLessons, AGiftThatTakesTheLastSlotCostsNoLesson)
{
    Playing::GiveUnits(Bat, 8);
    Playing::GiveUnits(Archer, 8);
    Playing::ReachArena(1);
    for (const int gift : {3, 4, 5})
        Playing::GiveUnits(gift, 1);
    // The three single units above are there to use up the slots, and -1 means that none is free.
    // Without that the test would prove nothing, hence the assertion.
    ASSERT_EQ(Service<IPlayerVardun>().GetFreeSlotPosition(), -1);
    Await({"PutUnitInHeroArmy"});
    ComeHome();
    Learner.Learn("PutUnitInHeroArmy");
    EXPECT_TRUE(Hero().Units->Find(Archer)) << "their lesson comes with them";
    // Unit 5 was the last gift and took the last slot, so it is the one that has to give way to
    // the Archers.
    EXPECT_FALSE(Hero().Units->Find(5));
}

TEST_F(CardLessons, TheHeroIsShownHisPointsAndGivenARankAndTwoLevels)
{
    Playing::ReachArena(4);
    Service<IPlayerVardun>().AddHeroExperience(500);
    Playing::GiveHero(Aldren);
    Await({"PutUnitInHeroArmy", "LevelUpHero", "HeroRankUp", "HeroAbilityRankUp"}); // for the first it is too late
    const int gold = Gold();

    Game.Tap("Navigation/Cards");
    FollowUntilTold("Every level");
    Game.Pass(2.0);
    // The button's place is turned into a screen point, so that the taps land there whatever lies
    // above it. Three of them in quick succession must not carry the lesson past the text about
    // Attack.
    const glm::vec2 plus = Engine::Camera::Main()->WorldToScreen(Game.Find("Points/Attack").GetPlace().Position());
    for (int tap = 0; tap < 3; tap++, Game.Step(10))
        Learner.TapAt(plus);
    EXPECT_THAT(Hint(), HasSubstr("Attack")) << "he has read no more";
    Learner.Learn("LevelUpHero");
    Game.Tap("Points/Attack");
    // What is left after the lesson and the one tap above, which the player makes without being
    // led.
    EXPECT_EQ(Hero().StatsToDistribute, 4);
    Game.Back();
    // The next tap is meant for the navigation, so the popup is waited out first. The same is done
    // after the lesson on ranks.
    Game.WaitUntilGone("HeroCardInfoPopup");

    Game.Tap("Navigation/Battle");
    Learner.Learn("HeroRankUp");
    EXPECT_EQ(Hero().Rank(), 2);
    EXPECT_FALSE(Game.Has("RankUp/Button/Text"));
    Game.Back();
    Game.WaitUntilGone("HeroCardInfoPopup");

    Game.Tap("Navigation/Battle");
    Learner.Learn("HeroAbilityRankUp");
    EXPECT_EQ(Hero().Abilities[1].AbilityLevel, 3);
    // The rank and the two ability levels were gifts: the gold is what it was before the first of
    // the three lessons. The button then shows costs in place of its text, so a further level is
    // no longer free.
    EXPECT_EQ(Gold(), gold);
    EXPECT_TRUE(Game.Has("Details/Button/Costs"));
    EXPECT_FALSE(Game.Has("Details/Button/Text"));
}

TEST_F(CardLessons, AfterARestartALessonGoesOnAndBringsEachGiftOnce)
{
    Playing::ReachArena(4);
    Playing::GiveHero(Aldren, 10); // enough for several ranks
    Await({"HeroRankUp", "HeroAbilityRankUp"});
    Learner.BeforeTap = nullptr;
    ComeHome();
    FollowUntilTold("The queen pays");
    Restart();
    // He was stopped after hearing of the payment but before the rank was given, so he must still
    // have the old one, and the lesson has to go on from there.
    EXPECT_EQ(Hero().Rank(), 1);
    Learner.FollowUntil("he should rise", [] { return Hero().Rank() == 2; });
    Restart();
    // The game is killed right after each gift, when a lesson that had lost its place would give
    // the same thing again.
    for (const int level : {2, 3})
    {
        Learner.FollowUntil("the ability should rise", [&] { return Hero().Abilities[1].AbilityLevel == level; });
        Restart();
    }
    Game.Pass(1);
    EXPECT_FALSE(Learner.Overlay());
    // A gift brought twice would show here as rank 3 or ability level 4. The hero has cards enough
    // for more ranks, so a lack of them cannot hide it.
    EXPECT_EQ(std::pair(Hero().Rank(), Hero().Abilities[1].AbilityLevel), std::pair(2, 3));
}

TEST_F(CardLessons, HurriedTapsSkipNothingAndALessonWithoutItsTargetLetsThePlayerGo)
{
    Playing::GiveUnits(Bat, 8);
    Playing::ReachArena(1);
    Playing::GiveHero(Aldren);
    Await({"PutUnitInHeroArmy", "HeroRankUp"});
    ComeHome();
    glm::vec2 finger{0.0f};
    // Taps without any pause. While nothing is asked the finger stays where it last was, at first
    // in the corner at zero, so many taps come too early or too late. The limit of 300 keeps a
    // stuck lesson from looping for ever.
    for (int taps = 0; taps < 300 && !Pupil::HasLearnt("PutUnitInHeroArmy"); taps++)
        Learner.TapAt(finger = Learner.Asked().value_or(finger));
    // Being marked as learnt is not enough; the stack must really have been placed.
    EXPECT_EQ(Hero().Units->Army().size(), 2u);

    Learner.BeforeTap = nullptr;
    Game.Tap("Navigation/Battle");
    FollowUntilTold("promotion");
    // The lesson is about Aldren's promotion, and another hero takes his place in the middle of
    // it. It has to end without counting as learnt, and the last tap shows that the player can use
    // the screen again.
    Service<IPlayerVardun>().ChangeHero(*Playing::GiveHero(Korrim));
    Learner.FollowUntil("the lesson should be given up", [] { return !Pupil::IsBeingTaught(); });
    EXPECT_FALSE(Pupil::HasLearnt("HeroRankUp"));
    Game.Tap("Tabs/Spells");
}

TEST_F(CardLessons, AMessageThatComesByItselfIsAnsweredFirstAndTheLessonGoesOn)
{
    const auto tell = [this] {
        Screens().Show(GenericVardunPopup::ID, {.Type = Orlamet::GenericPopupType::Ok, .Description = "News"});
        Game.WaitFor("GenericVardunPopup");
        Game.Pass(0.5);
    };
    const auto answer = [this] {
        Game.Tap("GenericVardunPopup/Frame/Content/Buttons/Ok");
        Game.WaitUntilGone("GenericVardunPopup");
    };
    Playing::GiveUnits(Bat, 8);
    Playing::ReachArena(1);
    Await({"PutUnitInHeroArmy"});
    Learner.BeforeTap = nullptr;
    ComeHome();
    Learner.FollowUntil("he should be led to his cards", [&] { return Learner.Asked().has_value(); });
    tell();
    // The message lies above the spot the lesson points at, so this tap must not get through and
    // open the cards.
    Learner.TapAt(*Learner.Asked());
    Game.Pass(0.5);
    EXPECT_FALSE(Game.Has("CardManagmentScreen"));
    answer();
    Learner.Follow();
    tell(); // between two steps
    answer();
    Learner.Learn("PutUnitInHeroArmy");

    tell();
    // Called directly, as the message covers the tab. The screen beneath must change while the
    // message stays on the stack.
    Game.Find<NavigationItem>("CardManagmentScreen/Navigation/Trophy").ShowScreen();
    Game.Pass(1);
    EXPECT_TRUE(Screens().GetOnStack<GenericVardunPopup>(false));
    EXPECT_FALSE(Screens().GetOnStack<CardManagmentScreen>(false));
}

TEST_F(CardLessons, TheRecruitsChestIsOpenedWithTwoTaps)
{
    Playing::ReachArena(1);
    GiveChest("Recruit");
    Await({"ChestSlot"});
    ComeHome();
    Learner.Learn("ChestSlot");
    // One hint for each of the two taps.
    EXPECT_EQ(Hints.size(), 2u);
    Game.WaitFor("ChestRewardPopup");
    // The chest has left its slot by the time its contents are shown.
    EXPECT_FALSE(Service<IVardunChestSlotsService>().IsSlotFilled(0));
}

TEST_F(CardLessons, NoOfferGiftOrNewsComesBetweenTheChestAndItsContents)
{
    Playing::ReachArena(2);
    GiveChest("Recruit");
    Await({"ChestSlot"});
    // Set after the chest is given and before he comes home, so that the lesson and the offers of
    // a new day fall due together.
    Game.SetClock(Engine::DateTime(2027, 12, 25, 9));
    ComeHome();
    Learner.FollowUntil("the lesson should begin", Pupil::IsBeingTaught);
    Game.Pass(6); // the offers of the new day line up behind it
    Learner.Learn("ChestSlot");
    Game.Pass(0.5);
    ASSERT_EQ(Hands::Top(), "ChestRewardPopup");
    // Shows that the offers were indeed waiting behind the chest. Had none been due, the check
    // above would have passed for nothing.
    Hands(Game).Settle("SpecialOfferPopup");
    EXPECT_EQ(Hands::Top(), "SpecialOfferPopup");
}

TEST_F(CardLessons, AfterAnEventsBattleAllThatIsDueComesFirstAndThenTheEvent)
{
    Game.SetClock(Engine::DateTime(2027, 2, 22, 9));
    Playing::ReachArena(2);
    Playing::GiveUnits(Archer, 5000);
    Await({"ChestSlot", "HeroRankUp"});
    Hands hands(Game);
    Game.Pass(6); // until the offers of the day have come
    // The day's offers are dealt with beforehand, so that they cannot mix with what is due after
    // the battle.
    hands.Settle();
    Game.Tap("Right/Event");
    Game.WaitFor("TimedEventPopup");
    Game.Tap("item_0/Ready/Fight");
    Game.WaitFor("PreFightPopup");
    hands.Settle("CombatFinishedPopup");
    // The chest and the score are added while the result of the battle is still open. Going back
    // then makes everything due at once: the lesson on the chest, its contents, the new arena, the
    // lesson on ranks, and last the event.
    GiveChest("Recruit");
    Service<IPlayerDetails>().AddScore(400);

    Game.Back();
    Learner.Learn("ChestSlot");
    for (const char* popup : {"ChestRewardPopup", "NewArenaPopup"}) // the last gives him a card of his hero
    {
        Game.WaitFor(popup);
        Game.Pass(1);
        Game.Back();
    }
    Learner.Learn("HeroRankUp");
    hands.Settle("CardManagmentScreen");
    Game.Tap("Navigation/Battle");
    hands.Settle("TimedEventPopup");
    EXPECT_EQ(Hands::Top(), "TimedEventPopup");
}

TEST_F(CardLessons, AChestWithAWaitCostsNothingUnlessThePlayerSaysSo)
{
    Playing::ReachArena(1);
    GiveChest("Arena/Wooden");
    Await({"ChestSlot"});
    // The popup that opens after the lesson is closed with Back, without choosing anything in it.
    // The chest must be unlocking by then, and the gems must be untouched.
    const int gems = Playing::Currencies().Gems->Value();
    ComeHome();
    Learner.Learn("ChestSlot");
    Game.WaitFor("ChestUnlockPopup");
    Game.Pass(0.5);
    Game.Back();
    Game.WaitUntilGone("ChestUnlockPopup");
    EXPECT_TRUE(Service<IVardunChestSlotsService>().GetSlot(0).IsUnlocking);
    EXPECT_EQ(Playing::Currencies().Gems->Value(), gems);
}
