/*
 * Shows league rewards on three levels: a row stands for a band of places, its panel holds the
 * rewards of that band, and a view in the panel shows one currency change. The panel joins the
 * levels, as its SetupPrefab hands a change to the view made for it.
 */
#pragma once

#include "Engine/Numbers/Colour.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/Panels/GenericItemPanel.h"

namespace Engine
{
class Image;
class Label;
class Sprite;
}

namespace Vardun
{

struct RangeRewardDefinition;

/// An amount that a place in the league brings.
class LeaderboardReward final : public Engine::Component
{
public:
    Engine::Ref<Engine::Image> RewardIcon;
    Engine::Ref<Engine::Label> Count;
    // SetReward keeps the change here so that the league-ended popup can read the amount back from
    // the view when it fades out.
    CurrencyChange Reward;

    void SetReward(const CurrencyChange& change);

private:
    BOOST_DESCRIBE_CLASS(LeaderboardReward, (Engine::Component), (RewardIcon, Count), (), ())
};

class LeaderboarRewardsPanel final : public Orlamet::GenericItemPanel<CurrencyChange, LeaderboardReward>
{
    using Panel = Orlamet::GenericItemPanel<CurrencyChange, LeaderboardReward>;
    using Panel::SetupPrefab;
    void SetupPrefab(const CurrencyChange& change, LeaderboardReward& view) override { view.SetReward(change); }

    BOOST_DESCRIBE_CLASS(LeaderboarRewardsPanel, (Panel), (), (), ())
};

/// The band below a range of places, with what they bring.
class RangeRewardRow final : public Engine::Component
{
public:
    void SetRewards(const RangeRewardDefinition& range);

private:
    Engine::Ref<Engine::Image> Background;
    Engine::Colour FirstColor;                   // of the band of the first place
    // When this is null, the first band still gets its tint but keeps the picture it has.
    const Engine::Sprite* FirstSprite = nullptr; // optional
    Engine::Ref<LeaderboarRewardsPanel> ReweardsPanel;
    Engine::Ref<Engine::Label> RangeText;

    BOOST_DESCRIBE_CLASS(RangeRewardRow, (Engine::Component), (), (),
                         (Background, FirstColor, FirstSprite, ReweardsPanel, RangeText))
};

}
