/*
 * Declares how an offer gets its price: assets hold the numbers, and GetStrategy turns one into
 * the object that does the sums. Those objects read the asset by reference and keep no state of
 * their own, so the asset must outlive them. GetPrice is for a new offer and may draw at random;
 * GetCurrency is for a saved one, whose amount is already known. The basic rule is a component
 * instead, and holds its currencies itself.
 */
#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Component.h"
#include "Game/Core/Currencies/CurrencyChange.h"

namespace Vardun
{

class GameCardRarity;
class IConcreteCard;

/// What an offer costs.
class IShopCardOfferPricingStrategy
{
public:
    // The manager owns its strategy through this interface, so deleting it needs a virtual
    // destructor.
    virtual ~IShopCardOfferPricingStrategy() = default;

    // Ask once and keep the answer, as an implementation may draw afresh on each call.
    virtual CurrencyChange GetPrice(int count, const IConcreteCard& card) const = 0;
    /// The one that a saved price names; its usual one for any other name.
    virtual const GameCurrency* GetCurrency(const std::string& name) const = 0;
};

class ShopCardOfferPricingStrategy : public Engine::Asset
{
public:
    virtual std::unique_ptr<IShopCardOfferPricingStrategy> GetStrategy() const = 0;

private:
    BOOST_DESCRIBE_CLASS(ShopCardOfferPricingStrategy, (Engine::Asset), (), (), ())
};

struct ShopOfferRarityCost
{
    // Matched by address, so it must be the same object that the card's Rarity returns.
    const GameCardRarity* Rarity = nullptr;
    // For one copy or for the whole offer, as the strategy that reads it decides.
    int SoftCurrencyCost = 0;
    int HardCurrencyCost = 0;

    BOOST_DESCRIBE_CLASS(ShopOfferRarityCost, (), (Rarity, SoftCurrencyCost, HardCurrencyCost), (), ())
};

/// So much a copy, by chance in one currency or the other.
class HardAndSoftCurrencyRarityCardPricingStrategy final : public ShopCardOfferPricingStrategy
{
public:
    const GameCurrency* SoftCurrency = nullptr;
    const GameCurrency* HardCurrency = nullptr;
    // A draw up to and including this gives the hard currency.
    float HardCurrencyProbability = 0.0f;
    std::vector<ShopOfferRarityCost> CardCosts;

    std::unique_ptr<IShopCardOfferPricingStrategy> GetStrategy() const override;

private:
    BOOST_DESCRIBE_CLASS(HardAndSoftCurrencyRarityCardPricingStrategy, (ShopCardOfferPricingStrategy),
                         (SoftCurrency, HardCurrency, HardCurrencyProbability, CardCosts), (), ())
};

class ConfigurableShopCardOfferPricing final : public IShopCardOfferPricingStrategy
{
public:
    explicit ConfigurableShopCardOfferPricing(const HardAndSoftCurrencyRarityCardPricingStrategy& settings)
        : m_Settings(settings)
    {
    }

    CurrencyChange GetPrice(int count, const IConcreteCard& card) const override;
    const GameCurrency* GetCurrency(const std::string& name) const override;

private:
    const HardAndSoftCurrencyRarityCardPricingStrategy& m_Settings;
};

/// The soft cost of the rarity, however many the copies.
class RarityConstantPricingStrategy final : public ShopCardOfferPricingStrategy
{
public:
    const GameCurrency* Currency = nullptr;
    // Only the rarity and the soft cost of a row are read here.
    std::vector<ShopOfferRarityCost> CardCosts;

    std::unique_ptr<IShopCardOfferPricingStrategy> GetStrategy() const override;

private:
    BOOST_DESCRIBE_CLASS(RarityConstantPricingStrategy, (ShopCardOfferPricingStrategy), (Currency, CardCosts), (), ())
};

class ConstantRarityCardOfferPricing final : public IShopCardOfferPricingStrategy
{
public:
    explicit ConstantRarityCardOfferPricing(const RarityConstantPricingStrategy& settings) : m_Settings(settings) {}

    CurrencyChange GetPrice(int count, const IConcreteCard& card) const override;
    // There is one currency, so the saved name makes no difference.
    const GameCurrency* GetCurrency(const std::string&) const override { return m_Settings.Currency; }

private:
    const RarityConstantPricingStrategy& m_Settings;
};

/// A copy costs what the card's next level does; the rarest cards now and then cost the hard currency.
class BasicShopCardOfferPricing final : public Engine::Component, public IShopCardOfferPricingStrategy
{
public:
    const GameCurrency* SoftCurrency = nullptr;
    // Comes into a new price only from rarity 5 up.
    const GameCurrency* HardCurrency = nullptr;

    CurrencyChange GetPrice(int count, const IConcreteCard& card) const override;
    const GameCurrency* GetCurrency(const std::string& name) const override;

private:
    BOOST_DESCRIBE_CLASS(BasicShopCardOfferPricing, (Engine::Component), (SoftCurrency, HardCurrency), (), ())
};

}
