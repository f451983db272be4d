#pragma once

#include <vector>

#include <glm/vec2.hpp>

#include "Engine/Content/Asset.h"

namespace Vardun
{

class ArmyGeneratorSetup;

/// One rank of the arena.
struct RankProgressDefinition
{
    int Rank = 0;
    int TrophiesFrom = 0;
    int TrophiesTo = 0;                                // where the next one begins
    int WinRate = 0;                                   // trophies for a win
    int LoseRate = 0;                                  // trophies that a defeat costs
    glm::vec2 OponentRange{0.0f};                      // the power of opponents, from x to y
    const ArmyGeneratorSetup* SetupOverride = nullptr; // in place of the opponent generator's own

    bool IsInRange(int trophies) const { return TrophiesFrom <= trophies && trophies <= TrophiesTo; }

    BOOST_DESCRIBE_CLASS(RankProgressDefinition, (),
                         (Rank, TrophiesFrom, TrophiesTo, WinRate, LoseRate, OponentRange, SetupOverride), (), ())
};

/// The ranks of the arena and how many trophies each takes.
class ArenaRankConfiguration : public Engine::Asset
{
public:
    std::vector<RankProgressDefinition> RanksDefinition;

    const RankProgressDefinition& LastArena() const { return RanksDefinition.at(RanksDefinition.size() - 1); }
    /// The last arena stands in for every rank without a row, also for 0.
    const RankProgressDefinition& GetRange(int rank) const;
    /// The first rank whose opponents may be that strong, or none.
    const RankProgressDefinition* GetRankFromArmyPower(float armyPower) const;

private:
    BOOST_DESCRIBE_CLASS(ArenaRankConfiguration, (Engine::Asset), (RanksDefinition), (), ())
};

/// The same table for those to whom a missing rank is a mistake.
class ArenaProggresConfiguration : public Engine::Asset
{
public:
    std::vector<RankProgressDefinition> RanksDefinition;

    /// Throws std::invalid_argument.
    const RankProgressDefinition& GetRankDefinition(int rank) const;

private:
    BOOST_DESCRIBE_CLASS(ArenaProggresConfiguration, (Engine::Asset), (RanksDefinition), (), ())
};

/// The numbers that go with a rank, both ends included.
struct ArenaRankRange
{
    int Rank = 0;
    float RangeFrom = 0.0f;
    float RangeTo = 0.0f;

    bool IsInRange(int number) const
    {
        return RangeFrom <= static_cast<float>(number) && static_cast<float>(number) <= RangeTo;
    }

    BOOST_DESCRIBE_CLASS(ArenaRankRange, (), (Rank, RangeFrom, RangeTo), (), ())
};

}
