/*
 * Plays out a skipped turn: it announces the skip, waits, lets the unit finish and only then
 * counts it as played.
 */
#include "Game/Battle/Turns/SkipUnitCombatState.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

Engine::Task<> SkipUnitCombatState::Work(BattleContext& context, Engine::CancelToken left)
{
    IUnit& unit = *context.CurrentPlayingUnit;
    context.Action.Suppressed = true;
    m_StateMachine.UnitSkipped(unit);
    co_await context.Delay(TimingSettings().SkipDelay, left);
    if (left.IsCancelled())
        co_return;
    co_await Safely([&] { return unit.OnUnitFinishedPlay(true, {}); });
    // Leaving the state during either wait ends the work before the unit is counted.
    if (left.IsCancelled())
        co_return;
    context.Turn.UnitsAlreadyPlayed++;
    context.Action.Suppressed = false;
}

}
