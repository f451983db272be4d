#pragma once

#include <memory>
#include <string>
#include <vector>

#include <boost/describe/enum.hpp>

#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Core/StaticArgs.h"

namespace Vardun
{

class IRewardAmount;
class RewardChest;

/// A chest that waited in a slot was opened before its time.
struct ChestSlotUnlockedArgs : StaticArgs<ChestSlotUnlockedArgs>
{
    int SlotIndex = 0;
    const RewardChest* Chest = nullptr;
    CurrencyChange Cost;

    static const ChestSlotUnlockedArgs& Create(int slotIndex, const RewardChest& chest, const CurrencyChange& cost)
    {
        ChestSlotUnlockedArgs& args = Instance();
        args.SlotIndex = slotIndex;
        args.Chest = &chest;
        args.Cost = cost;
        return args;
    }
};

/// What the player got something for.
enum class RewardSource
{
    Chest,
    Quest,
    Video,
    Shop,
    Battle,
    Challenge,
    CrossPromo
};
BOOST_DESCRIBE_ENUM(RewardSource, Chest, Quest, Video, Shop, Battle, Challenge, CrossPromo)

/// The player has got something.
struct RewardsAcquiredArgs : StaticArgs<RewardsAcquiredArgs>
{
    std::vector<std::shared_ptr<IRewardAmount>> Rewards;
    RewardSource Source = RewardSource::Chest;
    int SourceId = 0;
    std::string SourceName;
    std::string SourceLocalizedMessage;

    static const RewardsAcquiredArgs& Create(std::vector<std::shared_ptr<IRewardAmount>> rewards, RewardSource source,
                                             int sourceId, std::string sourceName, std::string localizedMessage = {})
    {
        RewardsAcquiredArgs& args = Instance();
        args.Rewards = std::move(rewards);
        args.Source = source;
        args.SourceId = sourceId;
        args.SourceName = std::move(sourceName);
        args.SourceLocalizedMessage = std::move(localizedMessage);
        return args;
    }
};

}
