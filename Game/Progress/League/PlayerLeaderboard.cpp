#include "Game/Progress/League/PlayerLeaderboard.h"

#include <algorithm>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Progress/League/LeaderboardConstants.h"
#include "Game/Progress/League/LeaderboardHelper.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(PlayerLeaderboard);
ENGINE_TYPE(SavedLeagues);

namespace
{

constexpr int Exchanged = LeaderboardConstants::LEAGUE_ADVANCING_RANK;

int CountOf(const LeaderboardRows& rows)
{
    return static_cast<int>(rows.size());
}

LeaderboardHelper::Names NamesOf(const LeaderboardRows& rows)
{
    LeaderboardHelper::Names names;
    for (const LeaderboardRow& row : rows)
        names.push_back(row->Username);
    return names;
}

void AppendRows(LeaderboardRows& to, const LeaderboardRows& rows)
{
    to.insert(to.end(), rows.begin(), rows.end());
}

/// Throws std::out_of_range when there is no such row.
void MoveRow(LeaderboardRows& from, int index, LeaderboardRows& to)
{
    to.push_back(from.at(static_cast<std::size_t>(index)));
    from.erase(from.begin() + index);
}

LeaderboardLeague LeagueAfter(LeaderboardLeague league, LeaderboardMove move)
{
    const int step = move == LeaderboardMove::Up ? 1 : move == LeaderboardMove::Down ? -1 : 0;
    return static_cast<LeaderboardLeague>(static_cast<int>(league) + step);
}

float TopScoreShare(int score)
{
    return LeaderboardConstants::NEW_LEADERBOARD_TOP_SCORE_PERCENTAGE.GetPerformance(score) * static_cast<float>(score);
}

}

void SortByScore(LeaderboardRows& rows)
{
    std::ranges::stable_sort(rows, std::ranges::greater(), &PlayerLeaderboardScore::Score);
}

PlayerLeaderboard::PlayerLeaderboard(LeaderboardRow player, int numberOfPlayers)
    : Player(std::move(player)), League(GetLeague(Player->Score)), NumberOfPlayers(numberOfPlayers)
{
    Seat(CreateRivals(NumberOfPlayers - 1, TopScoreShare(Player->Score)));
}

PlayerLeaderboard::PlayerLeaderboard(LeaderboardRow player, int numberOfPlayers, const glm::vec2& scoreRange)
    : Player(std::move(player)), League(GetLeague(Player->Score)), NumberOfPlayers(numberOfPlayers)
{
    Seat(LeaderboardHelper::CreateRandomPlayers(NumberOfPlayers - 1, Engine::Truncate(scoreRange.x),
                                                Engine::Truncate(scoreRange.y)));
}

LeaderboardLeague PlayerLeaderboard::GetLeague(int score)
{
    if (score >= 4500)
        return LeaderboardLeague::Platinum;
    if (score > 1500)
        return LeaderboardLeague::Gold;
    if (score > 1000)
        return LeaderboardLeague::Silver;
    return score > 500 ? LeaderboardLeague::Bronze : LeaderboardLeague::Starting;
}

LeaderboardRows PlayerLeaderboard::CreateRivals(int count, float above, const LeaderboardRows& excluded) const
{
    const int score = Player->Score;
    return LeaderboardHelper::CreateRandomPlayers(count, score - score / (2 * LeagueNumber()),
                                                  score + Engine::Truncate(Engine::RoundEven(above)),
                                                  NamesOf(excluded));
}

void PlayerLeaderboard::Seat(LeaderboardRows rivals)
{
    Players = std::move(rivals);
    Players.push_back(Player);
    SortLeaderboardByScore();
}

PlayerLeaderboard PlayerLeaderboard::Clone() const
{
    PlayerLeaderboard clone = *this;
    clone.Player = Player->Clone();
    for (LeaderboardRows* list : {&clone.Players, &clone.NextLeaguePlayers, &clone.PreviousLeaguePlayers})
        for (LeaderboardRow& row : *list)
            row = row->Clone();
    clone.JoinPlayerRow();
    return clone;
}

bool PlayerLeaderboard::JoinPlayerRow()
{
    const auto own = std::ranges::find(Players, Player->Id, &PlayerLeaderboardScore::Id);
    if (own == Players.end())
        return false;
    *own = Player;
    return true;
}

void PlayerLeaderboard::SortLeaderboardByScore()
{
    for (LeaderboardRows* list : {&Players, &NextLeaguePlayers, &PreviousLeaguePlayers})
        SortByScore(*list);
    int rank = 0;
    for (const LeaderboardRow& row : Players)
        row->SetRank(++rank);
}

LeaderboardRow& PlayerLeaderboard::RowAt(int index)
{
    if (index < 0 || index >= CountOf(Players))
        throw std::out_of_range(
            Engine::Format("Value{0} Value 2 {1} The league has no such place", index, Player->Rank()));
    return Players[static_cast<std::size_t>(index)];
}

bool PlayerLeaderboard::AdvancePlayer()
{
    const int before = Player->Rank();
    if (before < 2)
        return false;
    int rank = before;
    for (; rank >= 2 && RowAt(rank - 2)->Score < Player->Score; rank--)
    {
        std::swap(RowAt(rank - 2), RowAt(rank - 1));
        RowAt(rank - 1)->SetRank(RowAt(rank - 1)->Rank() + 1);
    }
    Player->SetRank(rank);
    return rank != before;
}

bool PlayerLeaderboard::DemotePlayer()
{
    constexpr int Last = LeaderboardConstants::LEADERBOARD_NUMBER_OF_PLAYERS;
    const int before = Player->Rank();
    if (before >= Last)
        return false;
    int rank = before;
    for (; rank < Last && RowAt(rank)->Score > Player->Score; rank++)
    {
        std::swap(RowAt(rank), RowAt(rank - 1));
        RowAt(rank - 1)->SetRank(RowAt(rank - 1)->Rank() - 1);
    }
    Player->SetRank(rank);
    return rank != before;
}

float PlayerLeaderboard::GetScoreTopInterval() const
{
    const bool isClose = League == LeaderboardLeague::Silver || League == LeaderboardLeague::Gold;
    return TopScoreShare(Player->Score) / (isClose ? 2.0f : 1.0f);
}

LeaderboardMove PlayerLeaderboard::Outcome() const
{
    if (Player->Rank() <= Exchanged && League != LeaderboardLeague::Diamond)
        return LeaderboardMove::Up;
    if (Player->Rank() > NumberOfPlayers - Exchanged && League != LeaderboardLeague::Starting)
        return LeaderboardMove::Down;
    return LeaderboardMove::Stay;
}

LeaderboardMove PlayerLeaderboard::AdvanceLeague()
{
    const LeaderboardMove move = Outcome();
    const LeaderboardLeague league = LeagueAfter(League, move);
    try
    {
        ExchangePlayers(move, league);
    }
    catch (const std::out_of_range&) // too few rows
    {
        League = league;
        Seat(CreateRivals(NumberOfPlayers - 1, GetScoreTopInterval()));
    }
    return move;
}

void PlayerLeaderboard::ExchangePlayers(LeaderboardMove move, LeaderboardLeague league)
{
    const int promoted = League == LeaderboardLeague::Diamond ? 0 : Exchanged;
    const int demoted = League == LeaderboardLeague::Starting ? 0 : Exchanged;
    for (int i = 0; i < promoted; i++)
        MoveRow(Players, 0, NextLeaguePlayers);
    for (int left = demoted; left > 0; left--)
        MoveRow(Players, CountOf(Players) - left, PreviousLeaguePlayers);

    if (move == LeaderboardMove::Up)
        ChangeLeague(league, PreviousLeaguePlayers, NextLeaguePlayers);
    else if (move == LeaderboardMove::Down)
        ChangeLeague(league, NextLeaguePlayers, PreviousLeaguePlayers);
    else
        FillFreePlaces(promoted, demoted);

    if (!Orlamet::Contains(Players, Player))
        RowAt(CountOf(Players) - 1) = Player;
    SortLeaderboardByScore();
}

void PlayerLeaderboard::ChangeLeague(LeaderboardLeague league, LeaderboardRows& left, LeaderboardRows& joined)
{
    League = league;
    AppendRows(left, Players);
    Players = CreateRivals(NumberOfPlayers - CountOf(joined), GetScoreTopInterval(), joined);
    AppendRows(Players, std::exchange(joined, {}));
    if (CountOf(Players) > NumberOfPlayers)
        RemoveRandomExcesiveBots();
}

/// By those who have waited in the neighbouring leagues for longer than this moment, else by newcomers.
void PlayerLeaderboard::FillFreePlaces(int promoted, int demoted)
{
    if (promoted > 0 && CountOf(PreviousLeaguePlayers) - demoted >= Exchanged)
        for (int i = 0; i < Exchanged; i++)
            MoveRow(PreviousLeaguePlayers, 0, Players);
    else if (promoted > 0)
        AddNewcomers();

    if (demoted > 0 && CountOf(NextLeaguePlayers) - promoted >= Exchanged)
    {
        SortByScore(NextLeaguePlayers);
        for (int i = 0; i < Exchanged; i++)
            MoveRow(NextLeaguePlayers, CountOf(NextLeaguePlayers) - promoted - 1, Players);
    }
    else if (demoted > 0)
        AddNewcomers();

    for (LeaderboardRows* waiting : {&PreviousLeaguePlayers, &NextLeaguePlayers})
        if (CountOf(*waiting) > 3 * NumberOfPlayers)
            RemoveRandomExcesiveBots(*waiting);
}

void PlayerLeaderboard::AddNewcomers()
{
    const int score = RowAt(CountOf(Players) - 1)->Score;
    AppendRows(Players, LeaderboardHelper::CreateRandomPlayers(Exchanged, score - score / 2, score + score / 2,
                                                               NamesOf(Players)));
}

void PlayerLeaderboard::RemoveRandomExcesiveBots()
{
    SortByScore(Players);
    if (NumberOfPlayers < 1 || CountOf(Players) <= NumberOfPlayers)
        return;
    Players.erase(Players.begin() + NumberOfPlayers - 1, Players.end() - 1);
    if (!Orlamet::Contains(Players, Player))
        Players.back() = Player;
}

void PlayerLeaderboard::RemoveRandomExcesiveBots(LeaderboardRows& list) const
{
    LeaderboardRows chosen;
    while (CountOf(list) - CountOf(chosen) > std::max(NumberOfPlayers, 1))
        chosen.push_back(RemoveBot(list, chosen));
    std::erase_if(list, [&](const LeaderboardRow& row) { return Orlamet::Contains(chosen, row); });
}

LeaderboardRow PlayerLeaderboard::RemoveBot(const LeaderboardRows& list, const LeaderboardRows& chosen) const
{
    for (;;)
        if (LeaderboardRow row = Orlamet::SelectRandom(list); *row != *Player && !Orlamet::Contains(chosen, row))
            return row;
}

}
