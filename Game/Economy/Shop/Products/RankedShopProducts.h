#pragma once

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Shop/Products/ShopProduct.h"

namespace Vardun
{

class IBattleProgressService;
class ScriptableGameCard;

// Store products whose contents grow with the highest arena that the player has reached. Their rows stand in the order
// of their ranks.

struct UnitCardReward
{
    const ScriptableGameCard* Card = nullptr; // a unit, a spell or a hero
    int Amount = 0;

    BOOST_DESCRIBE_CLASS(UnitCardReward, (), (Card, Amount), (), ())
};

struct RankGameCurrencyRewards : GameCurrencyRewards
{
    int Rank = 0;

    int GetRank() const { return Rank; }

    BOOST_DESCRIBE_CLASS(RankGameCurrencyRewards, (GameCurrencyRewards), (Rank), (), ())
};

struct RankCardGameCurrencyRewards : GameCurrencyRewards
{
    std::vector<UnitCardReward> CardRewards;
    int Rank = 0;

    int GetRank() const { return Rank; }
    /// New ones, without those for which none can be made.
    std::vector<std::shared_ptr<CardRewardAmount>> CreateCardRewards() const;

    BOOST_DESCRIBE_CLASS(RankCardGameCurrencyRewards, (GameCurrencyRewards), (CardRewards, Rank), (), ())
};

/// Knows the player's highest arena, once the shop's installer has introduced it to the game.
class RankedProduct : public IInitializableContext
{
public:
    void Initialize(IVardunGameContext& context) override;
    void DeInitialize() override { m_BattleProgress = nullptr; }

protected:
    int Arena() const;

private:
    IBattleProgressService* m_BattleProgress = nullptr;
};

/// One with cards in its rows.
class RankedCardProduct : public RankedProduct, public IRewardUnitCardProduct
{
public:
    virtual const RankCardGameCurrencyRewards& Row() const = 0;

    std::shared_ptr<CardRewardAmount> RewardUnitCard() const override;
    std::vector<std::shared_ptr<CardRewardAmount>> RewardCards() const override { return Row().CreateCardRewards(); }
};

/// It wants a row for every arena: without one, the first serves below arena 3 and the last from there on.
class CurrencyRankedShopProduct final : public ShopProduct, public IGameRewardsProduct, public RankedProduct
{
public:
    std::vector<RankGameCurrencyRewards> RankRewards;

    const GameCurrencyRewards& Rewards() const override;

private:
    BOOST_DESCRIBE_CLASS(CurrencyRankedShopProduct, (ShopProduct), (RankRewards), (), ())
};

class CardsAndCurrencyRankedShopProduct final : public ShopProduct, public IGameRewardsProduct, public RankedCardProduct
{
public:
    std::vector<RankCardGameCurrencyRewards> RankRewards;

    const RankCardGameCurrencyRewards& Row() const override;
    const GameCurrencyRewards& Rewards() const override { return Row(); }

private:
    BOOST_DESCRIBE_CLASS(CardsAndCurrencyRankedShopProduct, (ShopProduct), (RankRewards), (), ())
};

class ChestAndCardAndCurrencyRankedShopProduct final : public ChestAndCurrencyShopProduct, public RankedCardProduct
{
public:
    std::vector<RankCardGameCurrencyRewards> RankRewards;

    const RankCardGameCurrencyRewards& Row() const override;
    const GameCurrencyRewards& Rewards() const override { return Row(); }

private:
    BOOST_DESCRIBE_CLASS(ChestAndCardAndCurrencyRankedShopProduct, (ChestAndCurrencyShopProduct), (RankRewards), (), ())
};

class ChestAndCurrencyRankedShopProduct final : public ChestAndCurrencyShopProduct, public RankedProduct
{
public:
    std::vector<RankGameCurrencyRewards> RankRewards;

    const GameCurrencyRewards& Rewards() const override;

private:
    BOOST_DESCRIBE_CLASS(ChestAndCurrencyRankedShopProduct, (ChestAndCurrencyShopProduct), (RankRewards), (), ())
};

}
