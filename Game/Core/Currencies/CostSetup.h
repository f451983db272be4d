#pragma once

#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

/// A price.
struct CostSetup
{
    const GameCurrency* Currency = nullptr;
    int Amount = 0;

    BOOST_DESCRIBE_CLASS(CostSetup, (), (Currency, Amount), (), ())
};

}
