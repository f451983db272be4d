/*
 * Gives states their way to the current battle, and runs the work of a longer state as a task of
 * that battle, bound to a single stay.
 */
#include "Game/Battle/States/CombatStateBase.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/States/CombatStateMachine.h"

namespace Vardun
{

BattleContext& CombatStateBase::Context() const
{
    return *m_StateMachine.Context();
}

const CombatTimingSettings& CombatStateBase::TimingSettings() const
{
    return m_StateMachine.TimingSettings();
}

void WorkingCombatState::OnStateEnter()
{
    m_Finished = false;
    // A new source for each stay: tokens from an earlier one remain cancelled, so its leftover
    // work cannot set m_Finished for this stay.
    m_Stay = {};
    BattleContext& context = Context();
    context.Tasks.Run(Stay(context, m_Stay.Token()));
}

Engine::Task<> WorkingCombatState::Stay(BattleContext& context, Engine::CancelToken left)
{
    co_await Safely([&] { return Work(context, left); });
    if (!left.IsCancelled())
        m_Finished = true;
}

}
