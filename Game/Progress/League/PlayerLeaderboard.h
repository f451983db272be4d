#pragma once

#include <glm/vec2.hpp>

#include "Game/Progress/League/PlayerLeaderboardScore.h"
#include "Packages/Persistence/IPersistentService.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// The league's table: the player among his rivals. A copy shares the rows; `Clone` does not.
class PlayerLeaderboard
{
public:
    static constexpr auto PreferredDestination = Orlamet::PersistentDataDestination::Local;

    PlayerLeaderboard() = default;
    /// With rivals around the player's score, or in a range.
    PlayerLeaderboard(LeaderboardRow player, int numberOfPlayers);
    PlayerLeaderboard(LeaderboardRow player, int numberOfPlayers, const glm::vec2& scoreRange);

    LeaderboardRow Player; // stands in `Players`, too
    LeaderboardRows Players;
    LeaderboardRows NextLeaguePlayers;
    LeaderboardRows PreviousLeaguePlayers;
    LeaderboardLeague League = LeaderboardLeague::NotSpecified;
    int CurrentRank = 0; // the arena that it was made for
    int LastRefreshPlayerScore = 0;
    int NumberOfPlayers = 0;
    Orlamet::SerializableDateTime Started;
    bool IsPaid = false; // a clock that was ahead has ended it before its time

    static LeaderboardLeague GetLeague(int score);

    PlayerLeaderboard Clone() const;
    /// Makes the row with the player's id and `Player` one again, as after loading. False when there is no such row.
    bool JoinPlayerRow();
    /// The best first, equal ones as they were; every row of `Players` gets its place.
    void SortLeaderboardByScore();
    /// Whether the player's row has moved past others.
    bool AdvancePlayer();
    bool DemotePlayer();
    /// Ends a period: the best go up a league, the last go down, and the table follows the player.
    LeaderboardMove AdvanceLeague();
    /// How far above the player new rivals may be.
    float GetScoreTopInterval() const;

    /// Cuts `Players` to its size: the best stay, and the last, unless the player needs that place.
    void RemoveRandomExcesiveBots();
    void RemoveRandomExcesiveBots(LeaderboardRows& list) const;
    /// A row that is neither the player's nor chosen already. There must be one.
    LeaderboardRow RemoveBot(const LeaderboardRows& list, const LeaderboardRows& chosen) const;

private:
    int LeagueNumber() const { return static_cast<int>(League); }
    /// From a little below the player to `above` him.
    LeaderboardRows CreateRivals(int count, float above, const LeaderboardRows& excluded = {}) const;
    void Seat(LeaderboardRows rivals);
    /// Throws std::out_of_range when the table has no such place.
    LeaderboardRow& RowAt(int index);

    LeaderboardMove Outcome() const;
    void ExchangePlayers(LeaderboardMove move, LeaderboardLeague league);
    /// Those who stay behind wait in `left`; those who have waited in `joined` are the new company.
    void ChangeLeague(LeaderboardLeague league, LeaderboardRows& left, LeaderboardRows& joined);
    void FillFreePlaces(int promoted, int demoted);
    void AddNewcomers();

    BOOST_DESCRIBE_CLASS(PlayerLeaderboard, (),
                         (Player, Players, NextLeaguePlayers, PreviousLeaguePlayers, League, CurrentRank,
                          LastRefreshPlayerScore, NumberOfPlayers, Started, IsPaid),
                         (), ())
};

/// The league that runs, as it is saved with the last ones before it.
struct SavedLeagues : PlayerLeaderboard
{
    std::vector<PlayerLeaderboard> Resting;

    BOOST_DESCRIBE_CLASS(SavedLeagues, (PlayerLeaderboard), (Resting), (), ())
};

/// The best first, equal ones as they were.
void SortByScore(LeaderboardRows& rows);

}
