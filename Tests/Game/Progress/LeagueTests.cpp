/*
 * Checks the league table, from its rows alone up to the service in a running game. The first
 * tests build a table of 50 around a player and move him by changing his score and calling the
 * advance, demote or refresh functions; ExpectWhole then verifies that no row was lost or doubled.
 * The later ones start the game through Driver and look at what the service does with restarts,
 * damaged saves, wrong clocks and notifications. Where the drawn rivals could sway the result over
 * many rounds, the shared random source gets a fixed seed.
 */
#include <regex>
#include <set>

#include <gtest/gtest.h>

#include "Engine/Platform/Local/LocalNotifications.h"
#include "Engine/Random/Random.h"
#include "Engine/Storage/Files.h"
#include "Engine/Types/Json.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/League/LeaderboardBotScoreCalculations.h"
#include "Game/Progress/League/LeaderboardHelper.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Timers/ITimersManager.h"
#include "Tests/Driver/Driver.h"
#include "Tests/Game/Playing.h"

using namespace Vardun;
using enum LeaderboardLeague;

namespace
{

/// 49 rivals from 1600 up to 1700.
PlayerLeaderboard GoldLeagueWith(int score)
{
    const auto player = std::make_shared<PlayerLeaderboardScore>(PlayerLeaderboardScore{"own", "Rowan", 0, score});
    // The 50 rows include the player, who is shared: the row in Players and table.Player are one
    // object, so a change of score shows in both.
    PlayerLeaderboard table(player, 50, {1600.0f, 1700.0f});
    // The league is set by hand and does not follow from the score, which lets a test pair any
    // league with any score.
    table.League = Gold;
    return table;
}

void ExpectWhole(const PlayerLeaderboard& table)
{
    // A wrong size leaves this function at once, before the rank is used as an index.
    ASSERT_EQ(table.Players.size(), 50u);
    // The set compares pointers, so it finds one row entered twice, while two rivals with equal
    // scores are allowed.
    EXPECT_EQ(std::set(table.Players.begin(), table.Players.end()).size(), 50u) << "nobody stands twice";
    // Ranks count from 1, the rows from 0.
    EXPECT_EQ(table.Players[table.Player->Rank() - 1], table.Player);
    EXPECT_TRUE(std::ranges::is_sorted(table.Players, std::ranges::greater(), &PlayerLeaderboardScore::Score));
}

}

TEST(League, RivalsHaveNamesThatCanBeRead)
{
    const std::regex stumbling("lll|ww|hh|mm|rr|ff");
    for (int name = 0; name < 700; name++)
    {
        const std::string drawn = LeaderboardHelper::GetUsername();
        EXPECT_FALSE(std::regex_search(drawn, stumbling)) << drawn;
    }
}

TEST(League, FollowsFromTheScore)
{
    // Both sides of each border. 500, 1000 and 1500 still belong to the lower league, but 4500 is
    // already Platinum.
    const std::pair<int, LeaderboardLeague> scores[] = {{-10, Starting}, {500, Starting}, {501, Bronze},
                                                        {1000, Bronze},  {1001, Silver},  {1500, Silver},
                                                        {1501, Gold},    {4499, Gold},    {4500, Platinum}};
    for (const auto& [score, league] : scores)
        EXPECT_EQ(PlayerLeaderboard::GetLeague(score), league) << score;
}

TEST(League, StaysWholeFromPeriodToPeriod)
{
    struct Case
    {
        LeaderboardLeague From;
        int Score;
        LeaderboardMove Move;
        LeaderboardLeague To;
    };
    // Against rivals between 1600 and 1700, a score of 1800 is first, 1650 in the middle and 1550
    // last. In Diamond there is no way up and in Starting no way down, so there the first and the
    // last stay.
    const Case cases[] = {{Gold, 1800, LeaderboardMove::Up, Platinum},
                          {Gold, 1650, LeaderboardMove::Stay, Gold},
                          {Gold, 1550, LeaderboardMove::Down, Silver},
                          {Diamond, 1800, LeaderboardMove::Stay, Diamond},
                          {Starting, 1550, LeaderboardMove::Stay, Starting}};
    Engine::Random::Shared() = Engine::RandomSource(3);
    for (const Case& c : cases)
    {
        PlayerLeaderboard table = GoldLeagueWith(c.Score);
        table.League = c.From;
        EXPECT_EQ(table.AdvanceLeague(), c.Move) << c.Score;
        EXPECT_EQ(table.League, c.To);
        // The table is checked after the first change and then after 39 more, since faults in
        // replacing rivals may take many periods to show.
        for (int period = 0; period < 40; period++, table.AdvanceLeague())
            ExpectWhole(table);
    }
}

TEST(League, ThePlayerPassesOthersOneByOne)
{
    PlayerLeaderboard table = GoldLeagueWith(1550);
    // With 1550 he is below all rivals already, so there is no place to fall to.
    EXPECT_FALSE(table.DemotePlayer());
    table.Player->Score = 1800;
    EXPECT_TRUE(table.AdvancePlayer());
    EXPECT_EQ(table.Player->Rank(), 1);
    // The rival who stood first has been pushed down a row and shows it.
    EXPECT_EQ(table.Players[1]->Move(), LeaderboardMove::Down);
    table.Player->Score = 1650;
    EXPECT_TRUE(table.DemotePlayer());
    ExpectWhole(table);
    // His rank now points past the three rows left, which must throw and not read beyond the end.
    table.Players.resize(3);
    EXPECT_THROW(table.AdvancePlayer(), std::out_of_range);
}

TEST(League, RivalsKeepUpWithAWinnerButLetHimClimb)
{
    Engine::Random::Shared() = Engine::RandomSource(5);
    const PlayerLeaderboard first = GoldLeagueWith(1600);
    // Comparing the whole table as text catches a change in any written field, also in the rows
    // shared by pointer.
    const std::string before = Engine::Json::Write(first);
    PlayerLeaderboard table = LeaderboardBotScoreCalculations::RefreshLeaderbord(first, 30);
    EXPECT_EQ(Engine::Json::Write(first), before) << "it works on a copy";
    // 30 wins of 30 points take him from 1600 to 2500. Each round works on the table the last one
    // returned.
    for (int win = 0; win < 30; win++)
    {
        table.Player->Score += 30;
        table = LeaderboardBotScoreCalculations::RefreshLeaderbord(table, 30);
        ExpectWhole(table);
    }
    // He must be among the first ten, yet the eleventh may not be 400 points or more behind him.
    EXPECT_LE(table.Player->Rank(), 10);
    EXPECT_GT(table.Players[10]->Score, table.Player->Score - 400);
}

TEST(League, SurroundsWhoeverIsBeyondTheLastArena)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(12);
    EXPECT_EQ(game.Text("HomeArena/Trophies/Text"), "4500/6000");
    // 4500 and 35'500 make 40'000, far over the 6000 at which the last arena ends. The number
    // stays 12 and the trophies lose their goal.
    Playing::Currencies().Score->Add(35'500);
    game.WaitFor("NewArenaPopup");
    EXPECT_EQ(game.Text("NewArenaPopup/Frame/Title"), "The top of the ladder");
    game.Tap("NewArenaPopup/Frame/Content/Claim");
    game.WaitUntilGone("NewArenaPopup");
    EXPECT_EQ(game.Text("HomeArena/Number"), "12");
    EXPECT_EQ(game.Text("HomeArena/Trophies/Text"), "40000");

    auto& service = Playing::Service<IPlayerLeaderBoardService>();
    service.RegenerateLeaderBoard();
    ExpectWhole(*service.LeaderBoard());
    // He must land well inside the table, neither near the top nor near the bottom.
    EXPECT_GT(service.LeaderBoard()->Player->Rank(), 10);
    EXPECT_LT(service.LeaderBoard()->Player->Rank(), 40);
    EXPECT_LT(service.LeaderBoard()->Players.front()->Score, 40'750) << "as far away as in the last arena";
}

TEST(League, BeginsWithTheFirstArenaAndOutlastsARestart)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    // Asks for the service anew at each call, because the game is restarted in between.
    const auto league = [] { return Playing::Service<IPlayerLeaderBoardService>().LeaderBoard(); };
    EXPECT_EQ(league(), nullptr);
    Playing::ReachArena(1);
    ASSERT_NE(league(), nullptr);
    EXPECT_NEAR(Playing::Service<IPlayerLeaderBoardService>().LeaderBoardTimer()->TimeRemaining().TotalHours(), 24,
                0.1);

    auto& player = Playing::Service<IPlayerDetails>();
    // A copy, not a reference: it is compared with the table after the restart.
    const PlayerLeaderboardScore leader = *league()->Players.front();
    // With two rows of one name, a load that looks for the player by name could take the leader's
    // row for his.
    player.ChangeUsername(leader.Username);
    player.AddScore(10);
    EXPECT_EQ(league()->Players.front()->Score, leader.Score) << "a small gain moves no rival";
    game.Step();
    game.Quit();

    game.Start();
    game.ArriveHome();
    ExpectWhole(*league());
    EXPECT_EQ(*league()->Players.front(), leader) << "his namesake has kept his row";
    EXPECT_EQ(league()->Player->Score, 10);

    // Works on a clone, so that the service's own table is whole until the damaged one is loaded.
    PlayerLeaderboard odd = league()->Clone();
    odd.League = static_cast<LeaderboardLeague>(0);
    odd.Players[7] = nullptr;
    dynamic_cast<PlayerLeaderboardService&>(Playing::Service<IPlayerLeaderBoardService>()).OnLoadSuccessful({odd, {}});
    ExpectWhole(*league());
    // The league number 0 comes out as Starting, and the empty row has been filled. Mending counts
    // as no error.
    EXPECT_EQ(league()->League, Starting);
    EXPECT_EQ(game.Errors(), 0);
}

TEST(League, AWrongClockEndsNoneAndPaysNoneTwice)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    Playing::ReachArena(1);
    int paid = 0;
    Orlamet::Messages::Subscribe(ChannelId::Leaderboard::LEADERBOARD_FINISHED,
                                 [&](const LeaderboardFinishedArgs&) { paid++; });
    auto& service = Playing::Service<IPlayerLeaderBoardService>();
    // The leader's name tells the first table from its successors, whose rivals are drawn anew.
    const std::string leader = service.LeaderBoard()->Players.front()->Username;
    const Engine::DateTime first = Engine::DateTime::Now();
    struct Case
    {
        double Hours;
        int Paid;
        bool IsFirst;
        double Left;
    };
    // Hours count from the first league's start, not from the case before. It ends at 24, so hour
    // 30 pays it. Back at 2 the first table returns, and at 25 it ends unpaid, because it was paid
    // already. The league begun at 25 ends at 49: 18 hours are left at 31, and 50 pays the second
    // time. A clock 200 hours behind still shows no more than 24 hours left.
    const Case cases[] = {{-200, 0, true, 24}, {1, 0, true, 23},      {30, 1, false, 24}, {2, 1, true, 22},
                          {25, 1, false, 24},  {2, 1, true, 22},      {31, 1, false, 18}, {50, 2, false, 24},
                          {2, 2, true, 22},    {90000, 2, false, 24}, {23, 2, true, 1}};
    for (const Case& c : cases)
    {
        SCOPED_TRACE(c.Hours);
        game.SetClock(first.AddHours(c.Hours));
        game.Pass(0.3);
        EXPECT_EQ(paid, c.Paid);
        EXPECT_EQ(service.LeaderBoard()->Players.front()->Username == leader, c.IsFirst);
        EXPECT_NEAR(service.LeaderBoardTimer()->TimeRemaining().TotalHours(), c.Left, 0.1);
    }
}

TEST(League, ItsEndIsAnnouncedAlsoWhenItBeganInThisSitting)
{
    Driver game;
    game.Start();
    game.ArriveHome();
    // Writes the notifications out, reads them from the outbox and cancels them, so that one call
    // leaves nothing for the next to find. A missing outbox reads as empty.
    const auto isAnnounced = [] {
        Playing::Service<ILocalNotificationService>().SetNotifications();
        const std::string outbox = Engine::DataFolder().ReadText(Engine::LocalNotifications::Outbox).value_or("");
        Playing::Service<ILocalNotificationService>().CancelAll();
        return outbox.find("League ended") != std::string::npos;
    };
    EXPECT_FALSE(isAnnounced());
    Playing::ReachArena(1);
    EXPECT_TRUE(isAnnounced());
    // The first league is over by now; what is announced is the end of the one that followed.
    Playing::PassTime(game, Engine::TimeSpan::FromHours(24));
    EXPECT_TRUE(isAnnounced());
}
