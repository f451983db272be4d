#pragma once

#include "Game/Battle/States/CombatStateBase.h"

namespace Vardun
{

/// Stops for a frame; the ways out of it decide who comes next.
class UnitFinishedDecisionCombatState final : public CombatStateBase
{
public:
    using CombatStateBase::CombatStateBase;

    bool Finished() const override { return m_Finished; }
    void OnStateEnter() override { m_Finished = false; }
    void Tick() override { m_Finished = true; }

private:
    bool m_Finished = false;
};

}
