/*
 * Declares the slot service together with its saved record and its slots in memory. The record
 * holds plain numbers and the slots hold pointers to catalogue chests; Read turns the one into the
 * other and Save goes the opposite way. The services found by Initialize, like each slot's Wait,
 * are null until it has run, so clicks, payments and incoming chests have to come after it.
 */
#pragma once

#include <memory>
#include <vector>

#include "Game/Core/IVardunGameContext.h"
#include "Game/Core/Time/SavedWait.h"
#include "Game/Economy/Rewards/Chests/IVardunChestSlotsService.h"
#include "Packages/Persistence/BasicDataStorage.h"

namespace Vardun
{

class IBattleProgressService;
class ILocalNotificationService;
class IRewardChestDefinitions;
class ISavePoint;
class IScreenHolderLocator;
class IVardunRewardService;
class VardunRewardChest;
struct ChestSlotUnlockedArgs;

struct ChestSlotData
{
    int State = 0; // a SlotState, unless the record is old or damaged
    // 0 is written for an empty slot.
    int ChestId = 0;

    BOOST_DESCRIBE_CLASS(ChestSlotData, (), (State, ChestId), (), ())
};

/// The saved record.
struct ChestSlots
{
    std::vector<ChestSlotData> Slots;

    /// The first version numbered its states otherwise.
    static ChestSlots FromOld(ChestSlots old);

    BOOST_DESCRIBE_CLASS(ChestSlots, (), (Slots), (), ())
};

class VardunChestSlotsService final : public IVardunChestSlotsService,
                                      public Orlamet::IInitializable<Orlamet::IGameContext>,
                                      public Orlamet::IStarteable
{
public:
    // Takes over the storage, but keeps the timers manager by reference, so that one must outlive
    // the service.
    VardunChestSlotsService(int slotCount, Orlamet::ITimersManager& timersManager,
                            std::unique_ptr<Orlamet::IDataStorage<ChestSlots>> dataStorage, int concurrentUnlocks);

    void Initialize(Orlamet::IGameContext& context) override;
    void DeInitialize() override;
    void OnStart() override;

    int SlotCount() const override { return static_cast<int>(m_Slots.size()); }
    bool HaveEmptySlot() const override { return FirstEmptySlot() >= 0; }
    bool IsSlotFilled(int index) const override { return SlotAt(index).Chest != nullptr; }
    ChestSlot GetSlot(int index) const override;

    void OnSlotClicked(int slotIndex) override;
    void TryToUnlock(int slot, const RewardChest& chest) override;
    bool PayToOpen(int slotIndex) override;

private:
    // Without a Chest the slot is empty; with one it is locked, or ready when IsReady is set.
    // Among locked slots, a running Wait tells a started chest from one that still has to be
    // clicked.
    struct Slot
    {
        const VardunRewardChest* Chest = nullptr;
        bool IsReady = false;
        std::unique_ptr<SavedWait> Wait;
    };

    const Slot& SlotAt(int index) const;
    /// -1 when there is none.
    int FirstEmptySlot() const;
    // Looks into each slot's Wait, so it needs Initialize to have run.
    bool MayStartAnother() const;

    /// Without a chest when the entry is empty or makes no sense.
    Slot Read(const ChestSlotData& saved) const;
    // Expects Chest and IsReady to be filled from the record already, as they decide between going
    // on and cancelling.
    void Resume(Slot& slot);
    void Save();

    /// Into the first empty slot. With none empty it opens at once.
    void Store(const VardunRewardChest& chest, bool isReady);
    void StartUnlocking(Slot& slot);
    void MakeReady(Slot& slot);
    // The slot must hold a chest.
    void Open(Slot& slot);

    void HandleChestAcquired(const RewardChest& chest);
    void HandleChestUnlocked(const ChestSlotUnlockedArgs& args);

    // Sized once in the constructor and not resized after, so the indexes in the wait callbacks
    // stay valid.
    std::vector<Slot> m_Slots;
    Orlamet::ITimersManager& m_Timers;
    const std::unique_ptr<Orlamet::IDataStorage<ChestSlots>> m_DataStorage;
    // With 0 or less, only chests that need no wait can start.
    const int m_ConcurrentUnlocks;

    const IRewardChestDefinitions* m_Chests = nullptr;
    IVardunRewardService* m_Rewards = nullptr;
    IBattleProgressService* m_Progress = nullptr;
    ILocalNotificationService* m_Notifications = nullptr;
    IScreenHolderLocator* m_Screens = nullptr;
    ISavePoint* m_SavePoint = nullptr;
};

}
