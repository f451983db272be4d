#pragma once

#include "Game/Battle/Hooks.h"
#include "Game/Battle/States/StateMachine.h"

namespace Vardun
{

class BattleContext;
class CombatStateMachine;
class CombatTimingSettings;

/// A state of a battle. All battles share the same ones.
class CombatStateBase : public IState
{
public:
    explicit CombatStateBase(CombatStateMachine& stateMachine) : m_StateMachine(stateMachine) {}

    virtual bool Finished() const { return true; }
    void OnStateExit() override {}
    void Tick() override {}

protected:
    BattleContext& Context() const;
    const CombatTimingSettings& TimingSettings() const;

    CombatStateMachine& m_StateMachine;
};

/// A state whose work takes time. The work belongs to one stay: when the state is left earlier, it stops at its next
/// wait, and what is left of it touches no later stay.
class WorkingCombatState : public CombatStateBase
{
public:
    using CombatStateBase::CombatStateBase;

    bool Finished() const override { return m_Finished; }
    void OnStateEnter() override;
    void OnStateExit() override { m_Stay.Cancel(); }

protected:
    /// The token is cancelled when the state is left: it ends pauses, and is asked after every wait.
    virtual Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) = 0;

private:
    Engine::Task<> Stay(BattleContext& context, Engine::CancelToken left);

    Engine::CancelSource m_Stay;
    bool m_Finished = false;
};

}
