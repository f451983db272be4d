#pragma once

#include <vector>

#include "Game/Core/IVardunGameContext.h"
#include "Game/Economy/Rewards/Screens/ChestSlotPrefab.h"

namespace Vardun
{

/// The chest slots of the home screen, which initialises, starts and updates it. It keeps no state.
class ChestSlotPrefabPanel final : public Engine::Component
{
public:
    void Initialize(IVardunGameContext& context);
    void DeInitialize() { m_Slots = nullptr; }
    /// Makes a view for each slot.
    void OnStart();
    void OnUpdate();
    /// Also after a change of the language.
    void Refresh() { OnUpdate(); }

    /// Throws for an index outside the slots.
    ChestSlotPrefab& GetSlot(int index) const { return *m_Views.at(index); }
    /// Offers to open the slot's chest for a price.
    void PromtForUnlock(int slot);

private:
    Engine::Ref<ChestSlotPrefab> m_Prefab;

    std::vector<Engine::Ref<ChestSlotPrefab>> m_Views;
    IVardunChestSlotsService* m_Slots = nullptr;

    BOOST_DESCRIBE_CLASS(ChestSlotPrefabPanel, (Engine::Component), (), (), (m_Prefab))
};

using VardunChestSlotPanel = ChestSlotPrefabPanel;

}
