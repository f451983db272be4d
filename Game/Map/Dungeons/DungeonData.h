#pragma once

#include <memory>
#include <vector>

#include <boost/describe/class.hpp>

#include "Game/Map/Dungeons/DungeonClass.h"

namespace Vardun
{

class DungeonSettings;
class MapPromotionSettings;

/// How far the player is with a dungeon or a map promotion. It only ever moves on.
enum class DungeonState
{
    Inaccessible, // not found
    Locked,       // not paid
    Unlocked,     // not won
    Finished
};
BOOST_DESCRIBE_ENUM(DungeonState, Inaccessible, Locked, Unlocked, Finished)

struct MapPromotionData
{
    int ID = 0;
    DungeonState State = DungeonState::Inaccessible;
    const MapPromotionSettings* Settings = nullptr; // bound anew at every load
    bool RewardWasClaimed = false;

    BOOST_DESCRIBE_CLASS(MapPromotionData, (), (ID, State, Settings, RewardWasClaimed), (), ())
};

struct DungeonData
{
    /// A promotion as the dungeons' screens show it.
    static DungeonData OfPromotion(const MapPromotionData& promotion, bool openedFromMap);

    int ID = 0;
    DungeonState State = DungeonState::Inaccessible;
    float UnlockArmyPower = 0.0f; // its camps are shares of this
    float Progress = 0.0f;
    bool RawardWasClaimed = false;
    bool CelebrateOnFinish = false;

    std::shared_ptr<const DungeonSettings> Settings;
    bool IsMiniDungeon = false; // a promotion
    bool OpenedFromMap = false;

    Vardun::DungeonClass DungeonClass() const;
    bool IsOpen() const { return State == DungeonState::Unlocked || State == DungeonState::Finished; }
};

}
