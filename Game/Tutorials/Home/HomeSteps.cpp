/*
 * Two pointing steps for the home screen, which tell their base class what to point at and what to
 * press. The chest step deals with the first slot alone.
 */
#include "Game/Tutorials/Home/HomeSteps.h"

#include "Engine/UI/Button.h"
#include "Game/Economy/Rewards/Screens/ChestSlotPrefab.h"
#include "Game/Economy/Rewards/Screens/ChestSlotPrefabPanel.h"

namespace Vardun
{

Engine::Task<> ChestClickTutorialStep::Prepare()
{
    co_await Engine::WaitGame(0.15f);
}

Engine::SceneObject* ChestClickTutorialStep::FindTarget(BattleScreen& screen)
{
    return Service<IVardunChestSlotsService>().IsSlotFilled(0) ? &screen.ChestSlots->GetSlot(0).Owner() : nullptr;
}

void ChestClickTutorialStep::Press()
{
    // The pointer is on the slot as a whole, but the press goes to the chest holder inside it.
    ClickOn(*triggerScreen->ChestSlots->GetSlot(0).ChestHolder);
}

Engine::SceneObject* BattleButtonGuideTutorialStep::FindTarget(BattleScreen& screen)
{
    return &screen.BattleButton->Owner();
}

}
