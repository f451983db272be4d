/*
 * Counts wins, losses and streaks one result at a time, and works out the battles played and the
 * win rate from the two totals when asked.
 */
#include "Game/Analytics/Statistics/BattleSessionStatistics.h"

#include <algorithm>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Numbers/Saturation.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(BattleSessionStatistics);

void BattleSessionStatistics::LogBattleResult(bool win)
{
    int& battles = win ? BattlesWon : BattlesLost;
    battles = Engine::SaturatedAdd(battles, 1);
    // Each result ends the streak of the other kind. Won, won, lost leaves a win streak of 0 with
    // a longest of 2, and a loss streak of 1.
    SetBattleWinStreakCurrent(win ? Engine::SaturatedAdd(_battleWinStreakCurrent, 1) : 0);
    SetBattleLossStreakCurrent(win ? 0 : Engine::SaturatedAdd(_battleLossStreakCurrent, 1));
}

void BattleSessionStatistics::SetBattleLossStreakCurrent(int streak)
{
    _battleLossStreakCurrent = streak;
    BattleLossStreakMax = std::max(BattleLossStreakMax, streak);
}

void BattleSessionStatistics::SetBattleWinStreakCurrent(int streak)
{
    _battleWinStreakCurrent = streak;
    BattleWinStreakMax = std::max(BattleWinStreakMax, streak);
}

int BattleSessionStatistics::BattlesPlayed() const
{
    return Engine::SaturatedAdd(BattlesLost, BattlesWon);
}

float BattleSessionStatistics::WinRate() const
{
    // Avoids a division by zero, and sets "no battles" apart from a rate of 0, when all were lost.
    // 2 won of 3 gives 0.67.
    if (BattlesPlayed() < 1)
        return -1.0f;
    return Engine::RoundEven(static_cast<float>(BattlesWon) / static_cast<float>(BattlesPlayed()), 2);
}

}
