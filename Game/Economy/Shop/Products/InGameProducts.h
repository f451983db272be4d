#pragma once

#include "Game/Economy/Shop/Products/GameProduct.h"

namespace Vardun
{

class RewardedVideoAction;

/// Costs a currency of the game.
class InGameProduct : public GameProduct
{
public:
    const GameCurrency* BuyingCurrency() const { return m_BuyingCurrency; }
    int Price() const { return m_Price; }
    CurrencyChange Cost() const { return {m_BuyingCurrency, m_Price}; }

    std::string PriceString() const override;
    /// False, and the player keeps the price, when he cannot pay or the contents cannot be handed over.
    bool TryToPurchase() const override;

protected:
    void CheckFields() override;
    bool TryToPay(int price) const;

private:
    const GameCurrency* m_BuyingCurrency = nullptr;
    int m_Price = 0;

    BOOST_DESCRIBE_CLASS(InGameProduct, (GameProduct), (), (), (m_BuyingCurrency, m_Price))
};

class InGameChestProduct final : public InGameProduct, public IRewardChestProduct
{
public:
    const RewardChestType* Chest = nullptr;

    /// That of the chest, unless it has its own.
    std::string ProductName() const override;
    const RewardChestType* RewardChest() const override { return Chest; }

private:
    BOOST_DESCRIBE_CLASS(InGameChestProduct, (InGameProduct), (Chest), (), ())
};

/// One currency for another.
class InGameExchangeProduct final : public InGameProduct, public IGameRewardsProduct
{
public:
    const GameCurrencyRewards& Rewards() const override { return m_GameRewards; }

    /// So many at once, as one reward. No buy action runs, and the product raises no event.
    bool TryToPurchaseMany(int multiplier) const;

private:
    GameCurrencyRewards m_GameRewards;

    BOOST_DESCRIBE_CLASS(InGameExchangeProduct, (InGameProduct), (), (), (m_GameRewards))
};

class InGameUnlockProduct final : public InGameProduct, public IUnlockEntityProduct
{
public:
    int EntityId() const override { return m_EntityId; }
    void SetEntityId(int entityId) override { m_EntityId = entityId; }

private:
    int m_EntityId = 0;

    BOOST_DESCRIBE_CLASS(InGameUnlockProduct, (InGameProduct), (), (), (m_EntityId))
};

/// Costs the time of a video.
class InGameVideoProduct final : public GameProduct, public IGameRewardsProduct
{
public:
    const GameCurrencyRewards& Rewards() const override { return m_GameRewards; }
    std::string PriceString() const override { return "video free*"; }
    /// Whether a video has begun. Its end runs the buy action; the product raises no event.
    bool TryToPurchase() const override;

private:
    const RewardedVideoAction* m_VideoRunner = nullptr;
    GameCurrencyRewards m_GameRewards;

    BOOST_DESCRIBE_CLASS(InGameVideoProduct, (GameProduct), (), (), (m_VideoRunner, m_GameRewards))
};

}
