#include "Game/Progress/League/PlayerLeaderboardScore.h"

#include "Engine/Random/Random.h"
#include "Engine/Types/Describe.h"

namespace Vardun
{

ENGINE_TYPE(PlayerLeaderboardScore);

void PlayerLeaderboardScore::SetRank(int rank)
{
    m_previousRank = m_Rank == 0 ? Engine::Random::Shared().Range(1, 100) : m_Rank;
    m_Rank = rank;
}

LeaderboardMove PlayerLeaderboardScore::Move() const
{
    if (m_Rank == m_previousRank)
        return LeaderboardMove::Stay;
    return m_Rank < m_previousRank ? LeaderboardMove::Up : LeaderboardMove::Down;
}

}
