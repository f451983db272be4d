#pragma once

#include "Engine/Platform/Store.h"
#include "Game/Economy/Shop/Products/GameProduct.h"

namespace Vardun
{

class IPurchaser;

/// A product of which the store knows more than the game.
class IIAPShopProduct
{
public:
    virtual ~IIAPShopProduct() = default;

    mutable Engine::Event<const IGameProduct&> OnProductDetailsRefreshed;
};

/// Costs real money. Its price, and its texts where designers gave none, come from the store once the player has seen
/// it (`ShowProduct`). It can be bought when it is among the `PurchaserProducts` of the shop's installer.
class ShopProduct : public GameProduct, public IIAPShopProduct
{
public:
    std::string ProductName() const override;
    std::string Description() const override;
    std::string PriceString() const override;

    Engine::ProductType ProductType() const { return m_ProductType; }
    /// What the store is told.
    Engine::ProductDefinition Definition() const;
    /// In `Currency`; the list price until the store has been asked.
    Engine::Decimal Price() const { return m_Price.value_or(m_ListPrice); }
    const std::string& Currency() const { return m_Currency; }
    bool Available() const { return m_IsAvailable; }

    using GameProduct::TryToPurchase;
    /// True when the purchaser has been asked. What comes of it is told by `OnProductBought` or `OnProductBuyFailed`.
    bool TryToPurchase(IPurchaser& purchaser) const;

    /// Whether the purchaser has it to sell. If not, `OnProductBuyFailed` tells.
    bool CheckOnSale(const IPurchaser& purchaser) const;

    /// Asks the store.
    void Init(const IPurchaser& purchaser) const;
    virtual void SetNotAvaliable() const;

protected:
    Engine::ProductType m_ProductType = Engine::ProductType::Consumable;

private:
    Engine::Decimal m_ListPrice; // in dollars

    mutable std::string m_ActualProductName;
    mutable std::string m_ActualDescription;
    mutable std::string m_ProductPrice;
    mutable std::optional<Engine::Decimal> m_Price;
    mutable std::string m_Currency;
    mutable bool m_IsAvailable = false;

    BOOST_DESCRIBE_CLASS(ShopProduct, (GameProduct), (), (m_ProductType), (m_ListPrice))
};

class ConsumableShopProduct final : public ShopProduct, public IGameRewardsProduct
{
public:
    const GameCurrencyRewards& Rewards() const override { return m_GameRewards; }

private:
    GameCurrencyRewards m_GameRewards;

    BOOST_DESCRIBE_CLASS(ConsumableShopProduct, (ShopProduct), (), (), (m_GameRewards))
};

class NonConsumableShopProduct final : public ShopProduct
{
public:
    NonConsumableShopProduct() { m_ProductType = Engine::ProductType::NonConsumable; }

private:
    BOOST_DESCRIBE_CLASS(NonConsumableShopProduct, (ShopProduct), (), (), ())
};

class UnlockEntityShopProduct final : public ShopProduct, public IUnlockEntityProduct
{
public:
    UnlockEntityShopProduct() { m_ProductType = Engine::ProductType::NonConsumable; }

    int EntityId() const override { return m_EntityId; }
    void SetEntityId(int entityId) override { m_EntityId = entityId; }

private:
    int m_EntityId = 0;

    BOOST_DESCRIBE_CLASS(UnlockEntityShopProduct, (ShopProduct), (), (), (m_EntityId))
};

class ChestAndCurrencyShopProduct : public ShopProduct, public IGameRewardsProduct, public IRewardChestProduct
{
public:
    const RewardChestType* Chest = nullptr;

    const GameCurrencyRewards& Rewards() const override { return m_GameRewards; }
    const RewardChestType* RewardChest() const override { return Chest; }

private:
    GameCurrencyRewards m_GameRewards;

    BOOST_DESCRIBE_CLASS(ChestAndCurrencyShopProduct, (ShopProduct), (Chest), (), (m_GameRewards))
};

/// All that the store sells.
class PurchaserProducts : public Engine::Asset
{
public:
    std::vector<const ShopProduct*> Products;

private:
    /// What is missing cannot be sold; the others can.
    void CheckFields() override { std::erase(Products, nullptr); }

    BOOST_DESCRIBE_CLASS(PurchaserProducts, (Engine::Asset), (Products), (), ())
};

/// A list of products of any kind, for designers.
class GameShopConfiguration : public Engine::Asset
{
public:
    const std::vector<const GameProduct*>& GameShopProducts() const { return m_GameShopProducts; }

private:
    std::vector<const GameProduct*> m_GameShopProducts;

    BOOST_DESCRIBE_CLASS(GameShopConfiguration, (Engine::Asset), (), (), (m_GameShopProducts))
};

/// What a store product showed at one moment.
struct ShopItem
{
    std::string ProductId;
    std::string ProductName;
    std::string ProductDescription;
    std::string ProductPrice;
    const Engine::Sprite* ProductIcon = nullptr;
    const ShopProduct* Product = nullptr;
    const BuyAction* OwerideShopBuyAction = nullptr;

    void Setup(const ShopProduct& product, bool setIcon);
};

}
