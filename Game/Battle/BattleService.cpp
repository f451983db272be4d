/*
 * Runs arena battles one after another. Each round goes from a fresh setup through the battle
 * ground and the combat screen to the statistics, which the result popup shows; its answer decides
 * whether the loop goes on. Initialize has to come first, because the coroutines use the two
 * services it fetches without checking them again.
 */
#include "Game/Battle/BattleService.h"

#include "Engine/Content/Content.h"
#include "Game/Battle/IBattleGroundService.h"
#include "Game/Battle/Screen/CombatFinishedPopup.h"
#include "Game/Battle/Screen/CombatScreen.h"
#include "Game/Battle/SkirmishSettings.h"
#include "Game/Screens/IScreenHolderLocator.h"
#include "Packages/Screens/IScreenHolder.h"
#include "Packages/Services/Guard.h"

namespace Vardun
{

void BattleService::Initialize(IVardunGameContext& context)
{
    context.ServiceLocator().Get(m_ScreenHolder);
    context.ServiceLocator().Get(m_BattleGround);
    Orlamet::Guard::ThrowIfNull(m_ScreenHolder);
    Orlamet::Guard::ThrowIfNull(m_BattleGround);
}

Engine::Task<> BattleService::ArenaCombat()
{
    // Reads the old flag and sets it in one step, so a second call during a fight ends at once.
    if (std::exchange(m_IsFighting, true))
        co_return;
    const auto* skirmish = Engine::Content::Load<SkirmishSettings>("Settings/Battle/Skirmish");
    Orlamet::Guard::ThrowIfNull(skirmish);
    // The inner await is the whole battle, the outer one its result popup.
    while (co_await CloseCombatAndShowResult(co_await StartCombat(skirmish->MakeBattle())))
    {
    }
    m_IsFighting = false;
}

Engine::Task<BattleStatistics> BattleService::StartCombat(CombatSetup setup) const
{
    m_BattleGround->ShowBattleGround(setup);
    const auto screen = co_await m_ScreenHolder->GetScreenHolder()->Show(CombatScreen::ID, setup).WaitForShow();
    co_return co_await screen->WaitToFinish();
}

Engine::Task<bool> BattleService::CloseCombatAndShowResult(BattleStatistics statistics) const
{
    Orlamet::IScreenHolder& screens = *m_ScreenHolder->GetScreenHolder();
    const auto shown = screens.Show(CombatFinishedPopup::ID, std::move(statistics));
    const auto popup = co_await shown.WaitForShow();
    // Screen and ground go only after the popup has been shown, so it is already up when they
    // vanish.
    screens.Close(CombatScreen::ID);
    m_BattleGround->Hide();
    co_await shown.WaitForHide();
    co_return popup->WantsAgain();
}

}
