#pragma once

#include "Game/Cards/Heroes/HeroStats.h"
#include "Game/Cards/ScriptableGameCard.h"

namespace Vardun
{

class Fraction;

/// A hero as designers made them.
class Hero : public ScriptableGameCard
{
public:
    const Vardun::Fraction* Fraction = nullptr;
    HeroStats Stats;

private:
    BOOST_DESCRIBE_CLASS(Hero, (ScriptableGameCard), (Fraction, Stats), (), ())
};

}
