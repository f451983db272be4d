/*
 * Runs the screen that joins the league table with the player's own record. Setup fills the panels
 * once per showing, and ShowLeague fills the league part, both then and when the timer callback
 * notices that another league has begun. The timer is listened to only between OnShow and OnHide,
 * whereas row clicks are heard from Initialize until DeInitialize. The start time in
 * m_LeagueStarted ties these together, as it tells which league is on display.
 */
#include "Game/Progress/League/Screens/TrophyScreen.h"

#include "Engine/Types/Describe.h"
#include "Engine/UI/Label.h"
#include "Game/Core/IGameStatsTrackingService.h"
#include "Game/Home/Settings/SettingsPopup.h"
#include "Game/Player/Account/IPlayerDetails.h"
#include "Game/Player/Roster/IPlayerVardun.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Game/Progress/Arena/Screens/ArenaHeader.h"
#include "Game/Progress/League/ArenaLeadearboardRewardsConfig.h"
#include "Game/Progress/League/Screens/TrophyPanels.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimersManager.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Dates/Countdowns.h"

namespace Vardun
{

ENGINE_TYPE(TrophyScreen);

void TrophyScreen::Initialize(IVardunGameContext& context)
{
    Orlamet::Require(context.ServiceLocator(), m_PlayerLeaderboardService, m_Player, m_playerVardun,
                     m_StatsTrackerService, m_BattleProgressService);
    // The panel gets its services from here, and it must have them before setup calls its Init.
    MostUsedPanel->Initialize(context);
    PlayerLeaderboardRowScript::OnLeaderboardRowClick.Add(this, &TrophyScreen::OnLeaderboardRowScript);
}

void TrophyScreen::DeInitialize()
{
    // The event is static and outlives the screen, so a handler left in it would be called on a
    // screen that is gone.
    PlayerLeaderboardRowScript::OnLeaderboardRowClick.Remove(this, &TrophyScreen::OnLeaderboardRowScript);
}

Engine::Task<> TrophyScreen::OnSetupBeforeShow()
{
    NavigationPanel->Show(true);
    ShowLeague();
    TrophyDetails->SetDetails(*m_Player, m_BattleProgressService->Progress(),
                              m_StatsTrackerService->GameStats().UnitsKilled);
    MostUsedPanel->Init(*m_StatsTrackerService, *m_playerVardun);
    ArenaDetails->SetArena(m_BattleProgressService->MaxArenaReached());
    return {};
}

void TrophyScreen::ShowLeague()
{
    constexpr std::size_t TalkedAbout = 8;
    const PlayerLeaderboard* league = m_PlayerLeaderboardService->LeaderBoard();
    // Without a league the table, the rewards and the names stay as they were.
    if (!league)
        return;
    // Remembering the start keeps the timer callback from filling the league again at each update.
    m_LeagueStarted = league->Started;
    // The translation key is built from the enumerator's name, so renaming an enumerator also
    // changes the key that is looked up.
    m_LeagueName->SetTerm("League/" + std::string(Engine::EnumName(league->League)));
    SetupScrollerRewards(*InfinityScroller, LeaderboardRewards->GetRewards(league->CurrentRank));
    InfinityScroller->Setup(static_cast<int>(league->Players.size()));

    // The best score is simply the first row. The names for most battles and most kills are drawn
    // at random from the first eight rows, or from fewer if the table is shorter. The draws are
    // separate, so one player can hold several titles, and a refill may name others.
    const auto best = league->Players | std::views::take(TalkedAbout);
    const LeaderboardRow mostBattles = Orlamet::SelectRandom(best);
    const LeaderboardRow mostKills = Orlamet::SelectRandom(best);
    BestPlayers->SetPlayers(best.front()->Username, mostBattles->Username, mostKills->Username);
}

void TrophyScreen::OnShow(bool)
{
    InfinityScroller->ForceReload(InfinityScroller->GetCurrentIndex()); // the player may have changed his name
    if (Orlamet::ITimer* timer = m_PlayerLeaderboardService->LeaderBoardTimer())
    {
        timer->OnRemainingTimeUpdate.Add(this, &TrophyScreen::LeaderboarTimerOnOnRemainingTimeUpdate);
        // Called once by hand so that the countdown is right at once and does not wait for the
        // timer's next update.
        LeaderboarTimerOnOnRemainingTimeUpdate(*timer, timer->TimeRemaining());
    }
}

void TrophyScreen::OnHide(bool, bool)
{
    if (Orlamet::ITimer* timer = m_PlayerLeaderboardService->LeaderBoardTimer())
        timer->OnRemainingTimeUpdate.Remove(this, &TrophyScreen::LeaderboarTimerOnOnRemainingTimeUpdate);
}

void TrophyScreen::OnLeaderboardRowScript(PlayerLeaderboardRowScript&, const PlayerLeaderboardScore& row)
{
    // Only the player's own row opens the settings; a click on a rival does nothing here.
    if (row == *m_PlayerLeaderboardService->LeaderBoard()->Player)
        m_ScreenHolder->Show(SettingsPopup::ID);
}

void TrophyScreen::LeaderboarTimerOnOnRemainingTimeUpdate(Orlamet::ITimer&, Engine::TimeSpan remaining)
{
    // A different start time means that a new league has replaced the one on display, so the table
    // is refilled before the countdown is written.
    if (m_PlayerLeaderboardService->LeaderBoard()->Started.Value() != m_LeagueStarted)
        ShowLeague();
    LeagueTimer->SetText(Orlamet::FormatTimeIntervalCountdown(remaining));
}

}
