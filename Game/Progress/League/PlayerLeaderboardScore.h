#pragma once

#include <memory>
#include <string>
#include <vector>

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>

namespace Vardun
{

enum class LeaderboardMove
{
    NotSpecified,
    Up,
    Down,
    Stay
};

enum class LeaderboardLeague
{
    NotSpecified,
    Starting,
    Bronze,
    Silver,
    Gold,
    Platinum,
    Diamond,
    Final
};
BOOST_DESCRIBE_ENUM(LeaderboardLeague, NotSpecified, Starting, Bronze, Silver, Gold, Platinum, Diamond, Final)

/// A row of the league: the player, or a rival whom the game has made up.
struct PlayerLeaderboardScore
{
    std::string Id;
    std::string Username;
    int m_Rank = 0; // 1 is the first place; 0 before the table was sorted
    int Score = 0;
    int m_previousRank = 0;

    int Rank() const { return m_Rank; }
    /// Remembers the place before; a new row pretends to have had one.
    void SetRank(int rank);
    int PreviousRank() const { return m_previousRank; }
    LeaderboardMove Move() const;
    std::shared_ptr<PlayerLeaderboardScore> Clone() const { return std::make_shared<PlayerLeaderboardScore>(*this); }

    bool operator==(const PlayerLeaderboardScore& other) const { return Id == other.Id && Username == other.Username; }
};

BOOST_DESCRIBE_STRUCT(PlayerLeaderboardScore, (), (Id, Username, m_Rank, Score, m_previousRank))

using LeaderboardRow = std::shared_ptr<PlayerLeaderboardScore>;
using LeaderboardRows = std::vector<LeaderboardRow>;

}
