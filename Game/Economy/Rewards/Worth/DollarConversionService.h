#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

class GameCardRarity;
class GameCurrency;

/// Turns a worth in dollars into amounts of the game, which grow with the arena. Each is at least 1.
class IDollarConversionService : public virtual Orlamet::IService
{
public:
    virtual int GetCurrencyAmount(float worth, const GameCurrency& currency, int arenaRank) const = 0;
    virtual int GetCardCount(float worth, const GameCardRarity& rarity, int arenaRank) const = 0;
};

class DollarConversionService final : public IDollarConversionService
{
public:
    int GetCurrencyAmount(float worth, const GameCurrency& currency, int arenaRank) const override;
    int GetCardCount(float worth, const GameCardRarity& rarity, int arenaRank) const override;
};

}
