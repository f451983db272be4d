#pragma once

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

}
