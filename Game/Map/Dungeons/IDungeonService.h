#pragma once

#include "Engine/Events/Event.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Game/Economy/Rewards/RewardPreview.h"
#include "Game/Map/Dungeons/DungeonData.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

/// The dungeons: found on a map, unlocked with keys, played on a map of their own, and paid out once. Every change is
/// saved before it is told. An id that no dungeon has gives none, or nothing happens.
class IDungeonService : public virtual Orlamet::IService
{
public:
    /// -1 outside.
    virtual int CurrentDungeon() const = 0;
    /// The unfinished one whose boss the player can meet now. A look into the shop ends his visit, but he comes back
    /// to the same map.
    virtual const DungeonData* DungeonAtStake() const = 0;

    /// The records follow the game. Lists are in the order of the settings.
    virtual const DungeonData* GetDungeon(int id) const = 0;
    virtual std::vector<const DungeonData*> GetDungeons(DungeonClass dungeonClass) const = 0;
    virtual const DungeonSettings* GetSettings(int id) const = 0;
    virtual bool IsFinished(int id) const = 0;
    /// The player has found one.
    virtual bool IsActive() const = 0;

    /// The player has found it. Nothing happens when he knew it.
    virtual void SetDungeonAccessible(int id) = 0;
    /// All of a map that he has not found yet, without a word.
    virtual void GrantDungeonsOf(int mapId) = 0;
    /// Takes the price of a locked one, which is from then on as strong as the army is now. False when it took nothing.
    virtual bool UnlockDungeon(int id) = 0;
    /// Shows its map.
    virtual void EnterDungeon(int id) = 0;
    /// Its boss is beaten: the reward is offered, now and at every start until it is claimed.
    virtual void DungeonFinished(int id) = 0;
    virtual void RewardWasClaimed(int id) = 0;
    virtual void CelebrationDone(int id) = 0;

    virtual const VardunRewardChest* TryGetRewardChest(int id) const = 0;
    /// Rolls the chest for the highest arena reached; the promotions come last.
    virtual RewardAmounts GetRewards(int id) const = 0;
    /// The promotions, then the chest.
    virtual RewardPreviews GetRewardPreview(int id) const = 0;
};

/// For those who watch.
class IDungeonEvents : public virtual Orlamet::IService
{
public:
    Engine::Event<const DungeonData&> OnDungeonEnter;
    Engine::Event<const DungeonData&> OnDungeonExit;
    /// With the price.
    Engine::Event<const DungeonData&, const CurrencyChange&> OnDungeonUnlocked;
};

}
