#pragma once

#include "Engine/Content/Asset.h"

namespace Vardun
{

class BattleEnvironmentSetup;
class Fraction;
class Hero;
class UnitDefinition;
struct CombatSetup;

/// Where a faction awaits its challengers.
struct SkirmishGround
{
    const Vardun::Fraction* Fraction = nullptr;
    const BattleEnvironmentSetup* Environment = nullptr;
};

BOOST_DESCRIBE_STRUCT(SkirmishGround, (), (Fraction, Environment))

/// Battles for a player without a collection of his own: always the same army, each time against another one.
class SkirmishSettings final : public Engine::Asset
{
public:
    const Vardun::Hero* Hero = nullptr;
    std::vector<const UnitDefinition*> Units;
    // Of a stack; they decide how many there are of each kind.
    float Power = 200.0f;
    float OpponentPower = 200.0f;
    std::vector<SkirmishGround> Grounds;

    CombatSetup MakeBattle() const;

private:
    BOOST_DESCRIBE_CLASS(SkirmishSettings, (Engine::Asset), (Hero, Units, Power, OpponentPower, Grounds), (), ())
};

}
