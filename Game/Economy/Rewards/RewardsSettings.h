#pragma once

#include <vector>

#include "Engine/Content/Asset.h"
#include "Game/Economy/Rewards/RewardAmount.h"

namespace Vardun
{

class VideoRewardDefinition;

/// How much more everything is worth from an arena on.
struct ArenaFactor
{
    int Rank = 0;
    float Factor = 1.0f;

    int GetRank() const { return Rank; }

    BOOST_DESCRIBE_CLASS(ArenaFactor, (), (Rank, Factor), (), ())
};

/// What one copy of a card is worth, in dollars.
struct CardValue
{
    const GameCardRarity* Rarity = nullptr;
    float Value = 0.0f;

    BOOST_DESCRIBE_CLASS(CardValue, (), (Rarity, Value), (), ())
};

/// What stands for any cards of a kind.
struct CardKindIcon
{
    CardRewardType CardType = CardRewardType::Unit;
    const Engine::Sprite* Icon = nullptr;

    BOOST_DESCRIBE_CLASS(CardKindIcon, (), (CardType, Icon), (), ())
};

class RewardsSettings : public Engine::Asset
{
public:
    std::vector<ArenaFactor> ArenaFactors; // by rising rank
    std::vector<CardValue> CardValues;
    std::vector<CardKindIcon> CardIcons;
    std::vector<const VideoRewardDefinition*> VideoRewards; // all, those of events too

    /// Throws std::invalid_argument for a rarity without one.
    float GetCardValue(const GameCardRarity& rarity) const;

private:
    BOOST_DESCRIBE_CLASS(RewardsSettings, (Engine::Asset), (ArenaFactors, CardValues, CardIcons, VideoRewards), (), ())
};

}
