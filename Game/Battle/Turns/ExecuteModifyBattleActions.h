#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// Carries out what was queued meanwhile, one after the other: somebody is summoned.
class ExecuteModifyBattleActions final : public WorkingCombatState
{
public:
    using WorkingCombatState::WorkingCombatState;
    bool HasActionsInQueue() const;

private:
    Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) override;
};

}
