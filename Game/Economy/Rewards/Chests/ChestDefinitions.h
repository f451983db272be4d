#pragma once

#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

namespace Vardun
{

class IBattleProgressService;

/// The catalogue of all chests.
class IRewardChestDefinitions
{
public:
    virtual ~IRewardChestDefinitions() = default;

    /// Both: the first, or none.
    virtual const VardunRewardChest* GetVardunChest(int chestId) const = 0;
    virtual const VardunRewardChest* GetByType(const RewardChestType* chestType) const = 0;

    /// Whether a video may double what is in it.
    virtual bool DoubleRewardsAvailable(const RewardChestType* chestType) const = 0;
    /// Whether it goes into a slot, and does not open at once.
    virtual bool IsSLotChest(const VardunRewardChest& chest) const = 0;
    /// For an arena battle that was just won, with a slot empty. Moves the cycle on.
    virtual const VardunRewardChest& GetBattleChest(IBattleProgressService& battleProgress) const = 0;
};

class ChestDefinitions final : public Engine::Asset, public IRewardChestDefinitions
{
public:
    std::vector<const VardunRewardChest*> Chests;
    std::vector<const VardunRewardChest*> TutorialChests; // for the wins before the first arena
    std::vector<const VardunRewardChest*> ArenaChests;    // some of `Chests`, one for each type of the cycle
    std::vector<const RewardChestType*> ChestCycle;
    std::vector<const RewardChestType*> DoubleRewardsTypes;

    const VardunRewardChest* GetVardunChest(int chestId) const override;
    const VardunRewardChest* GetByType(const RewardChestType* chestType) const override;
    bool DoubleRewardsAvailable(const RewardChestType* chestType) const override;
    bool IsSLotChest(const VardunRewardChest& chest) const override;
    const VardunRewardChest& GetBattleChest(IBattleProgressService& battleProgress) const override;

private:
    void CheckFields() override;

    BOOST_DESCRIBE_CLASS(ChestDefinitions, (Engine::Asset),
                         (Chests, TutorialChests, ArenaChests, ChestCycle, DoubleRewardsTypes), (), ())
};

}
