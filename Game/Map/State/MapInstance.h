#pragma once

#include <memory>

#include "Game/Map/Settings/MapSettings.h"
#include "Game/Map/State/MapData.h"

namespace Vardun
{

/// A map, and where the player stands with it.
struct MapInstance
{
    int MapId = -1;
    int MapRank = 0;
    const MapSettings* Settings = nullptr;
    std::shared_ptr<const MapData> Data; // follows the game; none when it was never played
    bool IsPlayable = false;
    bool IsCurrent = false;
    bool IsNew = false;

    int Id() const { return MapId; }
    /// It was played on a land that is gone, and begins anew.
    bool IsRemade() const { return Data && Data->Land != Settings->Land; }
    /// Nobody has to search a whole map for its last pile.
    float Progress() const
    {
        constexpr float asGoodAsAll = 0.98f;
        const float progress = Data ? Data->Progress() : 0.0f;
        return progress >= asGoodAsAll ? 1.0f : progress;
    }
};

}
