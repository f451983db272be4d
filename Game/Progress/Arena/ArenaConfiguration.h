#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Types/Type.h"
#include "Game/Progress/Arena/ArenaRankConfiguration.h"

namespace Vardun
{

class CardUnlocking;

/// What a new rank brings.
class ArenaRankRewardsConfig : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(ArenaRankRewardsConfig, (Engine::Asset), (), (), ())
};

class ArenaConfiguration : public Engine::Asset
{
public:
    const ArenaRankConfiguration* RankConfiguration = nullptr;
    const ArenaRankRewardsConfig* RankRewards = nullptr;
    const CardUnlocking* UnlockConfig = nullptr;

    static constexpr Engine::StoredName StoredNames[] = {{"RankConfiguration", "_rankConfiguration"},
                                                         {"RankRewards", "_rankRewards"},
                                                         {"UnlockConfig", "_unlockConfig"}};

private:
    BOOST_DESCRIBE_CLASS(ArenaConfiguration, (Engine::Asset), (RankConfiguration, RankRewards, UnlockConfig), (), ())
};

}
