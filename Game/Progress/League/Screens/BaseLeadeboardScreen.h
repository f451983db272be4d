#pragma once

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Game/Economy/Rewards/RangeBasedRewards.h"
#include "Game/Progress/League/PlayerLeaderboardService.h"
#include "Game/Progress/League/Screens/LeaderboardRewards.h"
#include "Game/Progress/League/Screens/PlayerLeaderboardRowScript.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Screens/ScreenView.h"
#include "Packages/Scrolling/InfinityScrollView.h"

namespace Vardun
{

/// A screen with the league's list: a row a place, a band below each range of places that is rewarded alike. Whenever
/// the list is set up, it slides to the player.
template <class TScreen>
class BaseLeadeboardScreen : public Orlamet::ScreenView<TScreen>
{
public:
    void Created() override
    {
        InfinityScroller->OnScrollItemInstantiated.Add(this, &BaseLeadeboardScreen::CreatedLedearborRow);
        InfinityScroller->OnInitialised.Add(this, &BaseLeadeboardScreen::ScrollToPlayer);
    }

protected:
    /// The bands are made once, and keep their places.
    void SetupScrollerRewards(Orlamet::InfinityScrollView& scroller, const RangeBasedRewards& rangeRewards)
    {
        std::vector<Orlamet::ScrollerItemSkip>& bands = scroller.ScrollItemDetails().CustomSkipItems;
        const std::vector<RangeRewardDefinition>& ranges = rangeRewards.RangeRewards;
        if (bands.empty())
            for (const RangeRewardDefinition& range : ranges)
                bands.push_back({std::max(Engine::Truncate(range.RangeEnd), 0),
                                 &Engine::MakeCopy(RangeRow->Owner(), &scroller.Details().Content->Owner())});
        for (std::size_t i = 0; i < std::min(bands.size(), ranges.size()); i++)
            bands[i].Object->template Get<RangeRewardRow>()->SetRewards(ranges[i]);
    }

    Engine::Ref<Orlamet::InfinityScrollView> InfinityScroller;
    Engine::Ref<RangeRewardRow> RangeRow; // a template
    IPlayerLeaderBoardService* m_PlayerLeaderboardService = nullptr;

private:
    void CreatedLedearborRow(Orlamet::InfinityScrollView&, Engine::SceneObject& row)
    {
        row.Get<PlayerLeaderboardRowScript>()->SetLeaderboard(*m_PlayerLeaderboardService);
    }

    void ScrollToPlayer()
    {
        const int place = m_PlayerLeaderboardService->LeaderBoard()->Player->Rank();
        const int current = InfinityScroller->GetCurrentIndex() - InfinityScroller->ScrollItemDetails().SkipItems();
        Orlamet::LogOf<TScreen>().Debug("Scrolling to ", place - 1, " current ", current);
        if (place == 1)
            InfinityScroller->SlideFrom(1, 0, 0.3f);
        else
            InfinityScroller->SlideFrom(std::max(0, place - 5), place - 1, 0.6f);
    }

    BOOST_DESCRIBE_CLASS(BaseLeadeboardScreen, (Orlamet::ScreenView<TScreen>), (), (InfinityScroller, RangeRow), ())
};

}
