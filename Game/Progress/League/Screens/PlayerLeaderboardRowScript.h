#pragma once

#include "Engine/Events/Event.h"
#include "Game/Progress/League/PlayerLeaderboardScore.h"
#include "Packages/Scrolling/InfinityBaseItem.h"

namespace Engine
{
class Image;
class Label;
}

namespace Orlamet
{
class BoolBasedGraphic;
class IdBasedGraphic;
}

namespace Vardun
{

class Fraction;
class FractionBanner;
class IPlayerLeaderBoardService;

/// A row of the league's list.
class PlayerLeaderboardRowScript final : public Orlamet::InfinityBaseItemGeneric<PlayerLeaderboardScore>
{
public:
    /// Of every row.
    static inline Engine::Event<PlayerLeaderboardRowScript&, const PlayerLeaderboardScore&> OnLeaderboardRowClick;

    void SetLeaderboard(const IPlayerLeaderBoardService& leaderboard) { m_PlayerLeaderboardService = &leaderboard; }
    PlayerLeaderboardScore* GetItem(int index) override;
    void SetUpItem(PlayerLeaderboardScore* row) override;
    void OnClick();

private:
    using Item = Orlamet::InfinityBaseItemGeneric<PlayerLeaderboardScore>;

    Engine::Ref<Engine::Image> Background;
    Engine::Ref<Engine::Label> RankLabel;
    Engine::Ref<Engine::Label> UsernameLabel;
    Engine::Ref<FractionBanner> IconImage;
    Engine::Ref<Engine::Image> RankUpImage;
    Engine::Ref<Engine::Label> ScoreText;
    const Orlamet::BoolBasedGraphic* BackgroundGraphic = nullptr; // by whether the row is the player's
    Engine::Ref<Engine::Image> m_Seal;
    const Orlamet::IdBasedGraphic* m_Seals = nullptr; // by place; most have none
    std::vector<const Fraction*> m_Fractions;         // a name decides whose colours it wears

    const IPlayerLeaderBoardService* m_PlayerLeaderboardService = nullptr;
    PlayerLeaderboardScore m_Row; // a copy: the table's rows go when the rivals move

    BOOST_DESCRIBE_CLASS(PlayerLeaderboardRowScript, (Item), (OnClick), (),
                         (Background, RankLabel, UsernameLabel, IconImage, RankUpImage, ScoreText, BackgroundGraphic,
                          m_Seal, m_Seals, m_Fractions))
};

}
