/*
 * Keeps the present state and the ways out of it, and on each tick takes at most one way before
 * ticking the state it ends up in. Ways are asked in the order they were added, those from any
 * state first.
 */
#include "Game/Battle/States/StateMachine.h"

namespace Vardun
{

void StateMachine::AddTransition(IState& from, IState& to, const char* reason, std::function<bool()> condition)
{
    m_StateTransitions.push_back({reason, std::move(condition), &from, &to});
}

void StateMachine::AddAnyTransition(IState& to, const char* reason, std::function<bool()> condition)
{
    m_AnyStateTransitions.push_back({reason, std::move(condition), nullptr, &to});
}

void StateMachine::SetState(IState& state)
{
    if (&state == m_CurrentState)
        return;
    if (m_CurrentState)
        m_CurrentState->OnStateExit();
    // Set between exit and enter, so that a state being entered already sees itself as the present
    // one.
    m_CurrentState = &state;
    state.OnStateEnter();
}

const StateTransition* StateMachine::CheckForTransition() const
{
    for (const StateTransition& transition : m_AnyStateTransitions)
        if (transition.Condition())
            return &transition;
    for (const StateTransition& transition : m_StateTransitions)
        if (transition.From == m_CurrentState && transition.Condition())
            return &transition;
    return nullptr;
}

void StateMachine::Tick()
{
    // This points into the vectors of ways, so listeners of OnStateTransition must not add any:
    // that could move the entry before To is read.
    if (const StateTransition* transition = CheckForTransition())
    {
        OnStateTransition(m_CurrentState, *transition);
        SetState(*transition->To);
    }
    if (m_CurrentState)
        m_CurrentState->Tick();
}

}
