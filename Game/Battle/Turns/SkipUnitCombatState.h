#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// The unit gives up the rest of its play.
class SkipUnitCombatState final : public WorkingCombatState
{
public:
    using WorkingCombatState::WorkingCombatState;

private:
    Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) override;
};

}
