/*
 * Empties the queue of battle actions from the front, waiting for each before taking the next; on
 * leaving, the rest stays queued.
 */
#include "Game/Battle/Turns/ExecuteModifyBattleActions.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/States/CombatStateMachine.h"

namespace Vardun
{

bool ExecuteModifyBattleActions::HasActionsInQueue() const
{
    return !Context().Action.ModifyBattleActions.empty();
}

Engine::Task<> ExecuteModifyBattleActions::Work(BattleContext& context, Engine::CancelToken left)
{
    auto& actions = context.Action.ModifyBattleActions;
    while (!actions.empty() && !left.IsCancelled())
    {
        // Taken out before it runs: the local pointer keeps it alive, and actions it queues itself
        // are still carried out by this loop.
        const std::shared_ptr<IModifyBattleAction> action = std::move(actions.front());
        actions.pop_front();
        co_await Safely([&] {
            return action->Execute(context, &m_StateMachine.UnitGenerator(), m_StateMachine.ObstacleGenerator());
        });
    }
}

}
