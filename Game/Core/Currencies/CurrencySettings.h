#pragma once

#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

/// What one unit of a currency is worth in dollars.
struct CurrencyExchangeRate
{
    const GameCurrency* Currency = nullptr;
    float ExchangeRate = 0.0f;

    float CalculateMonetaryValue(int currencyAmount) const { return ExchangeRate * static_cast<float>(currencyAmount); }
    /// Halves go to the even neighbour.
    int CalculateCurrencyAmount(float monetaryValue) const;

    BOOST_DESCRIBE_CLASS(CurrencyExchangeRate, (), (Currency, ExchangeRate), (), ())
};

/// The currencies that the game itself knows.
class CurrencySettings : public Engine::Asset
{
public:
    const GameCurrency* Gold = nullptr;
    const GameCurrency* Gems = nullptr;
    const GameCurrency* T1_Resource = nullptr;
    const GameCurrency* T2_Resource = nullptr;
    const GameCurrency* T3_Resource = nullptr;
    const GameCurrency* Keys = nullptr;
    const GameCurrency* Books = nullptr;
    const GameCurrency* Experience = nullptr;
    const GameCurrency* HeroExperience = nullptr;
    const GameCurrency* Score = nullptr;
    const GameCurrency* MapMovementPoints = nullptr;
    std::vector<const GameCurrency*> GameCurrenciesDefinition; // those whose changes are announced
    float DefaultCurrencyExchangeRate = 0.0f;
    std::vector<CurrencyExchangeRate> ExchangeRates;

    /// The default for a currency without a rate of its own.
    CurrencyExchangeRate GetExchangeRate(const GameCurrency& currency) const;

private:
    BOOST_DESCRIBE_CLASS(CurrencySettings, (Engine::Asset),
                         (Gold, Gems, T1_Resource, T2_Resource, T3_Resource, Keys, Books, Experience, HeroExperience,
                          Score, MapMovementPoints, GameCurrenciesDefinition, DefaultCurrencyExchangeRate,
                          ExchangeRates),
                         (), ())
};

}
