/*
 * Plays the challenge screens by taps: the badge at home, the list, the board with its steps and
 * rules, and the popup at the end of a week. The fixture finds its way home, opens the list and
 * gives list copies unique names so that paths can reach them. Points come from arena battles or
 * are added to the run directly, and the tests then compare what the widgets show with the run and
 * the player's balance.
 */
#include <gmock/gmock.h>

#include "Engine/UI/Bar.h"
#include "Engine/UI/Image.h"
#include "Game/Home/BattleScreen.h"
#include "Game/Progress/Challenges/Screens/ChallengeRewardsPanel.h"
#include "Game/Progress/Challenges/Screens/ChallengesPanel.h"
#include "Tests/Game/Progress/Challenges/ChallengeTest.h"

using namespace Engine;
using namespace Vardun;
using testing::HasSubstr;
using testing::Not;
using testing::StartsWith;

namespace
{

class ChallengesScreenTest : public ChallengeTest
{
protected:
    /// Past whatever opens by itself.
    void GoHome()
    {
        // The comma lets time pass before each check, so a popup has the chance to open and is
        // then closed. After twenty the loop gives up without an error.
        for (int popups = 0; Game.Pass(0.6), popups < 20 && !Screens().GetOnStack<BattleScreen>(true); popups++)
            Game.Back();
    }
    void OpenList()
    {
        GoHome();
        Game.Tap("Left/Challenges");
        See("ChallengesScreen");
    }
    /// Copies in a list share their name: this gives one its own.
    template <class TPanel>
    std::string PathOf(const std::string& name, int index)
    {
        // The instance must exist already, as at() throws beyond the end. Call this again after
        // the list was rebuilt, since new copies have the shared name.
        SceneObject& copy = Game.Find("ChallengesScreen").GetBelow<TPanel>()->Instances().at(index)->Owner();
        return copy.Name = name + std::to_string(index);
    }
    std::string Row(int index) { return PathOf<ChallengesPanel>("Challenge", index); }
    // Steps count from 1, the list's instances from 0.
    std::string Step(int step) { return PathOf<ChallengeRewardsPanel>("Step", step - 1); }
    void EnterRow(int index)
    {
        const std::string row = Row(index);
        // A running row has one of two buttons, and either leads to the board. A row still to come
        // cannot be entered this way.
        Game.Tap(row + (Game.Has(row + "/Running/Enter") ? "/Running/Enter" : "/Running/Rewards"));
        See("Board/Steps");
    }

    const std::string Close = "ChallengesScreen/Frame/Close";
};

}

TEST_F(ChallengesScreenTest, BattlesEarnStepsThatAreClaimedByTaps)
{
    BeginIn(0);
    Playing::GiveUnits(1, 3000, 8);
    GoHome();
    Game.Tap("Breath/Fight");
    Fight();
    EXPECT_EQ(RunOf("WeekOfTheLists")->CurrentPoints(), 10) << "before its result is closed";
    ASSERT_TRUE(CloseResult());
    GoHome();
    EXPECT_TRUE(Game.Has("Challenges/Badge"));
    // Ten points reach no step, so the badge only tells that there is something new.
    EXPECT_FALSE(Game.Has("Challenges/Count"));
    Heal();
    Game.Tap("Breath/Fight");
    Attack();
    Game.WaitUntilGone("Effects/Curtain");
    Flee();
    ASSERT_FALSE(CloseResult());
    // Fleeing counts as a lost battle and adds 3. The 167 below bring the total to 13 + 167 = 180,
    // which reaches three steps.
    EXPECT_EQ(RunOf("WeekOfTheLists")->CurrentPoints(), 10 + 3);
    RunOf("WeekOfTheLists")->OnPointsChange(167);
    EXPECT_EQ(Game.Text("Challenges/Count"), "3");

    OpenList();
    EXPECT_FALSE(Game.Has("Challenges/Badge"));
    EXPECT_THAT(Game.Text(Row(0)), StartsWith("Week of the Lists"));
    EXPECT_EQ(Game.Text(Row(0) + "/Running/Points"), "180/450");
    EXPECT_EQ(Game.Find(Row(0) + "/Running/Bar/Steps").GetBelow<Image>()->Picture(), Playing::Currencies().Gold->Icon);
    EXPECT_EQ(Game.Text(Row(0) + "/Running/Badge"), "3");
    // From Tuesday shortly after 9:00 to Monday at midnight it is a little under 5 days and 15
    // hours. The row to come begins when this one ends, so it shows the same time, but without
    // seconds.
    EXPECT_THAT(Game.Text(Row(0) + "/Timer"), testing::MatchesRegex("5d 14h 5.m ([0-9]+s)?"));
    EXPECT_THAT(Game.Text(Row(2) + "/Timer"), testing::MatchesRegex("5d 14h 5.m "));
    Game.Find<ChallengeWidget>(Row(2)).Button().Press();
    EXPECT_FALSE(Game.Has("Board/Steps")) << "it is still to come";

    EnterRow(0);
    // A bar fills from the step before to its own: 180 lies halfway between the third and fourth
    // steps. Measured from 0, the fifth bar could not be empty.
    EXPECT_FLOAT_EQ(Game.Find<Bar>(Step(4) + "/Bar").Value(), 0.5f);
    EXPECT_EQ(Game.Find<Bar>(Step(5) + "/Bar").Value(), 0.0f);
    EXPECT_FALSE(Game.Has(Step(4) + "/Ready/Claim"));
    const int gold = Balance("Gold");
    Game.Tap(Step(1) + "/Ready/Claim");
    // A second press on the step just claimed; the balance below must rise by 150 once.
    Game.Find<ChallengeRewardWidget>(Step(1)).Button().Press();
    Collect();
    EXPECT_EQ(Balance("Gold"), gold + 150);
    EXPECT_TRUE(Game.Has(Step(1) + "/Claimed"));
    EXPECT_EQ(Game.Text("Tabs/Rewards/Badge"), "2");
    Game.Tap("Steps/ClaimAll");
    Collect();
    ASSERT_EQ(Paid.size(), 2u);
    // The two other reached steps arrive as one set, after the first claim made a set of its own.
    EXPECT_EQ(std::tuple(Paid[1].Rewards.size(), Paid[1].SourceId), std::tuple(2u, -1));
    EXPECT_FALSE(Game.Has("Steps/ClaimAll") || Game.Has("Challenges/Count"));

    Game.Tap(Close);
    See("Content/List");
    EXPECT_FALSE(Game.Has(Row(0) + "/Running/Badge/Count") || Game.Has(Row(0) + "/Done"));

    // The week ends while he looks at what waits.
    RunOf("WeekOfTheLists")->OnPointsChange(1000);
    EnterRow(0);
    GoTo(DateTime(2027, 3, 15));
    See("ChestRewardPopup");
    EXPECT_THAT(Game.Text("ChestRewardPopup"), HasSubstr("Week of the Lists is over"));
    EXPECT_EQ(Paid.back().Rewards.size(), 3u);
    Collect();
    // The board stays open on the ended run, but offers nothing more to claim.
    EXPECT_EQ(Game.Text("Challenge/Timer"), "Ended");
    EXPECT_FALSE(Game.Has("Ready/Claim") || Game.Has("Steps/ClaimAll"));
    Game.Back();
    See("Content/List");
    EXPECT_THAT(Game.Text(Row(0)), StartsWith("Lids Off"));

    // The next one ends while he looks at the list.
    GoTo(DateTime(2027, 3, 22));
    EXPECT_THAT(Game.Text(Row(0)), StartsWith("The Levy"));
    EnterRow(0);
    Game.Tap(Close);
    See("Content/List");
    Game.Tap(Close);
    Game.WaitUntilGone("ChallengesScreen");
    // The new runs began while the list was open, so they already count as seen.
    EXPECT_FALSE(Game.Has("Challenges/Badge")) << "he has seen them";
}

TEST_F(ChallengesScreenTest, EveryChallengeTellsItsRules)
{
    // Read as week, then row. Each text is a part of the rules, with the deed followed by its
    // points.
    const std::string rules[5][2] = {
        {"Win an arena battle 10 Lose an arena battle 3", "6 » 7 70 Craft 1 » 2 40"},
        {"Arcane Chest 60 Royal Chest 120", "Finish a Gold dungeon 200"},
        {"Common 3 Uncommon 4", "pick up a pile 3 On a campaign map, take a mine 15"},
        {"13 » 14 70 14 » 15 75", "Keys 10 In a dungeon, beat a camp 15 Finish a Bronze dungeon 100"},
        {"Gold 1", "6 » 7 280 Drill 1 » 2 20"}};
    BeginIn(0);
    Playing::ReachArena(12);
    for (int week = 0; week < 5; week++)
    {
        GoTo(TuesdayOf(week));
        // The list of the week before is still open; OpenList first goes home and then opens it
        // anew.
        OpenList();
        // A text that starts like this would be a key left without its translation.
        EXPECT_THAT(Game.Text("ChallengesScreen"), Not(HasSubstr("Challenges/")));
        for (int row = 0; row < 2; row++)
        {
            EnterRow(row);
            Game.Tap("Tabs/Rules");
            See("Board/Rules");
            EXPECT_THAT(Game.Text("Board/Rules"), HasSubstr(rules[week][row]));
            // The rules of the challenge looked at before must be gone, so that one table remains.
            EXPECT_EQ(Game.Find("Board/Rules").Children().Count(), 1);
            EXPECT_THAT(Game.Text("ChallengesScreen"), Not(testing::ContainsRegex("Challenges/|Not Localized")));
            Game.Tap(Close);
            See("Content/List");
        }
    }
}
