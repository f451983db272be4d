#pragma once

#include "Game/Economy/Rewards/RankRewardsDefinitions.h"
#include "Packages/Services/IGameContext.h"

namespace Vardun
{

class CardUnlocking;
class IDungeonService;
class IPlayerVardun;
class IVardunSpellCardService;

/// Knows what has no more use for the player: spells that need no copies, heroes of the highest rank, and keys when no
/// dungeon is left.
class PlayerNeeds
{
public:
    void Initialize(const Orlamet::ILocator& services);

    bool HasUseFor(const ScriptableGameCard& card) const;
    bool HasUseFor(const GameCurrency& currency) const;
    /// The reward itself, or gold of the same worth.
    std::shared_ptr<IRewardAmount> Fit(const std::shared_ptr<IRewardAmount>& reward) const;
    /// With gold of the same worth in place of all that has no use, whichever card is drawn.
    RankRewardsDefinition Fit(RankRewardsDefinition row, const CardUnlocking& unlocking, int rank) const;

private:
    std::shared_ptr<RewardAmount> Fit(const std::shared_ptr<RewardAmount>& entry, const CardUnlocking& unlocking,
                                      int rank) const;

    const IVardunSpellCardService* m_Spells = nullptr;
    const IPlayerVardun* m_Heroes = nullptr;
    const IDungeonService* m_Dungeons = nullptr;
};

}
