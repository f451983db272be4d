#pragma once

#include <vector>

#include "Game/Map/Dungeons/DungeonClass.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class DungeonData;

class IDungeonService : public virtual Orlamet::IService
{
public:
    /// None when the player knows nothing of it.
    virtual const DungeonData* GetDungeon(int id) const = 0;
    virtual std::vector<const DungeonData*> GetDungeons(DungeonClass dungeonClass) const = 0;
};

/// No dungeon can be found yet, so there is nothing to tell of any.
class DungeonService final : public IDungeonService
{
public:
    const DungeonData* GetDungeon(int) const override { return nullptr; }
    std::vector<const DungeonData*> GetDungeons(DungeonClass) const override { return {}; }
};

}
