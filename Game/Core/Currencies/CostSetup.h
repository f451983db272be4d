#pragma once

#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

/// A price.
struct CostSetup
{
    const GameCurrency* Currency = nullptr;
    int Amount = 0;

    operator CurrencyChange() const { return {Currency, Amount}; }

    bool HasEnoughCurrency() const { return Currency->HasEnought(Amount); }
    /// False, and nothing is taken, when the player cannot pay.
    bool ConsumeCurrency() const { return Currency->TryToSpend(Amount); }

    BOOST_DESCRIBE_CLASS(CostSetup, (), (Currency, Amount), (), ())
};

}
