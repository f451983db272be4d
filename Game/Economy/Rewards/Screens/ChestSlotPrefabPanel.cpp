/*
 * Makes a view for each slot of the service and hands it a fresh snapshot on every update; the
 * view itself finds out what has changed. Initialize must come before OnStart, which asks the
 * service for the number of slots.
 */
#include "Game/Economy/Rewards/Screens/ChestSlotPrefabPanel.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Engine/UI/Button.h"
#include "Packages/Services/Require.h"

namespace Vardun
{

ENGINE_TYPE(ChestSlotPrefabPanel);

void ChestSlotPrefabPanel::Initialize(IVardunGameContext& context)
{
    Require(context.ServiceLocator(), m_Slots);
}

void ChestSlotPrefabPanel::OnStart()
{
    // Begins after the views already made: with 3 views and 4 slots, only index 3 is added.
    for (int index = static_cast<int>(m_Views.size()); index < m_Slots->SlotCount(); index++)
    {
        ChestSlotPrefab& view = Engine::MakeCopy(*m_Prefab, &Owner());
        view.Owner().Name = Engine::Format("Slot{0}", index);
        view.ChestHolder->Get<Engine::Button>()->OnClick.Add(this, [this, index] { m_Slots->OnSlotClicked(index); });
        m_Views.push_back(&view);
    }
    Refresh();
}

void ChestSlotPrefabPanel::OnUpdate()
{
    // DeInitialize clears m_Slots, and later updates then do nothing.
    for (int index = 0; m_Slots && index < std::ssize(m_Views); index++)
        m_Views[index]->Show(m_Slots->GetSlot(index));
}

void ChestSlotPrefabPanel::PromtForUnlock(int slot)
{
    if (const ChestSlot held = m_Slots->GetSlot(slot); held.State == SlotState::Locked)
        m_Slots->TryToUnlock(slot, *held.Chest);
}

}
