#pragma once

#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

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

private:
    BOOST_DESCRIBE_CLASS(CurrencySettings, (Engine::Asset),
                         (Gold, Gems, T1_Resource, T2_Resource, T3_Resource, Keys, Books, Experience, HeroExperience,
                          Score, MapMovementPoints, GameCurrenciesDefinition),
                         (), ())
};

}
