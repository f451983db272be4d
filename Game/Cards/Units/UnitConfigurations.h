#pragma once

#include "Game/Cards/Units/IUnitTemplate.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

struct HealingTime
{
    const GameCardRarity* Ratiry = nullptr;
    Orlamet::SerializableTimeSpan Time;
};

BOOST_DESCRIBE_STRUCT(HealingTime, (), (Ratiry, Time))

struct HealingCost
{
    const GameCardRarity* Ratiry = nullptr;
    float HealCost = 0.0f;
};

BOOST_DESCRIBE_STRUCT(HealingCost, (), (Ratiry, HealCost))

/// What it takes to heal a unit, by rarity. Stacks grow for ever, but what a whole one takes has an end.
class UnitConfigurations : public Engine::Asset
{
public:
    std::vector<HealingTime> HealingTimes;
    std::vector<HealingCost> HealingCosts;
    Orlamet::SerializableTimeSpan LongestStackHealing;
    float HighestStackCost = 0.0f;

    /// In whole seconds. Both throw std::out_of_range for a rarity without a row.
    int GetHealTime(const IUnitTemplate& card) const;
    float GetHealCost(const IUnitTemplate& card) const;
    /// For a unit in a stack of that size: the same, or its share of the most that a stack takes.
    Engine::TimeSpan GetHealTime(const IUnitTemplate& card, int stackSize) const;
    float GetHealCost(const IUnitTemplate& card, int stackSize) const;

private:
    BOOST_DESCRIBE_CLASS(UnitConfigurations, (Engine::Asset),
                         (HealingTimes, HealingCosts, LongestStackHealing, HighestStackCost), (), ())
};

}
