#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// Everybody enters the battle; then it is announced.
class StartCombatState final : public WorkingCombatState
{
public:
    using WorkingCombatState::WorkingCombatState;

private:
    Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) override;
};

}
