/*
 * Holds a lesson back while the battle runs. OnStartAsync listens for turns, then asks HasCome
 * once a frame until it agrees or the fight is over; the first completes the step, the second
 * cancels the tutorial. OnUnitChanged records whose turn has begun in m_Playing, which the turn
 * conditions read.
 */
#include "Game/Tutorials/Battle/CombatWaitSteps.h"

#include "Engine/Input/Input.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/UI/Sheet.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/IUnitTemplate.h"

namespace Vardun
{

Engine::Task<> CombatWaitStep::OnStartAsync()
{
    if (LetsPlayerAct())
        m_TutorialOverlay->Owner().SetActive(false);
    // Cleared before listening, so that a turn from before this step cannot satisfy it.
    m_Playing = nullptr;
    Service<ICombatEvents>().UnitChanged.Add(this, &CombatWaitStep::OnUnitChanged);

    const Engine::Ref<CombatScreen> screen = Screens().GetOnStack<CombatScreen>(false);
    // IsFighting is asked before HasCome, so a victory counts only if it is seen while the screen
    // still reports a fight.
    while (screen && screen->IsFighting() && !HasCome(*screen))
        co_await Engine::NextFrame();
    if (!screen || !screen->IsFighting())
        throw Engine::OperationCancelled();
    // What the player has opened meanwhile would cover what he is shown.
    for (const Engine::Sheet* sheet : std::vector(Engine::Sheet::All()))
        sheet->OnLeave();
    Complete();
}

void CombatWaitStep::OnEnd()
{
    Service<ICombatEvents>().UnitChanged.Remove(this, &CombatWaitStep::OnUnitChanged);
}

// A tap that is handed on before the unit listens would be lost, and one that is stunned never listens.
bool WaitForPlayerTurn::HasCome(const CombatScreen& screen) const
{
    return m_Playing && m_Playing->PlayerNumber() == 0 && screen.TakesOrders() &&
           Screens().GetTopOnStack() == &screen && !Engine::InputBlock::IsOn();
}

bool WaitForArcherTurn::HasCome(const CombatScreen& screen) const
{
    // The base condition must come first: it guarantees that m_Playing is not null.
    return WaitForPlayerTurn::HasCome(screen) && m_Playing->UnitType()->Ranged;
}

bool WaitForTargetInReach::HasCome(const CombatScreen& screen) const
{
    if (!WaitForPlayerTurn::HasCome(screen))
        return false;
    BattleContext& battle = screen.BattleContext();
    IUnit& unit = *battle.CurrentPlayingUnit;
    const std::vector<IUnit*> enemies = battle.UnitsAgainst(0);
    // The same query as in SelectAttackPositionStep, so a result here means that step has a cell
    // to show.
    return !enemies.empty() &&
           !unit.GetAttackPositions(*enemies.front(), unit.GetAvailableDestinations(battle)).empty();
}

bool WaitForCombatFinish::HasCome(const CombatScreen& screen) const
{
    const BattleContext& battle = screen.BattleContext();
    // A finished game in which the player still has units is taken as won.
    return battle.GameFinished() && !battle.UnitsOf(0).empty();
}

}
