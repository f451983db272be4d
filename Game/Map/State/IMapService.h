#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Map/State/MapInstance.h"
#include "Game/Map/State/MapLoadSetup.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class IWorldMap;

class MapLoadingException : public std::runtime_error
{
public:
    using std::runtime_error::runtime_error;
};

/// Loads maps, one at a time, and keeps their state. Players get to a map through MapScreen.
class IMapService : public virtual Orlamet::IService
{
public:
    /// -1 and none without a map.
    virtual int LoadedMapId() const = 0;
    virtual const MapInstance* CurrentMap() const = 0;
    virtual IWorldMap* LoadedMap() const = 0;
    /// Never a hidden one; the first map before any was played.
    virtual int LastMapPlayed() const = 0;

    /// Throws for an unknown id.
    virtual MapInstance GetMap(int mapId) const = 0;
    /// All that are not hidden. The player can go to those he has been to, and to `newMapUnlock`.
    virtual std::vector<MapInstance> GetMaps(int newMapUnlock = -1) const = 0;
    /// Of the maps that were played; none before the first.
    virtual const MapSettings* GetMaxRankMapIdReached() const = 0;

    // These three wait for each other.
    /// When it fails, no map is loaded.
    virtual Engine::Task<> LoadMap(MapLoadSetup setup) = 0;
    virtual Engine::Task<> UnloadCurrentMap() = 0;
    /// As if the player had never been there.
    virtual Engine::Task<> ClearMap(int mapId) = 0;

    /// Notes that an object is gone, also on a map that is not loaded.
    virtual void UseUp(int mapId, int interactableId) = 0;

    // These do nothing without a map.
    virtual void ShowMap() = 0;
    virtual void HideMap() = 0;
    /// False when it is claimed, not reached or not there.
    virtual bool ClaimProgressReward(int index) = 0;
    virtual void MovePlayerToOrigin() = 0;
    virtual void SaveState() = 0;
};

}
