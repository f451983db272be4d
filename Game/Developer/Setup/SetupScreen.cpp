/*
 * Runs test battles between two sides that are put together by hand. Initialize fills both side
 * panels and the list of cards; StartCombat then builds a fresh setup from the panels and hands it
 * to Fight, which leads through ground, combat screen and result popup and ends back on this
 * screen.
 */
#include "Game/Developer/Setup/SetupScreen.h"

#include "Game/Battle/IBattleGroundService.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Battle/Setup/CardVardunPlayerSetup.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Game/Core/IVardunConfiguration.h"
#include "Game/Core/Screens/ScreenSettings.h"
#include "Game/Developer/DeveloperTools.h"
#include "Game/Progress/Arena/ArenaObjectRepository.h"
#include "Packages/Screens/IScreenHolder.h"

namespace Vardun
{

ENGINE_TYPE(SetupScreen);
ENGINE_FACT(SetupScreen, (OwnTemplate{"Templates/Developer/SetupScreen"}));

void SetupScreen::Initialize(IVardunGameContext& context)
{
    m_PlayerOneSetup->Init();
    m_PlayerTwoSetup->Init();
    m_UnitOrder->Create(DeveloperTools::Service<IVardunUnitCardService>().GetAllCards());
}

void SetupScreen::StartCombat()
{
    // Checked before anything is built, so a refused start leaves the screen as it was.
    if (!m_PlayerOneSetup->HasUnits() || !m_PlayerTwoSetup->HasUnits())
        return;
    const ArenaObjectRepository& arenas = *DeveloperTools::Service<IVardunConfiguration>().BattleArenas();
    // Forget lets go of the task: StartCombat returns while the battle still goes on.
    Fight({.PlayersSetup = {m_PlayerOneSetup->MakeSide(), m_PlayerTwoSetup->MakeSide()},
           .EnvironmentSetup = arenas.GetObject(-1)})
        .Forget();
}

// The setup is taken by value because the coroutine outlives the caller's temporary.
Engine::Task<> SetupScreen::Fight(CombatSetup setup)
{
    Orlamet::IScreenHolder& screens = DeveloperTools::Screens();
    auto& ground = DeveloperTools::Service<IBattleGroundService>();
    // Must come before the next line, which moves the setup away.
    ground.ShowBattleGround(setup);
    co_await screens.Show(CombatScreen::ID, std::move(setup)).WaitForShow();
    // The combat screen is looked up only after WaitForShow.
    BattleStatistics statistics = co_await screens.GetOnStack<CombatScreen>(false)->WaitToFinish();
    co_await screens.Show(CombatFinishedPopup::ID, {std::move(statistics), {}}).WaitForHide();
    ground.Hide();
    screens.CloseUntil(ID);
}

}
