#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Types/Type.h"

namespace Vardun
{

/// The ranks of the arena and how many trophies each takes.
class ArenaRankConfiguration : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(ArenaRankConfiguration, (Engine::Asset), (), (), ())
};

/// What a new rank brings.
class ArenaRankRewardsConfig : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(ArenaRankRewardsConfig, (Engine::Asset), (), (), ())
};

/// The cards that each rank makes available.
class CardUnlocking : public Engine::Asset
{
    BOOST_DESCRIBE_CLASS(CardUnlocking, (Engine::Asset), (), (), ())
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
