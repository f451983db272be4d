#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

class IUnit;

/// Begins the next turn and says who plays when.
class StartTurnCombatState final : public WorkingCombatState
{
public:
    using WorkingCombatState::WorkingCombatState;

    /// The side that leads the turn: they take turns with it.
    static int GetFirstPlayer(const BattleContext& context, int turnNumber);
    /// The fast ones first. Among equally fast ones the sides take turns, and each side keeps the order of its units;
    /// who comes next goes on from one speed to the next.
    static std::vector<IUnit*> GetTurnOrder(const BattleContext& context, int priorityPlayer);

private:
    Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) override;
};

}
