#pragma once

#include "Engine/Events/Event.h"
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

    Engine::Event<> OnAddMapMovementPoints;

    /// For gems, more with each refill of a day. Nothing happens without enough of them.
    virtual void MapMovementPointsRefill(bool isFree) = 0;
    /// Many points at once, for a price that never changes.
    virtual void BulkMapMovementPointsRefill() = 0;
    /// The player has the gems for the next refill.
    virtual bool CanRefillMapMovementPoints() const = 0;
    /// Points are coming back: he has fewer than all.
    virtual bool GetIsMapMovementPointsRefillActive() const = 0;
    /// For watching a video. Nothing happens before the next one is due, and while none can be shown.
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
