#pragma once

#include <vector>

#include <boost/describe/class.hpp>

namespace Vardun
{

class GameCurrency;

/// So much more of a currency, or less.
struct CurrencyChange
{
    const GameCurrency* Currency = nullptr;
    int Value = 0;

    BOOST_DESCRIBE_CLASS(CurrencyChange, (), (Currency, Value), (), ())
};

/// The currencies in a product or a reward.
struct GameCurrencyRewards
{
    std::vector<CurrencyChange> Rewards;

    BOOST_DESCRIBE_CLASS(GameCurrencyRewards, (), (Rewards), (), ())
};

}
