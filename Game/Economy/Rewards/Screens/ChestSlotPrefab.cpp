/*
 * Turns the snapshot of a slot into what is visible, by comparing it with the one shown last. A
 * change of state sets all the parts and, unless it is the first, may play a motion. While nothing
 * but the time moves, only the countdown is written, and only when its seconds differ.
 */
#include "Game/Economy/Rewards/Screens/ChestSlotPrefab.h"

#include "Engine/Animation/Motions.h"
#include "Engine/Animation/Shake.h"
#include "Engine/Sound/Sounds.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Widgets/WaitText.h"
#include "Game/Economy/Rewards/Chests/VardunRewardChest.h"

namespace Vardun
{

ENGINE_TYPE(ChestSlotPrefab);

namespace
{

// The time left is not among these, or every tick of a countdown would set all the parts again.
auto StateOf(const ChestSlot& slot)
{
    return std::tuple(slot.State, slot.Chest, slot.IsUnlocking, slot.CanStart);
}

}

void ChestSlotPrefab::Show(const ChestSlot& slot)
{
    const std::optional<ChestSlot> before = std::exchange(m_Shown, slot);
    const bool hasChanged = !before || StateOf(*before) != StateOf(slot);
    if (hasChanged)
        ShowState(slot);
    if (hasChanged && before)
        ShowChange(*before, slot);
    // Without a snapshot before, hasChanged is true, so the right side reads it only when there is
    // one.
    if (slot.IsUnlocking && (hasChanged || SecondsOf(before->TimeLeft) != SecondsOf(slot.TimeLeft)))
        m_Countdown->SetText(WaitText(slot.TimeLeft));
}

void ChestSlotPrefab::ShowState(const ChestSlot& slot)
{
    const auto show = [](const auto& parts, bool isShown) {
        for (const auto& part : parts)
            part->SetActive(isShown);
    };
    const bool isReady = slot.State == SlotState::ReadyForUnlock;
    show(m_WhenEmpty, !slot.Chest);
    show(m_WhenStartable, slot.CanStart);
    show(m_WhenWaiting, slot.State == SlotState::Locked && !slot.CanStart && !slot.IsUnlocking);
    show(m_WhenUnlocking, slot.IsUnlocking);
    show(m_WhenReady, isReady);
    ChestHolder->SetActive(slot.Chest != nullptr);
    m_Rattle->SetOn(isReady);
    m_Picture->Rect().SetLocalTurn(0.0f);
    if (!slot.Chest)
        return;
    m_Picture->SetPicture(slot.Chest->Graphic);
    // A chest that takes no time gets an empty text, which also wipes that of the chest before.
    for (const auto& label : m_WholeTime)
        label->SetText(slot.Chest->UnlockTime > Engine::TimeSpan() ? WaitText(slot.Chest->UnlockTime) : "");
}

void ChestSlotPrefab::ShowChange(const ChestSlot& from, const ChestSlot& to)
{
    if (!to.Chest)
        return;
    // A new chest grows from nothing; the same one jolts when it starts unlocking or gets ready. A
    // mere change of CanStart moves nothing.
    if (from.Chest != to.Chest)
        Engine::ScaleTo(m_Picture->Rect(), 1.0f, 0.35f).From(0.0f).SetEase(Engine::Ease::OutBack).InRealTime();
    else if (to.IsUnlocking || to.State == SlotState::ReadyForUnlock)
    {
        Engine::PunchScale(m_Picture->Rect(), 0.15f, 0.3f, {.Swings = 5.0f}).InRealTime();
        Engine::Sounds::PlayGroup("ChestShake", {.Volume = 0.6f});
    }
}

}
