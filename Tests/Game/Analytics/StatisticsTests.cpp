/*
 * Checks how play is counted, kept and reported. The first two tests feed the counting helpers and
 * the battle tally by hand. The others run the game and read the tracking service's statistics,
 * once after a restart, to see that they were kept. The last one drives two session trackers
 * through two runs of the game: what the first gathers is sent when the second starts, and a small
 * analytics backend catches it.
 */
#include <gmock/gmock.h>

#include "Game/Analytics/Statistics/BattleSessionStatistics.h"
#include "Game/Analytics/Statistics/SessionStatisticsTracker.h"
#include "Game/Battle/Screens/Road/BattleResult.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Packages/Analytics/IAnalyticsBackend.h"
#include "Tests/Game/Economy/RewardsTest.h"

using namespace Vardun;
using Playing::Service;

namespace
{

/// Keeps the parameters of the last event.
struct LastEvent final : Orlamet::IAnalyticsEventProvider, Orlamet::IAnalyticsBackend
{
    Orlamet::AnalyticsEvent Event(std::string name) override { return {*this, std::move(name)}; }
    void Init(Orlamet::IGameContext&) override {}
    // Values are merged by name: a later event replaces those it carries, and the others stay, as
    // Params is not cleared here.
    void Track(const std::string&, const Orlamet::AnalyticsParams& properties) override
    {
        for (const Orlamet::AnalyticsParam& param : properties)
            Params[param.Name] = param.Text();
    }

    std::map<std::string, std::string> Params;
};

class StatisticsTest : public RewardsTest
{
protected:
    static const TrackingStatistics& Stats() { return Service<IGameStatsTrackingService>().GameStats(); }
};

}

TEST(CountStatistics, OneEntryForEachIdOrName)
{
    std::vector<CardUsedCountStatistic> cards;
    int made = 0;
    // The callback runs only when an entry is made. Id 5 comes twice, so two entries are made for
    // three calls, and its counts add up to 1 + 2 = 3.
    for (const auto& [id, count] : {std::pair{5, 1}, {7, 4}, {5, 2}})
        CountStatisticsHelper::Add(cards, id, count, [&](CardUsedCountStatistic&) { made++; });
    EXPECT_EQ(made, 2);
    EXPECT_EQ(CountStatisticsHelper::Sum(cards, 5), 3);
    EXPECT_EQ(CountStatisticsHelper::Sum(cards, 6), 0);
    // An id asked for twice is counted once: 3 for id 5 and 4 for id 7 give 7, not 10.
    EXPECT_EQ(CountStatisticsHelper::Sum(cards, std::vector{5, 5, 7}), 7);

    std::vector<NamedCountStatistic> named;
    for (const char* name : {"Gold", "gold", "Gold"})
        CountStatisticsHelper::Add(named, name, 10);
    // Names differ by case, so "Gold" holds 10 + 10 and "gold" its own 10. A name without an
    // entry, such as "Gems", adds nothing.
    EXPECT_EQ(CountStatisticsHelper::Sum(named, "Gold"), 20);
    EXPECT_EQ(CountStatisticsHelper::Sum(named, std::vector<std::string>{"gold", "Gems"}), 10);
}

TEST(BattleSessionStatistics, KeepsStreaksAndTheRate)
{
    BattleSessionStatistics tally;
    // Without a battle there is no rate; -1 tells this apart from a rate of 0, where all were
    // lost.
    EXPECT_EQ(tally.WinRate(), -1.0f);
    for (const bool win : {true, true, false, true, false, false, false, false})
        tally.LogBattleResult(win);
    EXPECT_EQ(tally.BattleWinStreakMax, 2);
    EXPECT_EQ(tally.BattleWinStreakCurrent(), 0);
    EXPECT_EQ(tally.BattleLossStreakMax, 4);
    EXPECT_EQ(tally.BattleLossStreakCurrent(), 4);
    // Three wins in eight battles are 0.375, which is given rounded to two places.
    EXPECT_FLOAT_EQ(tally.WinRate(), 0.38f);
}

TEST_F(StatisticsTest, CountsWhatThePlayerDoesAndKeepsItOverARestart)
{
    Begin();
    std::vector<int> earned;
    Orlamet::Messages::Subscribe(ChannelId::SCORE_EARNED, [&](int total) { earned.push_back(total); });
    for (const int change : {20, -10, 15})
        Service<IPlayerDetails>().AddScore(change);
    // Only gains count towards the total: 20, then 20 + 15 = 35. The loss of 10 neither lowers it
    // nor sends a message.
    EXPECT_THAT(earned, testing::ElementsAre(20, 35));

    for (const int change : {50, -30, -30})
        Gold().Add(change);
    Playing::Currencies().MapMovementPoints->Add(-1);
    // The units already counted are remembered, so the check holds whatever the player starts
    // with.
    const int acquired = Stats().UnitsAcquired;
    Playing::GiveUnits(2, 40);
    EXPECT_EQ(Stats().UnitsAcquired, acquired + 40);
    Open("Golden");
    Game.Quit();

    // All that follows is read from the new run, so it shows what was saved and loaded again.
    Begin();
    EXPECT_EQ(Stats().CumulativeScore, 35);
    ASSERT_EQ(Stats().CurrencySpent.size(), 2u);
    EXPECT_EQ(Stats().CurrencySpent[1].Currency, "MapMovementPoints") << "not its caption, which is translated";
    EXPECT_EQ(Stats().CurrencySpent[0].Currency, "Gold");
    // Only what is taken away counts as spent: 30 + 30, without the 50 that were added.
    EXPECT_EQ(Stats().CurrencySpent[0].ValueSpent, 60);
    EXPECT_EQ(CountStatisticsHelper::Sum(Stats().ChestTypesOpened, Chest("Golden").Chest->Type->Value), 1);
    EXPECT_EQ(Game.Errors(), 0);
}

TEST_F(StatisticsTest, AnArenaWithoutWidthHasNoProgressAndAnEndedServiceHearsNothing)
{
    Begin();
    Playing::ReachArena(1);
    // The configuration is handed out as const, so a cast is needed to give the arena equal
    // bounds. Progress measured against a width of zero must come out as 0 and not as the result
    // of a division by zero.
    auto& arena = const_cast<RankProgressDefinition&>(
        Service<IVardunConfiguration>().ArenaConfig()->RankConfiguration->GetRange(1));
    arena.TrophiesTo = arena.TrophiesFrom;
    // Win is not set on this result, and the service counts it as a lost battle.
    BattleResult result;
    result.Source = std::make_shared<ArenaSourceData>(1);
    Orlamet::Messages::Publish(ChannelId::Combat::BATTLE_RESULTED, result);
    EXPECT_EQ(Stats().CurrentArenaProgress.BattlesLost, 1);
    EXPECT_EQ(Stats().CurrentArenaProgress.Progress, 0.0f);

    // After this neither the score nor the second result may reach the service: the score stays at
    // 0 and the lost battles at the 1 counted before.
    dynamic_cast<Orlamet::IDeInitializable&>(Service<IGameStatsTrackingService>()).DeInitialize();
    Service<IPlayerDetails>().AddScore(30);
    Orlamet::Messages::Publish(ChannelId::Combat::BATTLE_RESULTED, result);
    EXPECT_EQ(Stats().CumulativeScore, 0);
    EXPECT_EQ(Stats().BattlesLost, 1);
}

TEST_F(StatisticsTest, ASessionIsReportedAtTheNextStart)
{
    LastEvent analytics;
    SessionStatisticsTracker first(analytics);
    SessionStatisticsTracker second(analytics);
    // The context must exist before a tracker can be initialised with it, so the game is started
    // and brought home first.
    const auto begin = [this](SessionStatisticsTracker& tracker) {
        Begin();
        Game.ArriveHome();
        tracker.Initialize(*VardunGameContext::Instance());
        tracker.OnStart();
    };

    begin(first);
    // No session has gone before this one, so the first start has nothing to report.
    EXPECT_THAT(analytics.Params, testing::IsEmpty());
    Playing::ReachArena(1);
    Playing::GiveUnits(1, 20);
    Gold().Add(-30);
    Game.Step(2);
    Game.Tap("Left/Quests");
    Game.WaitFor("QuestsPopup");
    // The tracker is a local object that the test drives itself: OnUpdate is called once for each
    // frame while the quests are open. The time expected for that screen is told in whole seconds.
    for (int frame = 0; frame < 150; frame++, Game.Step())
        first.OnUpdate();
    Game.Back();
    Game.WaitUntilGone("QuestsPopup");
    Game.Tap("Breath/Fight");
    Game.WaitFor("CombatScreen");
    Game.WaitUntilGone("Effects/Curtain");
    Game.Pass(3.0);
    // Leaving the battle gives it up, which is why one lost arena battle is expected below.
    Game.Tap("CombatScreen/Leave");
    Game.WaitFor("GenericVardunPopup");
    Game.Tap("Buttons/Yes");
    Game.WaitFor("CombatFinishedPopup");
    Game.Tap("CombatFinishedPopup/Frame/Continue");
    Game.WaitUntilGone("CombatFinishedPopup");
    Game.Step(2);
    // The tracker is ended while its game still runs; only then does the game quit and the second
    // tracker begin.
    first.DeInitialize();
    Game.Quit();

    begin(second);
    second.DeInitialize();
    Game.Quit();
    const std::map<std::string, std::string> expected{{"arena_battle_lost", "1"},
                                                      {"arena_progress", "1"},
                                                      {"map_battle_played", "0"},
                                                      {"map_Map_1_Id_1", "0"},
                                                      {"map_VIP_Map_1_Id_1", "False"},
                                                      {"currency_Gold_spent", "30"},
                                                      {"top_1_unit_played", "Wall Halberdier"},
                                                      {"top_1_hero_played", "Aldren Vale"},
                                                      {"top_1_hero_played_skill1_level", "1"},
                                                      {"total_time_spent_in_questscreen", "2"},
                                                      {"total_time_spent_in_shop", "0"}};
    // The event may carry more than these, so only the listed names and their texts are compared.
    EXPECT_THAT(analytics.Params, testing::IsSupersetOf(expected));
    // A missing name would give an empty text here, on which stoi throws, so the test fails in
    // that case too.
    EXPECT_GE(std::stoi(analytics.Params["total_time_spent_in_arenas"]), 3);
    EXPECT_EQ(Game.Errors(), 0);
}
