#pragma once

#include <boost/describe/enum.hpp>

#include "Engine/Time/TimeSpan.h"
#include "Game/Core/Currencies/CurrencyChange.h"
#include "Packages/Services/IService.h"

namespace Vardun
{

class RewardChest;

enum class SlotState
{
    NotDefined, // counts as empty
    Empty,
    Locked,
    ReadyForUnlock // ready to open
};
BOOST_DESCRIBE_ENUM(SlotState, NotDefined, Empty, Locked, ReadyForUnlock)

/// A slot as it is just now.
struct ChestSlot
{
    SlotState State = SlotState::Empty;
    const RewardChest* Chest = nullptr;
    // Of a locked one:
    bool IsUnlocking = false;
    bool CanStart = false;
    Engine::TimeSpan TimeLeft; // the whole wait before its start
    CurrencyChange Price;      // of not waiting
};

/// Slots in which things take their time. An index outside them throws std::out_of_range.
class ITimedSlotSystem
{
public:
    virtual ~ITimedSlotSystem() = default;

    virtual int SlotCount() const = 0;
    virtual bool HaveEmptySlot() const = 0;
    virtual bool IsSlotFilled(int index) const = 0;
};

/// Where chests that the player has won take their time to open. They come by CHEST_ACQUIRED.
class IVardunChestSlotsService : public virtual Orlamet::IService, public ITimedSlotSystem
{
public:
    virtual ChestSlot GetSlot(int index) const = 0;

    /// A press on its chest: starts it if it may start, opens it if it is ready, and else offers to open it for a
    /// price.
    virtual void OnSlotClicked(int slotIndex) = 0;
    /// Shows that offer.
    virtual void TryToUnlock(int slot, const RewardChest& chest) = 0;
    /// Takes the offer. False, and nothing changed, when the chest is not locked or the player cannot pay.
    virtual bool PayToOpen(int slotIndex) = 0;
};

}
