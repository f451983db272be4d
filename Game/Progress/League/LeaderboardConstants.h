#pragma once

#include <string_view>
#include <vector>

namespace Vardun
{

/// The values that a range of keys may give.
struct LeaderboardScorePerformance
{
    int RangeFrom = 0;
    int RangeTo = 0;
    std::vector<float> Performances;

    bool IsInRange(int number) const { return RangeFrom <= number && number <= RangeTo; }
    /// One of them, by chance.
    float GetPerformance() const;
};

/// A table of the league's tuning. A key on the border of two rows takes the earlier one; one outside all gives 1.
struct LeaderboardPerformance
{
    std::vector<LeaderboardScorePerformance> Rows;

    float GetPerformance(int key) const;
    float GetPerformance(float key) const;
};

/// The numbers by which the league's rivals behave.
struct LeaderboardConstants
{
    static constexpr std::string_view LEADERBOARD_STORAKE_KEY = "LeaderboardStore";
    static constexpr std::string_view LEADERBOARD_TIMMER_KEY = "LeaderboardTimer";
    static constexpr std::string_view LEADERBOARD_LEAGUE_TIMMER_KEY = "LeaderboardLeagueTimer";
    static constexpr std::string_view LEADERBOARD_LONG_INACTIVYTY_TIMMER_KEY = "LeaderboardLongTimer";
    // In seconds.
    static constexpr float LEADERBOARD_LONG_INACTIVYTY_TIMMER_VALUE = 432000.0f;
    static constexpr float LEADERBOARD_LEAGUE_TIMMER_VALUE = 86400.0f;
    static constexpr float LEADERBOARD_REFRESH_TIMMER_VALUE = 14400.0f;
    static constexpr int DAILY_BONUS_NOTIFICATION_ID = 1557;
    static constexpr int WINS_NEEDED_TO_DISPLAY_LEADERBOARD = 8;
    static constexpr int SCORE_NEEDED_TO_DISPLAY_LEADERBOARD = 30;

    static constexpr int LEADERBOARD_NUMBER_OF_PLAYERS = 50;
    /// So many at the top go up a league, and as many at the bottom go down.
    static constexpr int LEAGUE_ADVANCING_RANK = 3;

    // How well a rival plays.
    static constexpr float STOP = 0.0f;
    static constexpr float NORMAL = 1.0f;
    static constexpr float DOUBLE = 2.0f;
    static constexpr float TRIPPLE = 3.0f;
    static constexpr float QUAD = 4.0f;
    static constexpr float HALF_ADD = 1.5f;
    static constexpr float HALF_DOWN = 0.5f;
    static constexpr float QUARTER = 0.25f;
    static constexpr float HALF = 0.5f;
    static constexpr float THREE_QUARTERS = 0.75f;

    static constexpr int PLAYER_MINIMUM_POSITION = 40;
    static constexpr int START = 60;
    static constexpr float DOWN = 0.035f;
    static constexpr float DOUBLE_DOWN = 0.0008f;
    static constexpr float REQUIRED_MINIMUM = 3.0f;
    static constexpr float COEFFICIENT_OF_BOT_EFECTIVITY = 0.36f;
    static constexpr float MULTIPLICATION_COEFFICIENT = 1.02f;
    /// The rivals make up for one part in so many of the player's lead.
    static constexpr float JUMPER = 6.0f;
    static constexpr float AGRESSIVE_PLAY_DIFF_PLAYER_AND_BOT_BOTTOM = 3.0f;
    static constexpr float AGRESSIVE_PLAY_PLAYER_POSITION_WHEN_BOT_IS_AGRESSIVE = 4.0f;
    static constexpr int AGRESSIVE_PLAY_SCORE_ADDITION_MINIMUM = 2;
    static constexpr int AGRESSIVE_PLAY_SCORE_ADDITION_MAXIMUM = 3;
    static constexpr float SLOW_ZONE_BOT_PERCENTAGE = 0.35f;
    static constexpr int SLOW_ZONE_PUSH_BACK_ADDITION = 15;
    static constexpr int SLOW_ZONE_MAXIMUM_ADDITION = 2;
    static constexpr int CHANCE_OF_BIG_JUMP = 1;
    static constexpr int MINIMUM_SCORE_ADDITION = 3;

    /// By a row's score.
    static const LeaderboardPerformance COEFFICIENT_OF_MULTIPLICATION_BASED_ON_SCORE;
    /// By the change of the player's score.
    static const LeaderboardPerformance COEFFICIENT_OF_BOT_EFFECTIVITY_BASED_ON_SCORE;
    /// By the player's place.
    static const LeaderboardPerformance SLOW_ZONE_BASED_ON_RANK;
    /// By a rival's place.
    static const LeaderboardPerformance BOT_PERFORMANCES;
    /// By the player's score.
    static const LeaderboardPerformance NEW_LEADERBOARD_TOP_SCORE_PERCENTAGE;
    static const LeaderboardPerformance MULTIPLAYER_DELAY_BASED_ON_PING_TIMEOUT;
    static const LeaderboardPerformance MULTIPLAYER_DELAY_BASED_ON_BOARDD_DIMENSON;
};

}
