/*
 * Declares the state that closes a turn; it supplies Work and leaves the rest to
 * WorkingCombatState.
 */
#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// What follows a turn.
class EndTurnCombatState final : public WorkingCombatState
{
public:
    using WorkingCombatState::WorkingCombatState;

private:
    Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) override;
};

}
