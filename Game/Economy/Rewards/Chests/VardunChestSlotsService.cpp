/*
 * Keeps won chests in a fixed row of slots, runs their waits and opens them through the reward
 * service. A chest arrives by message and goes into the first empty slot; a click starts its wait,
 * the end of the wait marks it ready, and opening it empties the slot before the contents are
 * given. The record holds only a state and a chest id for each slot, while the running time
 * belongs to the slot's SavedWait. Initialize has to run before OnStart, because it creates the
 * waits that OnStart resumes or cancels.
 */
#include "Game/Economy/Rewards/Chests/VardunChestSlotsService.h"

#include "Engine/Types/Describe.h"
#include "Game/Core/ChannelId.h"
#include "Game/Core/Currencies/GameCurrency.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Notifications/LocalNotificationService.h"
#include "Game/Core/Saving/ISavePoint.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Game/Economy/Rewards/Chests/ChestDefinitions.h"
#include "Game/Economy/Rewards/IVardunRewardService.h"
#include "Game/Economy/Rewards/RewardMessages.h"
#include "Game/Economy/Rewards/Screens/ChestUnlockPopup.h"
#include "Game/Progress/Arena/IBattleProgressService.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Messages/Messages.h"
#include "Packages/Services/Require.h"
#include "Packages/Timers/ITimeService.h"
#include "Packages/Utilities/Collections/Searches.h"

namespace Vardun
{

ENGINE_TYPE(ChestSlotData);
ENGINE_TYPE(ChestSlots);

using Orlamet::Messages;

namespace
{

constexpr const char* SlotSourceName = "Chest_Slot";

/// Falls with the time, and is 0 only when the wait is over.
CurrencyChange UnlockPrice(const RewardChest& chest, Engine::TimeSpan left)
{
    // Keeps the division below from a zero wait; such a chest costs nothing.
    if (chest.UnlockTime <= Engine::TimeSpan())
        return {chest.UnlockCost.Currency, 0};
    // Rounded up, so a started remainder still costs something: at 100 for 8 hours, 1 hour left
    // gives 12.5 and thus 13.
    return {chest.UnlockCost.Currency, static_cast<int>(std::ceil(chest.UnlockCost.Value * (left / chest.UnlockTime)))};
}

}

ChestSlots ChestSlots::FromOld(ChestSlots old)
{
    using enum SlotState;
    // The index is the old number and the entry its present meaning: an old 4 becomes Locked, now
    // 2, and an old 5 becomes ReadyForUnlock, now 3. Numbers outside 0 to 5 become NotDefined,
    // which is read as an empty slot.
    constexpr SlotState states[] = {NotDefined, NotDefined, Empty, Empty, Locked, ReadyForUnlock};
    for (ChestSlotData& slot : old.Slots)
        slot.State =
            static_cast<int>(slot.State >= 0 && slot.State < std::ssize(states) ? states[slot.State] : NotDefined);
    return old;
}

// A negative count gives no slots; unclamped it would turn into a huge vector size. The slots have
// no Wait until Initialize.
VardunChestSlotsService::VardunChestSlotsService(int slotCount, Orlamet::ITimersManager& timersManager,
                                                 std::unique_ptr<Orlamet::IDataStorage<ChestSlots>> dataStorage,
                                                 int concurrentUnlocks)
    : m_Slots(std::max(slotCount, 0)), m_Timers(timersManager), m_DataStorage(std::move(dataStorage)),
      m_ConcurrentUnlocks(concurrentUnlocks)
{
}

void VardunChestSlotsService::Initialize(Orlamet::IGameContext& context)
{
    const Orlamet::ILocator& services = context.ServiceLocator();
    m_Chests = Orlamet::Require<IVardunConfiguration>(services).ChestDefinitions();
    Require(services, m_Rewards, m_Progress, m_Notifications, m_Screens, m_SavePoint);

    const auto& time = Orlamet::Require<Orlamet::ITimeService>(services);
    // The key carries the index, so a saved wait belongs to the slot and not to the chest in it.
    // The callback captures the index and looks the slot up when the wait ends.
    for (int index = 0; index < SlotCount(); index++)
        m_Slots[index].Wait = std::make_unique<SavedWait>(m_Timers, time, Engine::Format("ChestSlot_{0}", index),
                                                          [this, index] { MakeReady(m_Slots[index]); });
    Messages::Subscribe(ChannelId::CHEST_ACQUIRED, this, &VardunChestSlotsService::HandleChestAcquired);
    Messages::Subscribe(ChannelId::CHEST_UNLOCKED, this, &VardunChestSlotsService::HandleChestUnlocked);
}

void VardunChestSlotsService::DeInitialize()
{
    Messages::Unsubscribe(ChannelId::CHEST_ACQUIRED, this, &VardunChestSlotsService::HandleChestAcquired);
    Messages::Unsubscribe(ChannelId::CHEST_UNLOCKED, this, &VardunChestSlotsService::HandleChestUnlocked);
}

void VardunChestSlotsService::OnStart()
{
    std::vector<Slot> surplus;
    const ChestSlots record = m_DataStorage->TryLoadData().value_or(ChestSlots());
    // Entries are matched to slots by position. With 4 slots and 6 entries, the first four fill
    // slots 0 to 3, and chests in the last two become surplus.
    for (int index = 0; const ChestSlotData& saved : record.Slots)
    {
        Slot read = Read(saved);
        if (index < SlotCount())
        {
            // Copied field by field, since Read returns a Slot without a Wait and assigning it
            // whole would drop the one made in Initialize.
            m_Slots[index].Chest = read.Chest;
            m_Slots[index++].IsReady = read.IsReady;
        }
        else if (read.Chest)
            surplus.push_back(std::move(read));
    }
    // Comes before the surplus is placed: it cancels leftover waits of empty slots, which a chest
    // stored there first would otherwise take over.
    for (Slot& slot : m_Slots)
        Resume(slot);
    for (const Slot& homeless : surplus)
        Store(*homeless.Chest, homeless.IsReady);
    // Store does not save when it opens a chest for lack of room. Without this save the old record
    // would still list that chest, and the next start would give it again.
    if (!surplus.empty())
        Save();
}

VardunChestSlotsService::Slot VardunChestSlotsService::Read(const ChestSlotData& saved) const
{
    const auto state = static_cast<SlotState>(saved.State);
    if (state == SlotState::NotDefined || state == SlotState::Empty)
        return {};
    const VardunRewardChest* chest = m_Chests->GetVardunChest(saved.ChestId);
    // An unknown state, such as 7, or an id that the catalogue does not have falls through to the
    // warning, and the slot comes back empty.
    if (chest && (state == SlotState::Locked || state == SlotState::ReadyForUnlock))
        return {chest, state == SlotState::ReadyForUnlock};
    Orlamet::LogOf<VardunChestSlotsService>().Warn("A slot with the state ", saved.State, " and the chest ",
                                                   saved.ChestId, " is emptied");
    return {};
}

void VardunChestSlotsService::Resume(Slot& slot)
{
    // Neither an empty slot nor a ready one has anything to wait for, so a wait left under this
    // slot's key is dropped.
    if (!slot.Chest || slot.IsReady)
        return slot.Wait->Cancel();
    slot.Wait->Resume(slot.Chest->Chest->UnlockTime);
    // A locked chest may not have been started yet; only a running wait has a timer to announce.
    if (slot.Wait->IsRunning())
        m_Notifications->RegisterNotification(NotificationsHelper::ChestReadyNotificationId, *slot.Wait->Timer());
}

void VardunChestSlotsService::Save()
{
    // The position in the record is the slot's index, so empty slots are written too, with the id
    // 0. Leaving them out would shift the later chests on the next load.
    ChestSlots record;
    for (int index = 0; index < SlotCount(); index++)
    {
        const ChestSlot slot = GetSlot(index);
        record.Slots.push_back({static_cast<int>(slot.State), slot.Chest ? slot.Chest->Id : 0});
    }
    m_DataStorage->SaveData(std::move(record));
}

const VardunChestSlotsService::Slot& VardunChestSlotsService::SlotAt(int index) const
{
    if (index < 0 || index >= SlotCount())
        throw std::out_of_range(Engine::Format("Incorrect slot index {0} slots count {1}", index, SlotCount()));
    return m_Slots[index];
}

int VardunChestSlotsService::FirstEmptySlot() const
{
    return Orlamet::IndexOf(m_Slots, [](const Slot& slot) { return !slot.Chest; });
}

bool VardunChestSlotsService::MayStartAnother() const
{
    // Counts the running waits, not the locked chests. With one allowed, a single running wait
    // makes this 1 < 1, and no other may start.
    return std::ranges::count_if(m_Slots, [](const Slot& slot) { return slot.Wait->IsRunning(); }) <
           m_ConcurrentUnlocks;
}

ChestSlot VardunChestSlotsService::GetSlot(int index) const
{
    const Slot& slot = SlotAt(index);
    if (!slot.Chest)
        return {};
    const RewardChest& chest = *slot.Chest->Chest;
    if (slot.IsReady)
        return {SlotState::ReadyForUnlock, &chest};

    const bool isUnlocking = slot.Wait->IsRunning();
    // A chest without a wait may start even when the limit is reached, since it never takes up a
    // running wait.
    const bool needsNoWait = chest.UnlockTime <= Engine::TimeSpan();
    // Before the start the whole wait is left, so the price is the full cost.
    const Engine::TimeSpan left = isUnlocking ? slot.Wait->Left() : chest.UnlockTime;
    return {.State = SlotState::Locked,
            .Chest = &chest,
            .IsUnlocking = isUnlocking,
            .CanStart = !isUnlocking && (needsNoWait || MayStartAnother()),
            .TimeLeft = left,
            .Price = UnlockPrice(chest, left)};
}

void VardunChestSlotsService::OnSlotClicked(int slotIndex)
{
    // GetSlot throws on a bad index, so the direct accesses to m_Slots below stay in range. A
    // chest that is already unlocking has CanStart false and so gets the offer, as does one held
    // back by the limit; an empty slot matches no branch.
    const ChestSlot slot = GetSlot(slotIndex);
    if (slot.State == SlotState::ReadyForUnlock)
        Open(m_Slots[slotIndex]);
    else if (slot.CanStart)
        StartUnlocking(m_Slots[slotIndex]);
    else if (slot.Chest)
        TryToUnlock(slotIndex, *slot.Chest);
}

void VardunChestSlotsService::TryToUnlock(int slot, const RewardChest& chest)
{
    // The popup gets the price of this moment. PayToOpen works it out anew, so the player pays
    // what the time left is worth then.
    m_Screens->GetScreenHolder()->Show(ChestUnlockPopup::ID, {slot, &chest, GetSlot(slot).Price});
}

bool VardunChestSlotsService::PayToOpen(int slotIndex)
{
    const ChestSlot slot = GetSlot(slotIndex);
    const GameCurrency* currency = slot.Price.Currency;
    // The spending stands last, so that nothing is taken unless the slot holds a locked chest with
    // a currency to pay in.
    if (slot.State != SlotState::Locked || !currency || !currency->TryToSpend(slot.Price.Value, "Chest_Unlock"))
        return false;
    NotificationsHelper::Cancel(NotificationsHelper::ChestReadyNotificationId);
    // The chest is not opened here: HandleChestUnlocked does that when it receives this message.
    Messages::Publish(ChannelId::CHEST_UNLOCKED, ChestSlotUnlockedArgs::Create(slotIndex, *slot.Chest, slot.Price));
    return true;
}

void VardunChestSlotsService::Store(const VardunRewardChest& chest, bool isReady)
{
    const int empty = FirstEmptySlot();
    if (empty < 0)
        return m_Rewards->OpenChest(chest, m_Progress->MaxArenaReached(), SlotSourceName);
    m_Slots[empty].Chest = &chest;
    m_Slots[empty].IsReady = isReady;
    Save();
}

void VardunChestSlotsService::StartUnlocking(Slot& slot)
{
    const Engine::TimeSpan wait = slot.Chest->Chest->UnlockTime;
    // No timer is started for a wait of zero; the chest turns ready at once, and the next click
    // opens it.
    if (wait <= Engine::TimeSpan())
        return MakeReady(slot);
    slot.Wait->Start(wait);
    // The slot's entry stays Locked with the same id, so Save would write nothing new; what has
    // changed is the wait.
    m_SavePoint->SaveSoon();
    m_Notifications->RegisterNotification(NotificationsHelper::ChestReadyNotificationId, *slot.Wait->Timer());
    NotificationsHelper::SetNotification(NotificationsHelper::ChestReadyNotificationId, Engine::DateTime::Now() + wait);
}

void VardunChestSlotsService::MakeReady(Slot& slot)
{
    // Reached both from the end of a wait and straight from StartUnlocking. Saving here keeps the
    // chest ready after a restart.
    slot.IsReady = true;
    Save();
}

void VardunChestSlotsService::Open(Slot& slot)
{
    // The slot is emptied and saved before the contents are given, so whatever the reward service
    // sets off finds no chest here to open again. The reference stays valid because the slot only
    // points to the chest.
    const VardunRewardChest& chest = *std::exchange(slot.Chest, nullptr);
    slot.IsReady = false;
    slot.Wait->Cancel();
    Save();
    m_Rewards->OpenChest(chest, m_Progress->MaxArenaReached(), SlotSourceName);
}

void VardunChestSlotsService::HandleChestAcquired(const RewardChest& chest)
{
    // The message brings only the chest's kind; the id leads to the catalogue entry that also has
    // the contents, which opening needs.
    if (const VardunRewardChest* known = m_Chests->GetVardunChest(chest.Id))
        Store(*known, false);
    else
        Orlamet::LogOf<VardunChestSlotsService>().Error("The chest ", chest.Id, " is not in the catalogue");
}

void VardunChestSlotsService::HandleChestUnlocked(const ChestSlotUnlockedArgs& args)
{
    const Slot& slot = SlotAt(args.SlotIndex);
    // Opens only if the slot still holds the chest that the message names; if it was emptied or
    // holds a different one by then, nothing happens.
    if (slot.Chest && slot.Chest->Chest == args.Chest)
        Open(m_Slots[args.SlotIndex]);
}

}
