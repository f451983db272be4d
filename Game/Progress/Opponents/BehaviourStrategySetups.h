/*
 * Describes battle strategies as plain data that can build the real thing. Code that holds the
 * base class calls GetStrategy and need not know whether it gets a fighting or a casting strategy.
 */
#pragma once

#include "Game/Battle/Brains/Strategies/Strategies.h"

namespace Vardun
{

/// A strategy as designers write it.
class BehaviourStrategySetup
{
public:
    virtual ~BehaviourStrategySetup() = default;
    virtual std::shared_ptr<IBehaviourStrategy> GetStrategy() const = 0;

private:
    BOOST_DESCRIBE_CLASS(BehaviourStrategySetup, (), (), (), ())
};

// Its single number goes straight into the strategy that GetStrategy builds.
class CombatBehaviourStrategySetup final : public BehaviourStrategySetup
{
public:
    float WaitChance = 0.0f;

    std::shared_ptr<IBehaviourStrategy> GetStrategy() const override;

private:
    BOOST_DESCRIBE_CLASS(CombatBehaviourStrategySetup, (BehaviourStrategySetup), (WaitChance), (), ())
};

struct SpellTypeWeight
{
    SpellType Type = SpellType::Attack;
    int Weight = 0;
};

BOOST_DESCRIBE_STRUCT(SpellTypeWeight, (), (Type, Weight))

class CastingBehaviourStrategySetup final : public BehaviourStrategySetup
{
public:
    // GetStrategy does not pass this on, so it has to be read from the setup itself.
    float CastChance = 0.0f; // for whoever plays the strategy
    // If this is empty, the strategy is built without a selector.
    std::vector<SpellTypeWeight> SpellWeights;

    std::shared_ptr<IBehaviourStrategy> GetStrategy() const override;

private:
    BOOST_DESCRIBE_CLASS(CastingBehaviourStrategySetup, (BehaviourStrategySetup), (CastChance, SpellWeights), (), ())
};

}
