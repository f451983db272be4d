#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Packages/Screens/ScreenView.h"

namespace Engine
{
class Label;
}

namespace Vardun
{

class ArenaLeadearboardRewardsConfig;
class IOwedRewardsService;
class LeaderboarRewardsPanel;

struct LeaderboardLeagueEndedScreenData
{
    int PlayerLeaderboardRank = 0; // his last place
    int LeaderboardRank = 0;       // the league's arena
};

/// The player's place in a league that has ended. What it brings is his as soon as the popup is set up; closing only
/// lets the coins fly.
class LeaderboardLeagueEndedPopup final
    : public Orlamet::ScreenView<LeaderboardLeagueEndedPopup, LeaderboardLeagueEndedScreenData>,
      public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}

    void Claim() { CloseScreen(); }

private:
    Engine::Task<> OnSetupBeforeShow(LeaderboardLeagueEndedScreenData data) override;
    /// From now on the counters below can be seen.
    Engine::Task<> OnFadeOut() override;

    const ArenaLeadearboardRewardsConfig* LeaderboardRewards = nullptr;
    Engine::Ref<LeaderboarRewardsPanel> RewardsPanel;
    Engine::Ref<Engine::Label> RankText;

    IOwedRewardsService* m_Owed = nullptr;

    BOOST_DESCRIBE_CLASS(LeaderboardLeagueEndedPopup, (View), (Claim), (), (LeaderboardRewards, RewardsPanel, RankText))
};

}
