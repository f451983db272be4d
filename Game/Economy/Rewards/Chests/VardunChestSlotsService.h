#pragma once

#include "Packages/Services/IService.h"

namespace Vardun
{

/// Where chests that the player has won take their time to open.
class IVardunChestSlotsService : public virtual Orlamet::IService
{
public:
    virtual bool HaveEmptySlot() const = 0;
    /// Whether it holds a chest.
    virtual bool IsSlotFilled(int index) const = 0;
};

/// There are no chests to win yet, so all slots are empty.
class VardunChestSlotsService final : public IVardunChestSlotsService
{
public:
    explicit VardunChestSlotsService(int slotCount) : m_SlotCount(slotCount) {}

    bool HaveEmptySlot() const override { return m_SlotCount > 0; }
    bool IsSlotFilled(int) const override { return false; }

private:
    int m_SlotCount;
};

}
