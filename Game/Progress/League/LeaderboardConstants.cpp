/*
 * Holds the tuning tables and the lookup they share: the first row whose range contains the key is
 * found, then one of its values is drawn. Both ends of a range belong to it, so the order of the
 * rows decides who gets a shared border.
 */
#include "Game/Progress/League/LeaderboardConstants.h"

#include <algorithm>
#include <climits>

#include "Engine/Numbers/Rounding.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

float LeaderboardScorePerformance::GetPerformance() const
{
    // A value listed several times is drawn more often, which is how the tables set their odds.
    return Orlamet::SelectRandom(Performances);
}

float LeaderboardPerformance::GetPerformance(int key) const
{
    const auto row = std::ranges::find_if(Rows, [key](const auto& range) { return range.IsInRange(key); });
    return row == Rows.end() ? 1.0f : row->GetPerformance();
}

float LeaderboardPerformance::GetPerformance(float key) const
{
    // Dropping the fraction keeps a key such as 10.7 from falling between rows that end at 10 and
    // start at 11.
    return GetPerformance(Engine::Truncate(key));
}

// A score of 50 still takes 1.1 and so grows by 5; above 600 a row no longer grows by itself.
const LeaderboardPerformance LeaderboardConstants::COEFFICIENT_OF_MULTIPLICATION_BASED_ON_SCORE{
    {{0, 50, {1.1f}}, {50, 100, {1.06f}}, {100, 600, {1.02f}}, {600, INT_MAX, {1.0f}}}};

// The share of a rival's own growth, the rest following the player. A negative change matches no
// row and gives 1, so the base gain is then growth alone.
const LeaderboardPerformance LeaderboardConstants::COEFFICIENT_OF_BOT_EFFECTIVITY_BASED_ON_SCORE{
    {{0, 5, {0.56f}}, {5, 20, {0.36f}}, {20, 100, {0.26f}}, {100, INT_MAX, {0.16f}}}};

const LeaderboardPerformance LeaderboardConstants::SLOW_ZONE_BASED_ON_RANK{
    {{0, 5, {0.26f}}, {5, 15, {0.36f}}, {15, 30, {0.46f}}, {30, 500, {0.66f}}}};

// The first row averages 1.2 and the others 1.0, but further down the draws swing more between
// `STOP` and high values.
const LeaderboardPerformance LeaderboardConstants::BOT_PERFORMANCES{{
    {1, 10, {NORMAL, HALF_ADD, HALF_ADD, HALF_DOWN, HALF_DOWN, NORMAL, DOUBLE, NORMAL, NORMAL, DOUBLE}},
    {11, 20, {NORMAL, DOUBLE, STOP, NORMAL, NORMAL, DOUBLE, STOP, TRIPPLE, STOP, STOP}},
    {21, 30, {TRIPPLE, TRIPPLE, STOP, STOP, STOP, STOP, NORMAL, NORMAL, DOUBLE, STOP}},
    {31, 40, {QUAD, STOP, STOP, STOP, DOUBLE, STOP, TRIPPLE, STOP, STOP, NORMAL}},
    {41, 500, {QUAD, STOP, STOP, STOP, TRIPPLE, STOP, STOP, NORMAL, NORMAL, NORMAL}},
}};

const LeaderboardPerformance LeaderboardConstants::NEW_LEADERBOARD_TOP_SCORE_PERCENTAGE{{
    {0, 50, {2.0f}},
    {51, 100, {1.0f}},
    {100, 500, {0.75f}},
    {500, 1000, {0.55f}},
    {1000, 2000, {0.35f}},
    {2000, 3000, {0.25f}},
    {3000, 6000, {0.15f}},
    {6000, INT_MAX, {0.1f}},
}};

const LeaderboardPerformance LeaderboardConstants::MULTIPLAYER_DELAY_BASED_ON_PING_TIMEOUT{
    {{0, 500, {1.0f}}, {500, 800, {1.5f}}, {800, 1200, {1.8f}}, {1200, 5000, {2.5f}}, {5000, INT_MAX, {3.0f}}}};

// Each row serves a single size from 3 to 11, and larger boards lean towards higher values. Any
// other size gives 1.
const LeaderboardPerformance LeaderboardConstants::MULTIPLAYER_DELAY_BASED_ON_BOARDD_DIMENSON{{
    {3, 3, {1, 1, 1, 1, 1, 1, 2, 2, 3}},
    {4, 4, {1, 1, 1, 1, 1, 2, 2, 2, 3}},
    {5, 5, {1, 1, 1, 1, 2, 2, 2, 3, 3}},
    {6, 6, {1, 1, 1, 2, 2, 2, 3, 3, 3}},
    {7, 7, {1, 1, 2, 2, 2, 3, 3, 3, 3}},
    {8, 8, {1, 2, 2, 2, 2, 3, 3, 3, 4}},
    {9, 9, {2, 2, 2, 2, 3, 3, 3, 3, 4}},
    {10, 10, {2, 2, 2, 3, 3, 3, 3, 4, 4}},
    {11, 11, {2, 2, 2, 3, 3, 3, 4, 4, 4}},
}};

}
