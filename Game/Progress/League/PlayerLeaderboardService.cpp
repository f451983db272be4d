#include "Game/Progress/League/PlayerLeaderboardService.h"

#include "Game/Core/ChannelId.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Progress/Arena/ArenaMessages.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/League/LeaderboardBotScoreCalculations.h"
#include "Game/Progress/League/LeaderboardHelper.h"
#include "Game/Progress/League/PlayerLeaderboardSettings.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Timers/ITimersManager.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

using Orlamet::Messages;

namespace
{

constexpr std::string_view OwnRowId = "player.Username";

}

void PlayerLeaderboardService::Initialize(IVardunGameContext& context)
{
    m_Context = &context;
    Orlamet::Require(context.ServiceLocator(), m_Player, m_BattleProgress, m_Timers, m_Time);
    m_Player->OnScoreChange.Add(this, &PlayerLeaderboardService::OnScoreChange);
    m_Player->OnUsernameChanged.Add(this, &PlayerLeaderboardService::OnUsernameChanged);
    Messages::Subscribe(ChannelId::ARENA_MOVED, this, &PlayerLeaderboardService::OpenFirstLeague);
    Messages::Subscribe(ChannelId::ARENA_UNLOCKED, this, &PlayerLeaderboardService::OpenFirstLeague);
}

void PlayerLeaderboardService::DeInitialize()
{
    Messages::Unsubscribe(ChannelId::ARENA_MOVED, this, &PlayerLeaderboardService::OpenFirstLeague);
    Messages::Unsubscribe(ChannelId::ARENA_UNLOCKED, this, &PlayerLeaderboardService::OpenFirstLeague);
}

void PlayerLeaderboardService::OnStart()
{
    if (Leaderboard || !m_Context->GameState().TrophyEnabled())
        return;
    RegisterToManagerOf(*m_Context);
    Load();
    TakeTimer(Leaderboard->CurrentRank);
    if (Leaderboard->Started == Engine::DateTime()) // a new one, or one of an older game
        Leaderboard->Started = myTimer->Started();
    myTimer->Start();
}

void PlayerLeaderboardService::OpenFirstLeague()
{
    if (Leaderboard || !m_Context->GameState().TrophyEnabled())
        return;
    TakeTimer(1);
    RegenerateLeaderBoard();
    RegisterToManagerOf(*m_Context);
    Save();
}

void PlayerLeaderboardService::TakeTimer(int rank)
{
    myTimer = m_Timers->GetOrCreateTimer("Leaderboard_time", PeriodOf(rank));
    myTimer->OnRemainingTimeUpdate.Add(this, &PlayerLeaderboardService::FollowClock);
    myTimer->OnTimerExpired.Add(this, &PlayerLeaderboardService::EndPeriod);
}

Engine::TimeSpan PlayerLeaderboardService::PeriodOf(int rank) const
{
    const auto& periods = m_Settings.LeagueRankTimers;
    return periods.at(std::min(static_cast<std::size_t>(std::max(rank, 1) - 1), periods.size() - 1));
}

bool PlayerLeaderboardService::IsOn(const PlayerLeaderboard& league, Engine::DateTime now) const
{
    return league.Started <= now && now - league.Started < PeriodOf(league.CurrentRank);
}

/// The timer begins anew when the clock is set back, and so ends too early once it is right again.
void PlayerLeaderboardService::FollowClock()
{
    if (!Leaderboard)
        return;
    const Engine::DateTime now = m_Time->Now();
    if (!IsOn(*Leaderboard, now))
    {
        const bool isOwed = Leaderboard->Started <= now && !Leaderboard->IsPaid;
        const auto right = std::ranges::min_element(m_Resting, {}, [&](const PlayerLeaderboard& league) {
            return std::pair(!IsOn(league, now), league.Started.Value()); // a clock that was ahead began the later one
        });
        if (isOwed || right == m_Resting.end() || !IsOn(*right, now))
            return; // it ends with the timer
        std::swap(*Leaderboard, *right);
        Leaderboard->Player->Username = m_Player->Username();
        MovePlayer();
        Save();
    }
    const Engine::TimeSpan left = Leaderboard->Started + PeriodOf(Leaderboard->CurrentRank) - now;
    if (std::abs((myTimer->Expire() - now - left).TotalMinutes()) > 1.0)
        myTimer->Restart(left);
}

std::optional<SavedLeagues> PlayerLeaderboardService::OnSave()
{
    if (!Leaderboard)
        return {};
    return SavedLeagues{*Leaderboard, m_Resting};
}

void PlayerLeaderboardService::OnLoadSuccessful(SavedLeagues saved)
{
    const auto take = [this](PlayerLeaderboard& table) { return IsSound(table) && table.JoinPlayerRow(); };
    m_Resting = std::move(saved.Resting);
    std::erase_if(m_Resting, std::not_fn(take));
    if (take(saved))
    {
        Leaderboard = std::move(saved);
        return;
    }
    Orlamet::LogOf<PlayerLeaderboardService>().Warn("The saved league makes no sense; a new one begins");
    RegenerateLeaderBoard();
}

bool PlayerLeaderboardService::IsSound(const PlayerLeaderboard& table) const
{
    constexpr int HighestScore = 100'000'000; // leaves room for all that is added to it
    const auto isSound = [&](const LeaderboardRow& row) {
        return row && row->Score >= 0 && row->Score <= HighestScore && row->Rank() >= 0;
    };
    for (const LeaderboardRows* rows : {&table.Players, &table.NextLeaguePlayers, &table.PreviousLeaguePlayers})
        if (!std::ranges::all_of(*rows, isSound))
            return false;
    return isSound(table.Player) && table.Player->Id == OwnRowId && table.Player->Rank() >= 1 &&
           table.Player->Rank() <= table.NumberOfPlayers && table.NumberOfPlayers == std::ssize(table.Players) &&
           table.NumberOfPlayers <= m_Settings.PlayerCount && table.CurrentRank >= 0 &&
           table.League >= LeaderboardLeague::Starting && table.League <= LeaderboardLeague::Diamond;
}

void PlayerLeaderboardService::RegenerateLeaderBoard()
{
    const int rank = m_BattleProgress->ArenaRank();
    const RankProgressDefinition& arena = m_Settings.ArenaProgres->GetRange(std::max(rank, 0));
    const auto own = std::make_shared<PlayerLeaderboardScore>(PlayerLeaderboardScore{
        .Id = std::string(OwnRowId), .Username = m_Player->Username(), .Score = m_Player->Score()});
    glm::vec2 rivals(arena.TrophiesFrom, arena.TrophiesTo);
    if (own->Score >= arena.TrophiesTo) // beyond the last arena, as far apart as in it
        rivals += static_cast<float>(own->Score) - (rivals.x + rivals.y) / 2.0f;
    Leaderboard.emplace(own, m_Settings.PlayerCount, rivals);
    Leaderboard->CurrentRank = rank;
    if (!myTimer)
        return;
    Leaderboard->Started = m_Time->Now();
    myTimer->Restart(PeriodOf(rank));
}

std::string PlayerLeaderboardService::GetRandomOpponentName() const
{
    LeaderboardRows rivals = Leaderboard ? Leaderboard->Players : LeaderboardRows();
    std::erase_if(rivals, [](const LeaderboardRow& row) { return row->Id == OwnRowId; });
    return rivals.empty() ? LeaderboardHelper::GetUsername() : Orlamet::SelectRandom(rivals)->Username;
}

void PlayerLeaderboardService::OnScoreChange(const IntChangeArgs& change)
{
    if (!Leaderboard)
        return;
    ScoreChange += change.To - change.From;
    if (ScoreChange < m_Settings.RefreshTreshold)
        return MovePlayer();
    ScoreChange = 0;
    try
    {
        RefreshLeaderboard();
    }
    catch (const std::out_of_range&) // a table of a few rows
    {
        RegenerateLeaderBoard();
    }
    Save();
}

void PlayerLeaderboardService::MovePlayer()
{
    PlayerLeaderboardScore& own = *Leaderboard->Player;
    own.Score = m_Player->Score();
    Leaderboard->SortLeaderboardByScore();
    if (own.PreviousRank() != own.Rank())
        Messages::Publish(ChannelId::Leaderboard::POSITION_CHANGED, own.PreviousRank() - own.Rank());
}

void PlayerLeaderboardService::RefreshLeaderboard()
{
    if (std::ssize(Leaderboard->Players) < m_Settings.PlayerCount)
        RegenerateLeaderBoard();
    const int before = std::exchange(Leaderboard->Player->Score, m_Player->Score());
    Leaderboard = LeaderboardBotScoreCalculations::RefreshLeaderbord(*Leaderboard, m_Player->Score() - before);
}

void PlayerLeaderboardService::OnUsernameChanged()
{
    if (!Leaderboard)
        return;
    Leaderboard->Player->Username = m_Player->Username();
    Save();
}

void PlayerLeaderboardService::EndPeriod()
{
    const LeaderboardFinishedArgs ended{.PlayerRank = Leaderboard->Player->Rank(),
                                        .LeaderboardRank = Leaderboard->CurrentRank};
    const bool wasPaid = std::exchange(Leaderboard->IsPaid, true);
    Orlamet::KeepLastTwo(m_Resting, *std::move(Leaderboard), [](const PlayerLeaderboard&) { return true; });
    RegenerateLeaderBoard();
    Save();
    if (!wasPaid)
        Messages::Publish(ChannelId::Leaderboard::LEADERBOARD_FINISHED, ended);
}

}
