#pragma once

#include "Game/Economy/Rewards/RewardAmount.h"

namespace Vardun
{

class CardUnlocking;

/// The cards that can be drawn at an arena rank, owned or not, by rising id. Rank 0 counts as 1. When it has none of
/// the rarity, the nearest lower rarity that it has stands in, else the nearest higher. Without a rarity: all.
std::vector<const ScriptableGameCard*> CardPool(const CardUnlocking& unlocking, CardRewardType kind,
                                                const GameCardRarity* rarity, int rank);

}
