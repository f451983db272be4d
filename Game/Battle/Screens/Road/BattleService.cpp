#include "Game/Battle/Screens/Road/BattleService.h"

#include "Engine/Content/Content.h"
#include "Game/Battle/IBattleGroundService.h"
#include "Game/Battle/Screens/CombatFinishedPopup.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Setup/SkirmishSettings.h"
#include "Game/Core/Screens/IScreenHolderLocator.h"
#include "Packages/Logging/LoggingConfiguration.h"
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
    if (std::exchange(m_IsFighting, true))
        co_return;
    const auto* skirmish = Engine::Content::Load<SkirmishSettings>("Settings/Battle/Skirmish");
    try
    {
        Orlamet::Guard::ThrowIfNull(skirmish);
        while (co_await CloseCombatAndShowResult(co_await StartCombat(skirmish->MakeBattle())))
        {
        }
    }
    catch (const std::exception& error)
    {
        Orlamet::LogOf<BattleService>().Error("The battle has to be broken off: ", error.what());
        m_BattleGround->Hide();
    }
    m_IsFighting = false;
}

Engine::Task<BattleStatistics> BattleService::StartCombat(CombatSetup setup) const
{
    m_BattleGround->ShowBattleGround(setup);
    Orlamet::IScreenHolder& screens = *m_ScreenHolder->GetScreenHolder();
    const auto screen = co_await screens.Show(CombatScreen::ID, std::move(setup)).WaitForShow();
    screens.Close(CombatFinishedPopup::ID); // of the battle before
    co_return co_await screen->WaitToFinish();
}

Engine::Task<bool> BattleService::CloseCombatAndShowResult(BattleStatistics statistics) const
{
    Orlamet::IScreenHolder& screens = *m_ScreenHolder->GetScreenHolder();
    const auto popup = co_await screens.Show(CombatFinishedPopup::ID, std::move(statistics)).WaitForShow();
    screens.Close(CombatScreen::ID);
    m_BattleGround->Hide();
    co_return co_await popup->WaitForChoice();
}

}
