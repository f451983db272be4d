/*
 * Works out how the rivals' scores move after the player's score has changed. One pass moves the
 * rivals in the table, sorts it, lets one of them press the player, raises the rows waiting in the
 * neighbouring leagues and sorts again. If the player has fallen too far, the pass is thrown away
 * and repeated from the original board. Nearly all gains are drawn at random, so a repeat can end
 * differently even with the same numbers.
 */
#include "Game/Progress/League/LeaderboardBotScoreCalculations.h"

#include <algorithm>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Random/Random.h"
#include "Game/Progress/League/LeaderboardConstants.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

namespace
{

using Tuning = LeaderboardConstants;

int Nearest(float value)
{
    return Engine::Truncate(Engine::RoundEven(value));
}

template <class Number>
Number Between(Number from, Number to)
{
    return Engine::Random::Shared().Range(from, to);
}

/// Of a rival who stays well below the leader.
int FreeGain(const PlayerLeaderboard& board, const PlayerLeaderboardScore& row, float step, int gapToLeader)
{
    const int league = static_cast<int>(board.League);
    const float place = static_cast<float>(row.Rank()) / static_cast<float>(board.Players.size());
    // In a table of 50, a roll of 1 at rank 12 gives 0.24 + 0.75 = 0.99 and wins the big jump;
    // rank 13 gives 1.01 and misses it. A roll of 0 is ruled out below, and a roll of 2 is already
    // too high.
    const float luck = (place + Tuning::THREE_QUARTERS) * static_cast<float>(Between(0, 101));
    // A gap of 40 draws between 25 and 43, so he lands near the leader or just past him. With a
    // gap under 15 the draw may be negative, and the maximum keeps him from losing points.
    if (luck > 0.0f && luck <= Tuning::CHANCE_OF_BIG_JUMP)
        return std::max(0, Between(gapToLeader - 15, gapToLeader + 3));
    // A small step still brings something, in multiples of three: a step of 0 in a league of value
    // 1 draws from 0 to 1 and gives 0 or 3.
    if (step < Tuning::REQUIRED_MINIMUM)
        return Tuning::MINIMUM_SCORE_ADDITION * Nearest(Between(0.0f, step + static_cast<float>(league)));
    return Nearest(step) + league * Between(1, league);
}

/// Of one who would come close to him.
int SlowGain(float step, float slowZone)
{
    // A step of 30 with a zone of 6 leaves 30 - 21 = 9, and he gains a part of that. A step of 20
    // leaves -1, and he gets a small multiple of three instead.
    const float rest = static_cast<float>(Engine::Truncate(step)) - (slowZone + Tuning::SLOW_ZONE_PUSH_BACK_ADDITION);
    if (rest > Tuning::SLOW_ZONE_MAXIMUM_ADDITION)
        return Engine::Truncate(Between(0.0f, rest));
    return Tuning::MINIMUM_SCORE_ADDITION * Between(0, 3);
}

/// When the player is among the best, one of those below him catches up.
void PressPlayer(PlayerLeaderboard& board)
{
    const int league = static_cast<int>(board.League);
    const int best = league + static_cast<int>(Tuning::AGRESSIVE_PLAY_PLAYER_POSITION_WHEN_BOT_IS_AGRESSIVE);
    const int own = Orlamet::IndexOf(board.Players, [&](const LeaderboardRow& row) { return row == board.Player; });
    if (own < 0 || own >= best)
        return;
    // The index is a place in the table, so the rows must be sorted by now. The draw starts at 1,
    // which keeps the player from being picked himself.
    const int index = own + Engine::Truncate(Between(1.0f, static_cast<float>(best - own)));
    PlayerLeaderboardScore& chaser = *board.Players.at(static_cast<std::size_t>(index));
    const int lead = chaser.Score - board.Player->Score;
    // If the chaser has 95 and the player 100 in a league of value 1, he gains between 3 and 9 and
    // ends between 98 and 104.
    if (static_cast<float>(lead) < Tuning::AGRESSIVE_PLAY_DIFF_PLAYER_AND_BOT_BOTTOM)
        chaser.Score += Between(std::abs(lead) - Tuning::AGRESSIVE_PLAY_SCORE_ADDITION_MINIMUM,
                                league + std::abs(lead) + Tuning::AGRESSIVE_PLAY_SCORE_ADDITION_MAXIMUM);
}

/// The later tries are gentler.
int ScoreDiffOfRetry(int scoreDiff, int repeat)
{
    if (repeat < 4)
        return scoreDiff;
    // The cuts add up, since each retry passes on the reduced value: 100 becomes 70, then 49, then
    // 29.
    return Nearest(static_cast<float>(scoreDiff) * (repeat < 6 ? 0.7f : 0.6f));
}

}

PlayerLeaderboard LeaderboardBotScoreCalculations::RefreshLeaderbord(const PlayerLeaderboard& board, int scoreDiff,
                                                                     int repeat)
{
    constexpr int LastRetry = 6;
    constexpr int DeepFall = 12;
    // Retries start from `board` again, so the clone must have rows of its own; otherwise the
    // gains of rejected passes would pile up.
    PlayerLeaderboard next = board.Clone();
    Orlamet::LogOf<LeaderboardBotScoreCalculations>().Debug("Refreshing board rendering ... difference = ", scoreDiff);
    const PlayerLeaderboardScore& player = *next.Player;
    next.LastRefreshPlayerScore = player.Score;

    const LeaderboardRow first = next.Players.at(0);
    // When the player leads, his lead is measured against the second row.
    const LeaderboardRow rival = first == next.Player ? next.Players.at(1) : first;
    const float slowZone = Tuning::SLOW_ZONE_BASED_ON_RANK.GetPerformance(player.Rank());
    const float multiplier = GetPlayerRankMultiplier(player, static_cast<int>(next.Players.size()));
    // Taken before any score moves. A player at 130 with the rival at 100 gives 30 / 6 = 5; a
    // player who is behind gives 0.
    const float stackDay = std::max(0.0f, static_cast<float>(player.Score - rival->Score) / Tuning::JUMPER);
    UpdateScore(next, scoreDiff, stackDay, multiplier, slowZone, *first);
    SortByScore(next.Players);
    PressPlayer(next);

    const float effectivity = Tuning::COEFFICIENT_OF_BOT_EFFECTIVITY_BASED_ON_SCORE.GetPerformance(scoreDiff);
    // These rows get the base gain alone, without the bonus for the player's lead or the factors
    // for rank.
    for (const LeaderboardRows* waiting : {&next.NextLeaguePlayers, &next.PreviousLeaguePlayers})
        for (const LeaderboardRow& row : *waiting)
            row->Score += Engine::Truncate(GetNewBaseScore(*row, effectivity, scoreDiff));
    next.SortLeaderboardByScore();

    // A drop from place 5 to 17 is enough for a retry. The pass with `repeat` at 7 is kept
    // whatever it brings, which ends the recursion.
    if (repeat <= LastRetry && player.Rank() - player.PreviousRank() >= DeepFall)
        return RefreshLeaderbord(board, ScoreDiffOfRetry(scoreDiff, repeat), repeat + 1);
    return next;
}

void LeaderboardBotScoreCalculations::UpdateScore(PlayerLeaderboard& board, int scoreDiff, float stackDay,
                                                  float playerRankMultiplier, float slowZoneSize,
                                                  const PlayerLeaderboardScore& firstPlayer)
{
    const float slowZone = static_cast<float>(scoreDiff) * slowZoneSize - static_cast<float>(board.League);
    // A change of 30 with a zone size of 0.26 in a league of value 1 gives 7.8 - 1 = 6.8. A change
    // of 2 gives a negative zone, so the margin becomes 0.26 * 15, rounded to 4.
    const float margin =
        slowZone > 0.0f ? slowZone : Engine::RoundEven(slowZoneSize * Tuning::SLOW_ZONE_PUSH_BACK_ADDITION);
    for (const LeaderboardRow& row : board.Players)
    {
        if (row == board.Player)
            continue;
        const float step = GetNewScore(*row, scoreDiff, stackDay, playerRankMultiplier);
        // `RefreshLeaderbord` passes the first row of this same table as `firstPlayer`. If that is
        // a rival, he moves first, and the others are measured against his new score.
        if (static_cast<float>(row->Score) + step < static_cast<float>(firstPlayer.Score) - margin)
            row->Score += FreeGain(board, *row, step, firstPlayer.Score - row->Score);
        else
            row->Score += SlowGain(step, slowZone);
    }
}

float LeaderboardBotScoreCalculations::GetNewScore(const PlayerLeaderboardScore& row, int scoreDiff, float stackDay,
                                                   float playerRankMultiplier)
{
    const float effectivity = Tuning::COEFFICIENT_OF_BOT_EFFECTIVITY_BASED_ON_SCORE.GetPerformance(scoreDiff);
    const float base = GetNewBaseScore(row, effectivity, scoreDiff);
    // The performance is drawn anew for each row, and a draw of `STOP` cancels the bonus for the
    // lead as well.
    return (base + stackDay) * Tuning::BOT_PERFORMANCES.GetPerformance(row.Rank()) * playerRankMultiplier;
}

float LeaderboardBotScoreCalculations::GetNewBaseScore(const PlayerLeaderboardScore& row,
                                                       float playerEfectivityCoefficient, int scoreDiff)
{
    const float share = playerEfectivityCoefficient;
    const auto diff = static_cast<float>(scoreDiff);
    const auto score = static_cast<float>(row.Score);
    // With a change of 30 and a share of 0.26, this draws between 7.8 and 22.2. A score of 200
    // grows by 4, so the result lies between about 6.8 and 17.5.
    const float followed = Between(diff * share, diff - diff * share);
    const float grown = Tuning::COEFFICIENT_OF_MULTIPLICATION_BASED_ON_SCORE.GetPerformance(row.Score) * score - score;
    return (1.0f - share) * followed + grown * share;
}

// Given the player's own row, it scales all rivals alike. In a table of 50, ranks 1 to 12 give
// 1.2, 13 to 24 give 0.68, 25 to 37 give 0.45 and the rest 0.3; a rank outside the table stops
// their steps.
float LeaderboardBotScoreCalculations::GetPlayerRankMultiplier(const PlayerLeaderboardScore& row, int numberOfPlayers)
{
    if (row.Rank() < 1 || row.Rank() > numberOfPlayers)
        return 0.0f;
    const auto rank = static_cast<float>(row.Rank());
    const auto count = static_cast<float>(numberOfPlayers);
    if (rank < count * Tuning::QUARTER)
        return 1.2f;
    if (rank < count * Tuning::HALF)
        return 0.68f;
    return rank < count * Tuning::THREE_QUARTERS ? 0.45f : 0.3f;
}

}
