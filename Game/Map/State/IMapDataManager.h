#pragma once

#include "Game/Map/State/MapData.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// What is saved of the maps.
class IMapDataManager : public virtual Orlamet::IService
{
public:
    /// None when the player was never there. It changes nothing.
    virtual const MapData* LoadMap(int mapId) const = 0;
};

}
