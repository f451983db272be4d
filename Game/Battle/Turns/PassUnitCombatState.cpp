#include "Game/Battle/Turns/PassUnitCombatState.h"

#include <algorithm>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/States/CombatStateMachine.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

Engine::Task<> PassUnitCombatState::Work(BattleContext& context, Engine::CancelToken left)
{
    IUnit& unit = *context.CurrentPlayingUnit;
    unit.OnUnitPassed();
    std::vector<IUnit*>& queue = context.Turn.TurnQueue;
    const auto place = queue.insert(std::ranges::find_if(queue, &IUnit::Passed), &unit);
    // In the row on the screen the unit still stands in front of the queue: behind everybody is one further.
    const bool isLast = place + 1 == queue.end();
    const int index = static_cast<int>(isLast ? queue.end() - queue.begin() : place - queue.begin());
    m_StateMachine.UnitPassed({&unit, context.Turn.UnitsAlreadyPlayed + index});
    co_await context.Delay(TimingSettings().PassDelay, left);
    if (!left.IsCancelled())
        unit.OnUnitDeselected();
}

}
