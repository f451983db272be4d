#pragma once

#include <string>

#include "Game/Economy/Rewards/RewardPreview.h"
#include "Game/Map/Dungeons/DungeonData.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// The places on the maps where units are promoted: a gate that is found and paid, and one fight behind it.
class IMapPromotionService : public virtual Orlamet::IService
{
public:
    /// The map or the dungeon that promotes a unit, as the player reads it; empty when none does.
    virtual std::string GetPromotionLocation(const UnitCard& unit) const = 0;
    // Where a promotion lies, in the words of three screens; empty for an unknown id.
    virtual std::string GetPromotionLocation(int mapPromotionID) const = 0;
    virtual std::string GetDungeonEnterScreenCaption(int mapPromotionID) const = 0;
    virtual std::string GetDungeonLocationCaption(int mapPromotionID) const = 0;

    /// The records follow the game.
    virtual const std::vector<MapPromotionData>& GetAllMapPromotions() const = 0;
    /// None for an unknown id; all below throw for one.
    virtual const MapPromotionData* GetMapPromotion(int mapPromotionId) const = 0;

    /// The player has found its gate. Nothing happens when he knew it.
    virtual void SetMapPromotionMet(int mapPromotionId) = 0;
    /// Whether the gate is open now. Only a locked one takes its price.
    virtual bool UnlockMapPromotionGate(int mapPromotionId) = 0;
    /// Its fight is won: the reward is offered, now and at every start until it is claimed.
    virtual void MapPromotionFinished(int mapPromotionId) = 0;

    virtual RewardPreviews GetRewardPreview(int mapPromotionId) const = 0;
    virtual RewardAmounts GetRewards(int mapPromotionId) const = 0;
    virtual void RewardWasClaimed(int mapPromotionId) = 0;
};

}
