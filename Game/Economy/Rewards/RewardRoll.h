#pragma once

#include <functional>

#include "Game/Economy/Rewards/RankRewardsDefinitions.h"
#include "Game/Economy/Rewards/RewardPreview.h"

namespace Orlamet
{
class IRandom;
}

namespace Vardun
{

class CardUnlocking;

using CardFilter = std::function<bool(const ScriptableGameCard&)>;

/// One roll of a row, with the cards of an arena rank: currencies first, each currency and card once, nothing empty.
/// A card that is not preferred comes only where no other can.
RewardAmounts RollRewards(
    const RankRewardsDefinition& row, const CardUnlocking& unlocking, int rank, Orlamet::IRandom& random,
    const CardFilter& isPreferred = [](const auto&) { return true; });

/// The least and the most that a roll of the row gives.
RewardPreviews PreviewRewards(const RankRewardsDefinition& row);

/// Adds a reward's amount to that of the same currency or card in the list. False when there is none.
bool AddToEqual(const RewardAmounts& rewards, const IRewardAmount& reward);

}
