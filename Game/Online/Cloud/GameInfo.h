#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// What a player recognises a profile by.
struct GameInfo
{
    std::int64_t ArenaRank = 0;
    Orlamet::SerializableDateTime LastSessionEnded;
    std::int64_t BattlesPlayed = 0;
    std::string Version; // of the application

    GameInfo() = default;
    /// From a cloud profile. What cannot be read stays 0 and empty.
    explicit GameInfo(std::string_view text);
    /// The form it has in a cloud profile.
    std::string ToText() const;

    /// For the player to read.
    std::string GetGameInfoDesc() const;

    static constexpr Engine::StoredName StoredNames[] = {
        {"ArenaRank", "a"}, {"LastSessionEnded", "ls"}, {"BattlesPlayed", "bp"}, {"Version", "v"}};
    BOOST_DESCRIBE_CLASS(GameInfo, (), (ArenaRank, LastSessionEnded, BattlesPlayed, Version), (), ())
};

}
