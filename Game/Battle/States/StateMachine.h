#pragma once

#include <functional>
#include <vector>

#include "Engine/Events/Event.h"

namespace Vardun
{

class IState
{
public:
    virtual ~IState() = default;
    virtual void OnStateEnter() = 0;
    virtual void OnStateExit() = 0;
    virtual void Tick() = 0;
};

struct StateTransition
{
    const char* Reason; // for the log
    std::function<bool()> Condition;
    IState* From; // none: from every state
    IState* To;
};

/// Goes from state to state, at most once a tick. States belong to whoever makes them.
class StateMachine
{
public:
    /// Before it happens: the present state (none at the beginning) and the way out of it.
    Engine::Event<const IState*, const StateTransition&> OnStateTransition;

    /// The first way whose condition holds is taken; conditions behind it are not asked.
    void AddTransition(IState& from, IState& to, const char* reason, std::function<bool()> condition);
    /// These are asked before all others.
    void AddAnyTransition(IState& to, const char* reason, std::function<bool()> condition);

    /// At once. Nothing happens when it is the present one.
    void SetState(IState& state);
    /// Takes a way if one is open, then ticks the present state.
    void Tick();
    IState* CurrentState() const { return m_CurrentState; }

private:
    const StateTransition* CheckForTransition() const;

    std::vector<StateTransition> m_StateTransitions;
    std::vector<StateTransition> m_AnyStateTransitions;
    IState* m_CurrentState = nullptr;
};

}
