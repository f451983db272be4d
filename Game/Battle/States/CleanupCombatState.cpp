/*
 * Empties the field when the state is entered: cells first, then obstacles, then units, all from
 * the context that is still current.
 */
#include "Game/Battle/States/CleanupCombatState.h"

#include "Engine/Objects/SceneObject.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitGenerator.h"

namespace Vardun
{

void CleanupCombatState::OnStateEnter()
{
    ClearCells();
    if (IObstacleGenerator* obstacles = m_StateMachine.ObstacleGenerator())
        obstacles->DestroyObstacles(Context());
    ClearOldUnits(Context());
}

void CleanupCombatState::ClearCells()
{
    const ICellHolder& holder = m_StateMachine.CellHolder();
    for (Cell* cell : holder.Cells())
    {
        m_StateMachine.UnRegisterCell(*cell);
        cell->IsTaken = false;
        cell->UnMark();
    }
    if (Engine::SceneObject* root = holder.GridRoot())
        root->SetActive(false);
}

void CleanupCombatState::ClearOldUnits(BattleContext& context)
{
    // Walks over a copy, so the loop holds even if the battle's own list changes meanwhile.
    for (IUnit* unit : std::vector(context.Units.All()))
    {
        // Unhooked before it is destroyed, so that nothing the unit raises on its way out is
        // treated by the machine as a death in battle.
        m_StateMachine.RemoveUnit(*unit);
        m_StateMachine.UnitGenerator().DestroyUnit(*unit);
    }
    context.Units.Clear();
}

}
