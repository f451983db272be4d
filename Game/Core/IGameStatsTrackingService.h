#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// What the player has done since the first start.
struct GameStats
{
    int BattlesWon = 0;
    int BattlesLost = 0;
};

class IGameStatsTrackingService : public virtual Orlamet::IService
{
public:
    virtual const Vardun::GameStats& GameStats() const = 0;
};

}
