/*
 * Declares the screen that shows the league beside the player's achievements. The panels do their
 * own drawing, while the screen fetches the services, passes data on and follows the league timer.
 * The leaderboard service, the scroller and the screen holder that its code uses come from the
 * base classes.
 */
#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Home/Navigation/NavigationPanel.h"
#include "Game/Progress/League/Screens/BaseLeadeboardScreen.h"

namespace Vardun
{

class ArenaHeader;
class ArenaLeadearboardRewardsConfig;
class BestPlayersPanel;
class IGameStatsTrackingService;
class IPlayerVardun;
class MostUsedPanel;
class TrophyDetails;

/// The league with its rewards, and what the player has achieved.
class TrophyScreen final : public BaseLeadeboardScreen<TrophyScreen>,
                           public IInitializableContext,
                           public INavigationScreenView
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override;
    // The type is written with its namespace because the member of the same name hides it inside
    // this class; other members below need the same.
    Vardun::NavigationPanel& Navigation() const override { return *NavigationPanel; }

private:
    Engine::Task<> OnSetupBeforeShow() override;
    void OnShow(bool isOnTop) override;
    void OnHide(bool stayOnStack, bool isOnTop) override;

    // Used by the setup and again by the timer callback, so it must stay fit for repeated calls
    // while the screen is open.
    void ShowLeague();
    void OnLeaderboardRowScript(PlayerLeaderboardRowScript& sender, const PlayerLeaderboardScore& row);
    // Added in OnShow and removed in OnHide; the two must keep naming the same method.
    void LeaderboarTimerOnOnRemainingTimeUpdate(Orlamet::ITimer& timer, Engine::TimeSpan remaining);

    Engine::Ref<Vardun::TrophyDetails> TrophyDetails;
    Engine::Ref<ArenaHeader> ArenaDetails;
    Engine::Ref<BestPlayersPanel> BestPlayers;
    Engine::Ref<Engine::Label> LeagueTimer;
    Engine::Ref<Vardun::MostUsedPanel> MostUsedPanel;
    const ArenaLeadearboardRewardsConfig* LeaderboardRewards = nullptr;
    Engine::Ref<Vardun::NavigationPanel> NavigationPanel;
    Engine::Ref<Engine::Label> m_LeagueName;

    // These four are null until Initialize has fetched them, and the setup uses them unchecked.
    IBattleProgressService* m_BattleProgressService = nullptr;
    IPlayerDetails* m_Player = nullptr;
    IPlayerVardun* m_playerVardun = nullptr;
    IGameStatsTrackingService* m_StatsTrackerService = nullptr;
    Engine::DateTime m_LeagueStarted; // of the one that is shown

    BOOST_DESCRIBE_CLASS(TrophyScreen, (BaseLeadeboardScreen<TrophyScreen>), (), (),
                         (TrophyDetails, ArenaDetails, BestPlayers, LeagueTimer, MostUsedPanel, LeaderboardRewards,
                          NavigationPanel, m_LeagueName))
};

}
