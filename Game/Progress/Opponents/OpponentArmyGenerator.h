#pragma once

#include <functional>
#include <vector>

#include "Game/Cards/Units/StatBasedPowerCalculator.h"
#include "Game/Progress/Opponents/OpponentArmyPower.h"

namespace Orlamet
{
class IRandom;
}

namespace Vardun
{

class UnitCard;
struct RankProgressDefinition;

struct LevelUnitCard
{
    const UnitCard* Card = nullptr;
    int CardLevel = 1;

    bool operator==(const LevelUnitCard&) const = default;
};

/// A stack that an opponent will have.
struct UnitSlotSetup
{
    const UnitCard* Card = nullptr;
    int Count = 0;
    int UnitLevel = 1;
};

class IUnitSlotDistributionCalculator
{
public:
    virtual ~IUnitSlotDistributionCalculator() = default;
    /// The power of each slot: an equal share, more or less by so much of it.
    virtual std::vector<float> Calculate(int slotCount, float armyPower, float variance,
                                         Orlamet::IRandom* random = nullptr) const = 0;
    /// How many units of this power make a stack of that.
    virtual int CalculateUnitCount(float slotValue, float unitValue) const = 0;
};

class UnitSlotDistributionCalculator final : public IUnitSlotDistributionCalculator
{
public:
    explicit UnitSlotDistributionCalculator(Orlamet::IRandom& random) : m_Random(random) {}

    std::vector<float> Calculate(int slotCount, float armyPower, float variance,
                                 Orlamet::IRandom* random = nullptr) const override;
    int CalculateUnitCount(float slotValue, float unitValue) const override;

private:
    Orlamet::IRandom& m_Random;
};

/// Turns a power into an army. Each of the cards that it is offered makes one stack at most; an army is only empty
/// when there are no cards.
class IOpponentArmyGenerator
{
public:
    virtual ~IOpponentArmyGenerator() = default;
    /// As strong as the arena wants it for these trophies.
    virtual std::vector<UnitSlotSetup> GetOpponentArmy(const RankProgressDefinition& rankDefinition, int baseScore,
                                                       int slotCount,
                                                       const std::vector<const UnitCard*>& availableCards,
                                                       Orlamet::IRandom* random) const = 0;
    virtual std::vector<UnitSlotSetup> GetOpponentArmy(float armyPower, int slotCount,
                                                       std::vector<LevelUnitCard> availableCards, float slotVariance,
                                                       Orlamet::IRandom* random) const = 0;
    /// The level at which a card is as far along as a common one at `baseLevel`.
    virtual int GetUnitLevel(int baseLevel, const UnitCard& unit) const = 0;
};

class OpponentArmyGenerator final : public IOpponentArmyGenerator
{
public:
    /// They must live as long as the generator.
    struct Helpers
    {
        const IOpponentArmyPowerCalculator& ArmyPower;
        const IUnitPowerCalculator<UnitCard>& UnitPower;
        const IUnitSlotDistributionCalculator& SlotDistribution;
        Orlamet::IRandom& Random;
    };

    OpponentArmyGenerator(float slotVariance, const Helpers& helpers)
        : OpponentArmyGenerator([slotVariance](int) { return slotVariance; }, helpers)
    {
    }
    /// With a variance for each arena rank.
    OpponentArmyGenerator(std::function<float(int)> slotVarianceFunc, const Helpers& helpers)
        : m_SlotVariance(std::move(slotVarianceFunc)), m_Helpers(helpers)
    {
    }

    std::vector<UnitSlotSetup> GetOpponentArmy(const RankProgressDefinition& rankDefinition, int baseScore,
                                               int slotCount, const std::vector<const UnitCard*>& availableCards,
                                               Orlamet::IRandom* random) const override;
    std::vector<UnitSlotSetup> GetOpponentArmy(float armyPower, int slotCount,
                                               std::vector<LevelUnitCard> availableCards, float slotVariance,
                                               Orlamet::IRandom* random) const override;
    int GetUnitLevel(int baseLevel, const UnitCard& unit) const override;

private:
    std::vector<UnitSlotSetup> GenerateSlots(std::vector<float> values, std::vector<LevelUnitCard> cards,
                                             Orlamet::IRandom& random) const;
    UnitSlotSetup WeakestUnit(const std::vector<LevelUnitCard>& cards) const;

    std::function<float(int)> m_SlotVariance;
    Helpers m_Helpers;
};

}
