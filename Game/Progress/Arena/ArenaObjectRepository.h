#pragma once

#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Packages/ScriptableAssets/ScriptableRepository.h"

namespace Vardun
{

/// Where the battles of each arena rank are fought: `GetObject(rank)`.
class ArenaObjectRepository final : public Orlamet::IdBasedScriptableRepository<const BattleEnvironmentSetup*>
{
    using Repository = Orlamet::IdBasedScriptableRepository<const BattleEnvironmentSetup*>;

    BOOST_DESCRIBE_CLASS(ArenaObjectRepository, (Repository), (), (), ())
};

}
