#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// Decides who has won, takes leave of everybody and announces the end, whatever fails meanwhile. Before that, it lets
/// come to an end what was still going on.
class GameOverCombatState final : public WorkingCombatState
{
public:
    using WorkingCombatState::WorkingCombatState;

    bool Finished() const override { return m_HasBegun && WorkingCombatState::Finished(); }
    void OnStateEnter() override;
    void Tick() override;

private:
    Engine::Task<> Work(BattleContext& context, Engine::CancelToken left) override;

    bool m_HasBegun = false;
    double m_Waited = 0.0;
};

}
