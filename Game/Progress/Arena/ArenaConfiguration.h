/*
 * Gathers the arena's settings in one asset: the rank table, the rewards of a new rank and the
 * card unlocks.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Types/Type.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"

namespace Vardun
{

class CardUnlocking;
class VardunRewardChest;

/// What a new rank brings.
class ArenaRankRewardsConfig : public Engine::Asset
{
public:
    const VardunRewardChest* ArenaChest = nullptr; // with a row for each rank

private:
    BOOST_DESCRIBE_CLASS(ArenaRankRewardsConfig, (Engine::Asset), (ArenaChest), (), ())
};

class ArenaConfiguration : public Engine::Asset
{
public:
    // All three start as null and are followed without a check when progress is loaded or a new
    // arena is shown, so the asset must have them set.
    const ArenaRankConfiguration* RankConfiguration = nullptr;
    const ArenaRankRewardsConfig* RankRewards = nullptr;
    const CardUnlocking* UnlockConfig = nullptr;

    // Ties each field to the name it is stored under; renaming a field changes the first string,
    // not the second.
    static constexpr Engine::StoredName StoredNames[] = {{"RankConfiguration", "_rankConfiguration"},
                                                         {"RankRewards", "_rankRewards"},
                                                         {"UnlockConfig", "_unlockConfig"}};

private:
    BOOST_DESCRIBE_CLASS(ArenaConfiguration, (Engine::Asset), (RankConfiguration, RankRewards, UnlockConfig), (), ())
};

}
