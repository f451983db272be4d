/*
 * Checks chest assets and throws when a link is missing that other code follows without asking.
 */
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Currencies/GameCurrency.h"

namespace Vardun
{

ENGINE_TYPE(RewardChestType);
ENGINE_TYPE(RewardChest);
ENGINE_TYPE(VardunRewardChest);

void RewardChest::CheckFields()
{
    if (!Type)
        throw std::invalid_argument("A chest needs its type");
    // Comes after the check above, because the fallback picture is read through Type.
    if (!Graphic)
        Graphic = Type->Icon;
}

void VardunRewardChest::CheckFields()
{
    if (!Chest || !RankRewards)
        throw std::invalid_argument("A chest needs its kind and its contents");
}

}
