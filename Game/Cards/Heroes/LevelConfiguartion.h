#pragma once

#include <cstdint>
#include <string_view>
#include <utility>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Game/Core/Currencies/CurrencyChange.h"

namespace Vardun
{

struct LevelXPDefintion
{
    std::int64_t LevelCap = 0; // the experience from the level before to this one
    GameCurrencyRewards Rewards;

    BOOST_DESCRIBE_CLASS(LevelXPDefintion, (), (LevelCap, Rewards), (), ())
};

/// The experience that levels take, level 1 first. The last row serves for all beyond.
class LevelConfiguartion : public Engine::Asset
{
public:
    std::vector<LevelXPDefintion> Levels;

    /// All the experience from level 1 to the beginning of this one.
    std::int64_t GetLevelExperience(int level) const;
    /// The same with the first row, which no hero has to earn.
    std::int64_t GetRecursiveExperience(int level) const;
    std::int64_t GetNextLevelExperience(int level) const { return GetLevelExperience(level + 1); }
    /// Which level it leads to, for somebody who has reached one already and can go no further than the highest.
    int GetLevelWith(std::int64_t experience, int reached, int highest) const;
    std::pair<std::int64_t, std::int64_t> GetLevelXPRange(int level) const
    {
        return {GetLevelExperience(level), GetNextLevelExperience(level)};
    }
    GameCurrencyRewards GetLevelReward(int level) const;
    static float GetScoreExperience(float score);

    /// For those who make the table: takes a column of numbers, from level 2 on.
    void Paste(std::string_view lines);

private:
    const LevelXPDefintion& RowOf(int level) const;

    BOOST_DESCRIBE_CLASS(LevelConfiguartion, (Engine::Asset), (Levels), (), ())
};

}
