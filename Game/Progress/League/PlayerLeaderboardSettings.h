#pragma once

#include "Game/Progress/Arena/ArenaConfiguration.h"
#include "Packages/Persistence/SerializableTime.h"

namespace Vardun
{

/// The league of players that the arena shows, most of whom the game makes up.
class PlayerLeaderboardSettings : public Engine::Asset
{
public:
    const ArenaRankConfiguration* ArenaProgres = nullptr;
    std::vector<Orlamet::SerializableTimeSpan> LeagueRankTimers;
    int PlayerCount = 0;
    int RefreshTreshold = 0;

private:
    BOOST_DESCRIBE_CLASS(PlayerLeaderboardSettings, (Engine::Asset),
                         (ArenaProgres, LeagueRankTimers, PlayerCount, RefreshTreshold), (), ())
};

}
