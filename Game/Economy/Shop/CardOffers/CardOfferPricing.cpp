/*
 * Works out what an offer costs from the count of copies and the card. Two rules look the rarity
 * up in an asset's table, the third reckons from the card itself. Two of them may draw at random
 * for the currency, so asking twice can give two answers, while GetCurrency finds a saved one by
 * name without a draw.
 */
#include "Game/Economy/Shop/CardOffers/CardOfferPricing.h"

#include "Engine/Numbers/Saturation.h"
#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"
#include "Game/Cards/CardInstance.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(ShopCardOfferPricingStrategy);
ENGINE_TYPE(ShopOfferRarityCost);
ENGINE_TYPE(HardAndSoftCurrencyRarityCardPricingStrategy);
ENGINE_TYPE(RarityConstantPricingStrategy);
ENGINE_TYPE(BasicShopCardOfferPricing);

namespace
{

// The first row with the very same rarity object wins, as pointers are compared. A rarity without
// a row throws, so a gap in the table does not become a free offer.
const ShopOfferRarityCost& CostOf(const std::vector<ShopOfferRarityCost>& costs, const IConcreteCard& card)
{
    const auto cost = std::ranges::find(costs, card.Rarity(), &ShopOfferRarityCost::Rarity);
    if (cost == costs.end())
        throw std::invalid_argument("Card offers have no price for the rarity of " + card.Name());
    return *cost;
}

CurrencyChange PriceOfCopies(const GameCurrency* currency, int count, int each)
{
    // Multiplied in 64 bits, since 100000 copies at 50000 each make 5000000000, which an int
    // cannot hold.
    return {currency, Engine::Saturated(std::int64_t{count} * each)};
}

const GameCurrency* HardOrSoft(const std::string& name, const GameCurrency* hard, const GameCurrency* soft)
{
    return hard && hard->Name() == name ? hard : soft;
}

}

std::unique_ptr<IShopCardOfferPricingStrategy> HardAndSoftCurrencyRarityCardPricingStrategy::GetStrategy() const
{
    return std::make_unique<ConfigurableShopCardOfferPricing>(*this);
}

CurrencyChange ConfigurableShopCardOfferPricing::GetPrice(int count, const IConcreteCard& card) const
{
    const ShopOfferRarityCost& cost = CostOf(m_Settings.CardCosts, card);
    // At a probability of 0.25, a draw of 0.2 gives the hard price and 0.3 the soft one.
    if (Engine::Random::Shared().Value() <= m_Settings.HardCurrencyProbability)
        return PriceOfCopies(m_Settings.HardCurrency, count, cost.HardCurrencyCost);
    return PriceOfCopies(m_Settings.SoftCurrency, count, cost.SoftCurrencyCost);
}

const GameCurrency* ConfigurableShopCardOfferPricing::GetCurrency(const std::string& name) const
{
    return HardOrSoft(name, m_Settings.HardCurrency, m_Settings.SoftCurrency);
}

std::unique_ptr<IShopCardOfferPricingStrategy> RarityConstantPricingStrategy::GetStrategy() const
{
    return std::make_unique<ConstantRarityCardOfferPricing>(*this);
}

CurrencyChange ConstantRarityCardOfferPricing::GetPrice(int, const IConcreteCard& card) const
{
    return {m_Settings.Currency, CostOf(m_Settings.CardCosts, card).SoftCurrencyCost};
}

CurrencyChange BasicShopCardOfferPricing::GetPrice(int count, const IConcreteCard& card) const
{
    const int rarity = card.Rarity()->Value;
    // The draw is made only from rarity 5 up. A draw of 0.7 at rarity 5 makes it 10 hard a copy,
    // so 30 for three.
    if (rarity >= 5 && Engine::Random::Shared().Value() >= 0.6f)
        return PriceOfCopies(HardCurrency, count, 2 * rarity);
    return PriceOfCopies(SoftCurrency, count, card.UpgradeDetails().UpgradeCost);
}

const GameCurrency* BasicShopCardOfferPricing::GetCurrency(const std::string& name) const
{
    return HardOrSoft(name, HardCurrency, SoftCurrency);
}

}
