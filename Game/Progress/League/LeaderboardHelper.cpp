/*
 * Makes rivals with random scores and invented names, and converts between leagues and achievement
 * ids. Names are drawn from a pool kept in the helper; excluded names are struck from it, and it
 * is refilled once it is empty.
 */
#include "Game/Progress/League/LeaderboardHelper.h"

#include "Engine/Text/Format.h"
#include "Packages/Utilities/Collections/RandomPicks.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

namespace
{

/// A name is one of the first halves and one of the second, which must not begin with the letter that the first ends
/// with.
constexpr const char* USERNAMES[2][26] = {
    {"Ash",    "Bram", "Crow", "Dusk",  "Elm",  "Fen",   "Glen",  "Holt",  "Iron", "Jasper", "Kite", "Lark",  "Moor",
     "Nettle", "Oak",  "Pike", "Quill", "Rook", "Stone", "Thorn", "Umber", "Vane", "Wolf",   "Yew",  "Ember", "Sedge"},
    {"foot", "helm", "wick", "bane", "brook", "cloak", "dale",  "fell",  "ford", "gate",  "hand", "heart", "hill",
     "horn", "lock", "mane", "mark", "mere",  "ridge", "combe", "brand", "spur", "stead", "ward", "well",  "wood"}};

// A league of value 1 has the id 8, and 8 leads back to 1. Both conversions must use the same
// offset.
constexpr int AchievementOffset = 7;

bool HasAchievement(LeaderboardLeague league)
{
    return LeaderboardLeague::Bronze <= league && league <= LeaderboardLeague::Diamond;
}

}

LeaderboardRow LeaderboardHelper::CreatePlayer(const Names& excluded, int minScore, int maxScore)
{
    auto bot = std::make_shared<PlayerLeaderboardScore>();
    bot->Username = GetUsername(excluded);
    // The id is built from the name, so the name has to be chosen first.
    bot->Id = Engine::Format("Bot {0}", bot->Username);
    bot->Score = Engine::Random::Shared().Range(minScore, maxScore);
    return bot;
}

LeaderboardRows LeaderboardHelper::CreateRandomPlayers(int count, int minScore, int maxScore, const Names& excluded)
{
    LeaderboardRows bots;
    for (int i = 0; i < count; i++)
        bots.push_back(CreatePlayer(minScore, maxScore));
    for (const LeaderboardRow& bot : bots)
        if (Orlamet::Contains(excluded, bot->Username))
            bot->Username = GetUsername(excluded);
    return bots;
}

std::string LeaderboardHelper::GetUsername(const Names& excluded)
{
    const auto isExcluded = [&](const std::string& name) { return Orlamet::Contains(excluded, name); };
    // Struck names stay out of the pool until the next refill, even if a later call doesn't
    // exclude them.
    std::erase_if(m_usernames, isExcluded);
    if (m_usernames.empty())
    {
        Refill();
        // The refill brings excluded names back, so they have to be struck again before the draw.
        std::erase_if(m_usernames, isExcluded);
    }
    return Orlamet::PickRandom(m_usernames);
}

// Of the 26 * 26 = 676 pairs, 27 clash and 649 remain: "Ash" takes "foot" but not "helm". It only
// appends, so calling it on a pool that isn't empty would add names twice.
void LeaderboardHelper::Refill()
{
    for (const std::string_view first : USERNAMES[0])
        for (const std::string_view second : USERNAMES[1])
            if (first.back() != second.front())
                m_usernames.push_back(std::string(first).append(second));
}

int LeaderboardHelper::GetLeaderboarAchivmentId(LeaderboardLeague league)
{
    // 0 stands for a league without an achievement.
    return HasAchievement(league) ? static_cast<int>(league) + AchievementOffset : 0;
}

LeaderboardLeague LeaderboardHelper::GetLeaderboarAchievmentLeague(int id)
{
    const auto league = static_cast<LeaderboardLeague>(id - AchievementOffset);
    // The id is checked only after the conversion, so one that belongs to no league from Bronze to
    // Diamond gives `NotSpecified`.
    return HasAchievement(league) ? league : LeaderboardLeague::NotSpecified;
}

}
