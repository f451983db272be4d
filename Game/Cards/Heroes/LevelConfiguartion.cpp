/*
 * Sums the experience that levels take and finds the level that an amount leads to, with RowOf
 * supplying the row of each level.
 */
#include "Game/Cards/Heroes/LevelConfiguartion.h"

#include <sstream>

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"

ENGINE_TYPE(Vardun::LevelXPDefintion);
ENGINE_TYPE(Vardun::LevelConfiguartion);

namespace Vardun
{

const LevelXPDefintion& LevelConfiguartion::RowOf(int level) const
{
    // Level 1 is index 0, and levels past the table get the last row. Level 0 or an empty table
    // wraps round, and at() throws.
    return Levels.at(std::min(static_cast<std::size_t>(level), Levels.size()) - 1);
}

std::int64_t LevelConfiguartion::GetLevelExperience(int level) const
{
    std::int64_t experience = 0;
    // With caps 50, 100 and 150, level 3 takes 250; GetRecursiveExperience makes it 300.
    for (int reached = 2; reached <= level; reached++)
        experience += RowOf(reached).LevelCap;
    return experience;
}

std::int64_t LevelConfiguartion::GetRecursiveExperience(int level) const
{
    return level < 1 ? 0 : RowOf(1).LevelCap + GetLevelExperience(level);
}

int LevelConfiguartion::GetLevelWith(std::int64_t experience, int reached, int highest) const
{
    // Meeting the threshold is enough: with those caps, 250 leads from level 1 to 3.
    while (reached < highest && experience >= GetNextLevelExperience(reached))
        reached++;
    return reached;
}

GameCurrencyRewards LevelConfiguartion::GetLevelReward(int level) const
{
    return level < 1 ? GameCurrencyRewards() : RowOf(level).Rewards;
}

float LevelConfiguartion::GetScoreExperience(float score)
{
    return Engine::RoundEven(score / 100.0f);
}

void LevelConfiguartion::Paste(std::string_view lines)
{
    std::istringstream numbers{std::string(lines)};
    std::int64_t number = 0;
    // Stops at the first text that is not a number; the remaining rows keep their caps.
    for (std::size_t row = 1; row < Levels.size() && numbers >> number; row++)
        Levels[row].LevelCap = number;
}

}
