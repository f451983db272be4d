#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Component.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

class GameCardRarity;
class IBattleProgressService;
class IConcreteCard;

/// How many copies an offer holds.
class IShopCardOfferCountingStrategy
{
public:
    virtual ~IShopCardOfferCountingStrategy() = default;

    /// The player lacks `cardsToUpgrade` for the card's next level.
    virtual int GetCount(int cardsToUpgrade, const IConcreteCard& card) const = 0;
};

class ShopCardOfferCountingStrategy : public Engine::Asset
{
public:
    virtual std::unique_ptr<IShopCardOfferCountingStrategy> GetStrategy() const = 0;

private:
    BOOST_DESCRIBE_CLASS(ShopCardOfferCountingStrategy, (Engine::Asset), (), (), ())
};

struct RarityCount
{
    const GameCardRarity* Key = nullptr;
    float Value = 0.0f; // copies; a fraction is dropped

    BOOST_DESCRIBE_CLASS(RarityCount, (), (Key, Value), (), ())
};

/// The same as a line of a designer's table.
struct RankRarityCount : RarityCount
{
    int Rank = 0;
    std::string Rarity;
    int Count = 0;

    BOOST_DESCRIBE_CLASS(RankRarityCount, (RarityCount), (Rank, Rarity, Count), (), ())
};

struct ShopOfferRarityCounts
{
    int Rank = 0;
    std::vector<RarityCount> Counts;

    BOOST_DESCRIBE_CLASS(ShopOfferRarityCounts, (), (Rank, Counts), (), ())
};

/// By the player's arena and the card's rarity. An arena without a row takes the first below 5, else the last.
class RankAndRarityBasedCardCountingStrategy final : public ShopCardOfferCountingStrategy
{
public:
    std::vector<ShopOfferRarityCounts> CardRarityRewards;

    std::unique_ptr<IShopCardOfferCountingStrategy> GetStrategy() const override;

private:
    BOOST_DESCRIBE_CLASS(RankAndRarityBasedCardCountingStrategy, (ShopCardOfferCountingStrategy), (CardRarityRewards),
                         (), ())
};

class ConfigurableShopCardOfferCounting final : public IShopCardOfferCountingStrategy, public IInitializableContext
{
public:
    explicit ConfigurableShopCardOfferCounting(std::vector<ShopOfferRarityCounts> rows) : m_Rows(std::move(rows)) {}

    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override {}
    int GetCount(int cardsToUpgrade, const IConcreteCard& card) const override;

private:
    const ShopOfferRarityCounts& RowOf(int rank) const;

    std::vector<ShopOfferRarityCounts> m_Rows;
    IBattleProgressService* m_BattleProgress = nullptr;
};

/// About as many as the player lacks, by a rule that needs no table.
class BasicShopCardOfferCounting final : public Engine::Component, public IShopCardOfferCountingStrategy
{
public:
    int GetCount(int cardsToUpgrade, const IConcreteCard& card) const override;

private:
    BOOST_DESCRIBE_CLASS(BasicShopCardOfferCounting, (Engine::Component), (), (), ())
};

}
