#pragma once

#include <deque>

#include "Game/Economy/Rewards/RewardMessages.h"

namespace Vardun
{

/// Rewards that the player has got and not seen yet. They are shown one after the other, in the order of their coming.
class RewardsAcquiredProvider
{
public:
    void Add(const RewardsAcquiredArgs& rewards) { m_Waiting.push_back(rewards); }

    bool HasRewardsForProcessing() const { return !m_Waiting.empty(); }
    /// The oldest. There must be one.
    const RewardsAcquiredArgs& Rewards() const { return m_Waiting.front(); }
    /// The player has seen the oldest.
    void Consume() { m_Waiting.pop_front(); }

private:
    std::deque<RewardsAcquiredArgs> m_Waiting;
};

}
