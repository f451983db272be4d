#pragma once

#include <vector>

#include "Game/Map/Dungeons/DungeonClass.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class DungeonData;
class MapData;
class MapInstance;

/// What is saved of the maps.
class IMapDataManager : public virtual Orlamet::IService
{
public:
    /// None when the player was never there.
    virtual const MapData* LoadMap(int mapId) const = 0;
};

class IMapService : public virtual Orlamet::IService
{
public:
    /// -1 before the first one.
    virtual int LastMapPlayed() const = 0;
    virtual const MapInstance* GetMap(int id) const = 0;
    virtual std::vector<const MapInstance*> GetMaps() const = 0;
};

class IDungeonService : public virtual Orlamet::IService
{
public:
    /// None when the player knows nothing of it.
    virtual const DungeonData* GetDungeon(int id) const = 0;
    virtual std::vector<const DungeonData*> GetDungeons(DungeonClass dungeonClass) const = 0;
};

// No map can be entered yet, so there is nothing to tell of any.

class MapDataManager final : public IMapDataManager
{
public:
    const MapData* LoadMap(int) const override { return nullptr; }
};

class MapService final : public IMapService
{
public:
    int LastMapPlayed() const override { return -1; }
    const MapInstance* GetMap(int) const override { return nullptr; }
    std::vector<const MapInstance*> GetMaps() const override { return {}; }
};

class DungeonService final : public IDungeonService
{
public:
    const DungeonData* GetDungeon(int) const override { return nullptr; }
    std::vector<const DungeonData*> GetDungeons(DungeonClass) const override { return {}; }
};

}
