#include <gmock/gmock.h>

#include "Game/Analytics/Statistics/BattleSessionStatistics.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Tests/Game/Economy/RewardsTest.h"

using namespace Vardun;
using Playing::Service;

namespace
{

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
    for (const auto& [id, count] : {std::pair{5, 1}, {7, 4}, {5, 2}})
        CountStatisticsHelper::Add(cards, id, count, [&](CardUsedCountStatistic&) { made++; });
    EXPECT_EQ(made, 2);
    EXPECT_EQ(CountStatisticsHelper::Sum(cards, 5), 3);
    EXPECT_EQ(CountStatisticsHelper::Sum(cards, 6), 0);
    EXPECT_EQ(CountStatisticsHelper::Sum(cards, std::vector{5, 5, 7}), 7);

    std::vector<NamedCountStatistic> named;
    for (const char* name : {"Gold", "gold", "Gold"})
        CountStatisticsHelper::Add(named, name, 10);
    EXPECT_EQ(CountStatisticsHelper::Sum(named, "Gold"), 20);
    EXPECT_EQ(CountStatisticsHelper::Sum(named, std::vector<std::string>{"gold", "Gems"}), 10);
}

TEST(BattleSessionStatistics, KeepsStreaksAndTheRate)
{
    BattleSessionStatistics tally;
    EXPECT_EQ(tally.WinRate(), -1.0f);
    for (const bool win : {true, true, false, true, false, false, false, false})
        tally.LogBattleResult(win);
    EXPECT_EQ(tally.BattleWinStreakMax, 2);
    EXPECT_EQ(tally.BattleWinStreakCurrent(), 0);
    EXPECT_EQ(tally.BattleLossStreakMax, 4);
    EXPECT_EQ(tally.BattleLossStreakCurrent(), 4);
    EXPECT_FLOAT_EQ(tally.WinRate(), 0.38f);
}

TEST_F(StatisticsTest, CountsWhatThePlayerDoesAndKeepsItOverARestart)
{
    Begin();
    std::vector<int> earned;
    Orlamet::Messages::Subscribe(ChannelId::SCORE_EARNED, [&](int total) { earned.push_back(total); });
    for (const int change : {20, -10, 15})
        Service<IPlayerDetails>().AddScore(change);
    EXPECT_THAT(earned, testing::ElementsAre(20, 35));

    for (const int change : {50, -30, -30})
        Gold().Add(change);
    const int acquired = Stats().UnitsAcquired;
    Playing::GiveUnits(2, 40);
    EXPECT_EQ(Stats().UnitsAcquired, acquired + 40);
    Open("Golden");
    Game.Quit();

    Begin();
    EXPECT_EQ(Stats().CumulativeScore, 35);
    ASSERT_EQ(Stats().CurrencySpent.size(), 1u);
    EXPECT_EQ(Stats().CurrencySpent[0].Currency, "Gold");
    EXPECT_EQ(Stats().CurrencySpent[0].ValueSpent, 60);
    EXPECT_EQ(CountStatisticsHelper::Sum(Stats().ChestTypesOpened, Chest("Golden").Chest->Type->Value), 1);
    EXPECT_EQ(Game.Errors(), 0);
}
