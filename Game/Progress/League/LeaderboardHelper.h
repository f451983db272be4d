#pragma once

#include "Game/Progress/League/PlayerLeaderboardScore.h"

namespace Vardun
{

/// Makes up the player's rivals. No name comes twice until all have come.
class LeaderboardHelper
{
public:
    using Names = std::vector<std::string>;

    /// `maxScore` is never reached.
    static LeaderboardRow CreatePlayer(int minScore, int maxScore) { return CreatePlayer({}, minScore, maxScore); }
    static LeaderboardRow CreatePlayer(const Names& excluded, int minScore, int maxScore);
    static LeaderboardRows CreateRandomPlayers(int count, int minScore, int maxScore, const Names& excluded = {});
    static std::string GetUsername(const Names& excluded = {});

    /// 0 for a league without an achievement.
    static int GetLeaderboarAchivmentId(LeaderboardLeague league);
    static LeaderboardLeague GetLeaderboarAchievmentLeague(int id);

private:
    static void Refill();

    static inline Names m_usernames;
};

}
