#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

class GameCurrency;

/// Walking on maps costs points, which come back with time, for gems and for watching videos.
class IPlayerMapMovementPointsService : public virtual Orlamet::IService
{
public:
    struct RefillCost
    {
        int Gems = 0;
        int Index = 0; // of the price among those of a day
    };

    /// For gems, more with each refill of a day. Nothing happens without enough of them.
    virtual void MapMovementPointsRefill(bool isFree) = 0;
    /// For watching a video. Nothing happens before the next one is due.
    virtual void MapMovementPointsRefill_Ads() = 0;
    /// Seconds until then; below 1 it is due.
    virtual int GetAdCooldownRemaining() const = 0;
    virtual float GetBulkRefillGemCostMultiplier() const = 0;
    /// Of the next refill, or the price from which that of a bulk refill is reckoned.
    virtual RefillCost GetMovementRefillCost(bool cheapest) const = 0;
    virtual float GetRemainingSecondsToNextMapMovementPoints() const = 0;
    virtual const GameCurrency& GetMapMovementPointsID() const = 0;
    virtual void ResetMapMovementPoints() = 0;
    virtual void ResetMovementPointsRefreshTime() = 0;
};

}
