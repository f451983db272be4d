#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// The unit waits: it plays after all who have not waited, and before those who waited earlier.
class PassUnitCombatState final : public WorkingCombatState
{
public:
    using WorkingCombatState::WorkingCombatState;

private:
    Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) override;
};

}
