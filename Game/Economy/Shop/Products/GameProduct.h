#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Engine/Events/Event.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/Utilities/Text/TextReference.h"

namespace Engine
{
class Sprite;
}

namespace Vardun
{

class CardRewardAmount;
class GameProduct;
class IGameProduct;
class RewardChestType;

struct GameProductEventArgs
{
    const IGameProduct* Product = nullptr;
    std::string Message; // where it was seen, or why it was not bought
};

/// Something to buy.
class IGameProduct
{
public:
    virtual ~IGameProduct() = default;

    mutable Engine::Event<const GameProductEventArgs&> OnProductShowImpression;
    mutable Engine::Event<const GameProductEventArgs&> OnProductBought;
    mutable Engine::Event<const GameProductEventArgs&> OnProductBuyFailed;

    virtual const std::string& ProductId() const = 0;
    virtual std::string ProductName() const = 0;
    virtual std::string PriceString() const = 0;

    /// The player's purchase: it takes the price and hands the contents over.
    virtual bool TryToPurchase() const = 0;
    /// The player sees it.
    virtual void ShowProduct(const std::string& placement) const = 0;
    virtual void PurchaseFailed(const std::string& reason) const = 0;
    /// Hands over the contents of one that is paid for.
    virtual bool ProcessPurchase() const = 0;
    /// Only tells that it was bought.
    virtual void FireProductBoughtAction() const = 0;
};

/// Hands over what a product promises.
class BuyAction : public Engine::Asset
{
public:
    /// False, and nothing is given, when it has not what this action hands over.
    virtual bool ProcessPurchase(const GameProduct& product) const = 0;

private:
    BOOST_DESCRIBE_CLASS(BuyAction, (Engine::Asset), (), (), ())
};

/// A product as designers make it. Its class says how it is paid and what it holds; its buy action hands that over.
class GameProduct : public Engine::Asset, public IGameProduct
{
public:
    const std::string& ProductId() const override { return m_ProductId; }
    std::string ProductName() const override { return m_ProductName.Value(); }
    virtual std::string Description() const { return m_ProductDescription.Value(); }
    const Engine::Sprite* Graphic() const { return m_ProductIcon; }
    const Vardun::BuyAction* BuyAction() const { return m_BuyAction; }

    bool TryToPurchase() const override { return false; }
    void ShowProduct(const std::string& placement) const override { OnProductShowImpression({this, placement}); }
    void PurchaseFailed(const std::string& reason) const override;
    /// True without a buy action.
    bool ProcessPurchase() const override;
    void FireProductBoughtAction() const override;

protected:
    std::string m_ProductId;
    Orlamet::TextReference m_ProductName;
    Orlamet::TextReference m_ProductDescription;
    const Engine::Sprite* m_ProductIcon = nullptr;
    const Vardun::BuyAction* m_BuyAction = nullptr;

private:
    BOOST_DESCRIBE_CLASS(GameProduct, (Engine::Asset), (),
                         (m_ProductId, m_ProductName, m_ProductDescription, m_ProductIcon, m_BuyAction), ())
};

// What a product may hold. Buy actions and views ask for these.

class IGameRewardsProduct
{
public:
    virtual ~IGameRewardsProduct() = default;

    virtual const GameCurrencyRewards& Rewards() const = 0;
};

class IRewardChestProduct
{
public:
    virtual ~IRewardChestProduct() = default;

    virtual const RewardChestType* RewardChest() const = 0;
};

class IUnlockEntityProduct
{
public:
    virtual ~IUnlockEntityProduct() = default;

    /// -1 for none.
    virtual int EntityId() const = 0;
    virtual void SetEntityId(int entityId) = 0;
};

class IRewardUnitCardProduct
{
public:
    virtual ~IRewardUnitCardProduct() = default;

    /// The first of its cards, new and not claimed; none when it has none.
    virtual std::shared_ptr<CardRewardAmount> RewardUnitCard() const = 0;
    /// All of them.
    virtual std::vector<std::shared_ptr<CardRewardAmount>> RewardCards() const = 0;
};

}
