/*
 * Prepares a row of card slots and relays their events, so that an owner listens to the panel
 * instead of to each slot. Initialize gives the slots their faces and numbers and has to run
 * before a slot is filled; Init decides which of them are open and can be called again. FillSlot
 * and EmptyFilledSlot go through the slots and so reach the listeners, while Clear bypasses them.
 */
#pragma once

#include <functional>
#include <vector>

#include "Game/Cards/Screens/Army/CardSlot.h"
#include "Game/Core/IVardunGameContext.h"

namespace Vardun
{

/// A row of slots, of which the first few are open. TSlot is a kind of `CardSlot<TFace, TCard>`.
template <class TSlot, class TFace, class TCard>
class SlotsPanel : public Engine::Component, public IInitializableContext
{
public:
    Engine::Ref<TFace> CardPrefab;
    std::vector<Engine::Ref<TSlot>> Slots;

    Engine::Event<TSlot&> OnSlotClick;
    Engine::Event<TSlot&> OnEmptySlotClick;
    Engine::Event<TSlot&> OnSlotFilled;
    Engine::Event<TSlot&> OnEmptied;

    /// Once.
    void Initialize(IVardunGameContext& context) override
    {
        int index = 0;
        for (const Engine::Ref<TSlot>& slot : Slots)
        {
            slot->Initialize(*CardPrefab);
            slot->Index = index++;
            // The lambda holds its own copy of the reference, which outlives the loop, and passes
            // on the slot in place of the face.
            slot->OnSlotClick.Add(this, [this, slot](TFace&) { OnSlotClick(*slot); });
            slot->OnEmptySlotClick.Add(this, [this, slot](TFace&) { OnEmptySlotClick(*slot); });
            slot->OnSlotFilled.Add(this, [this, slot](TFace&) { OnSlotFilled(*slot); });
            slot->OnEmptied.Add(this, [this, slot](TFace&) { OnEmptied(*slot); });
        }
    }

    void DeInitialize() override {}

    /// Opens so many slots and locks the others. Their cards stay.
    void Init(int unlockedSlots, const std::function<int(int)>& unlockValueFromIndex)
    {
        // With 3 open slots of 5, indices 0 to 2 are unlocked, and the function is asked for 3 and
        // 4 only.
        for (int i = 0; i < std::ssize(Slots); i++)
            if (i < unlockedSlots)
                UnlockSlot(*Slots[i]);
            else
                LockSlot(*Slots[i], unlockValueFromIndex(i));
    }

    void UnlockSlot(TSlot& slot)
    {
        slot.Locked = false;
        slot.LockedBackground->Owner().SetActive(false);
    }

    void LockSlot(TSlot& slot, int unlockValue)
    {
        slot.Locked = true;
        slot.LockedBackground->Owner().SetActive(true);
        // A value of 0 or less leaves the old text standing.
        if (unlockValue > 0 && slot.LockedText)
            slot.LockedText->SetText(std::to_string(unlockValue));
    }

    /// Tells nobody.
    void Clear()
    {
        for (const Engine::Ref<TSlot>& slot : Slots)
            slot->Clear();
    }

    /// Nothing happens without a slot.
    void FillSlot(TSlot* slot, const TCard& card)
    {
        // Neither a lock nor a card already in the slot is checked here; callers pick the slot,
        // for example with GetFreeSlot.
        if (slot)
            slot->FillSlot(card);
    }

    // An index out of range throws, unlike in GetSlot; a slot that is already empty stays silent.
    void EmptyFilledSlot(int index) { Slots.at(index)->EmptySlot(); }

    // None where there is none.

    TSlot* GetSlot(int index) const { return index >= 0 && index < std::ssize(Slots) ? Slots[index].Get() : nullptr; }

    TSlot* GetSlot(const TCard& card) const
    {
        // Filled has to be asked too, because an emptied slot still remembers its last card.
        return FirstSlot([&](const TSlot& slot) { return slot.Filled && slot.FilledCard() == card; });
    }

    TSlot* GetFreeSlot() const
    {
        return FirstSlot([](const TSlot& slot) { return !slot.Locked && !slot.Filled; });
    }

    bool HasFreeSlot() const { return GetFreeSlot() != nullptr; }

private:
    TSlot* FirstSlot(auto isWanted) const
    {
        for (const Engine::Ref<TSlot>& slot : Slots)
            if (isWanted(*slot))
                return slot.Get();
        return nullptr;
    }

    BOOST_DESCRIBE_CLASS(SlotsPanel, (Engine::Component), (CardPrefab, Slots), (), ())
};

}
