#pragma once

#include <boost/describe.hpp>

namespace Vardun
{

/// A tally of battles, with their streaks.
class BattleSessionStatistics
{
public:
    int _battleLossStreakCurrent = 0;
    int _battleWinStreakCurrent = 0;
    int BattleLossStreakMax = 0;
    int BattleWinStreakMax = 0;
    int BattlesLost = 0;
    int BattlesWon = 0;

    void LogBattleResult(bool win);

    int BattleLossStreakCurrent() const { return _battleLossStreakCurrent; }
    int BattleWinStreakCurrent() const { return _battleWinStreakCurrent; }
    /// Both raise the longest streak, where that is shorter.
    void SetBattleLossStreakCurrent(int streak);
    void SetBattleWinStreakCurrent(int streak);

    int BattlesPlayed() const;
    /// To two decimals; -1 before the first battle.
    float WinRate() const;

private:
    BOOST_DESCRIBE_CLASS(BattleSessionStatistics, (),
                         (_battleLossStreakCurrent, _battleWinStreakCurrent, BattleLossStreakMax, BattleWinStreakMax,
                          BattlesLost, BattlesWon),
                         (), ())
};

}
