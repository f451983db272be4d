#pragma once

#include "Engine/Content/Asset.h"
#include "Game/Core/Conditions/ConditionType.h"
#include "Game/Economy/Rewards/RewardAmount.h"

namespace Vardun
{

/// A draw: each entry by its own probability (And), or exactly one of them (Or).
struct ConditionalReward
{
    Vardun::ConditionType ConditionType = Vardun::ConditionType::And;
    std::vector<std::shared_ptr<RewardAmount>> Rewards;
    int Draws = 1; // as if it stood there so often

    BOOST_DESCRIBE_CLASS(ConditionalReward, (), (ConditionType, Rewards, Draws), (), ())
};

/// How likely a rarity is for a card whose entry names none.
struct CardRarityReward
{
    const GameCardRarity* Rarity = nullptr;
    float Chance = 0.0f; // percent
    CardRewardType CardType = CardRewardType::Unit;

    BOOST_DESCRIBE_CLASS(CardRarityReward, (), (Rarity, Chance, CardType), (), ())
};

/// Both ends may come.
struct CurrencyRewardRange
{
    const GameCurrency* Currency = nullptr;
    int Min = 0;
    int Max = 0;

    BOOST_DESCRIBE_CLASS(CurrencyRewardRange, (), (Currency, Min, Max), (), ())
};

/// What a chest holds at one arena rank.
struct RankRewardsDefinition
{
    int Rank = 0;
    std::vector<CardRarityReward> CardRarityRewards;
    std::vector<CurrencyRewardRange> CurrencyRewards;
    std::vector<ConditionalReward> RewardsDefinitions;

    BOOST_DESCRIBE_CLASS(RankRewardsDefinition, (), (Rank, CardRarityRewards, CurrencyRewards, RewardsDefinitions), (),
                         ())
};

/// What a chest holds. Chests of one kind share it.
class RankRewardsDefinitions : public Engine::Asset
{
public:
    std::vector<RankRewardsDefinition> Definitions;

    /// The row of exactly this rank. Without one, the first row for ranks below 5, else the last.
    const RankRewardsDefinition& GetRankRewards(int rank) const;

private:
    BOOST_DESCRIBE_CLASS(RankRewardsDefinitions, (Engine::Asset), (Definitions), (), ())
};

}
