#pragma once

#include "Game/Progress/League/PlayerLeaderboard.h"

namespace Vardun
{

/// The rivals play no games: they gain trophies when the player does, the more the better he stands.
class LeaderboardBotScoreCalculations
{
public:
    /// A new table, after the player's score has changed by so much. A pass that would throw him far down is tried
    /// again; `repeat` counts those. Throws std::out_of_range for a table of a few rows.
    static PlayerLeaderboard RefreshLeaderbord(const PlayerLeaderboard& board, int scoreDiff, int repeat = 0);

    /// Moves every rival. `stackDay` is what each gains for the player's lead.
    static void UpdateScore(PlayerLeaderboard& board, int scoreDiff, float stackDay, float playerRankMultiplier,
                            float slowZoneSize, const PlayerLeaderboardScore& firstPlayer);
    static float GetNewScore(const PlayerLeaderboardScore& row, int scoreDiff, float stackDay,
                             float playerRankMultiplier);
    static float GetNewBaseScore(const PlayerLeaderboardScore& row, float playerEfectivityCoefficient, int scoreDiff);
    static float GetPlayerRankMultiplier(const PlayerLeaderboardScore& row, int numberOfPlayers);
};

}
