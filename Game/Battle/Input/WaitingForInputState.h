#pragma once

#include "Game/Battle/Input/InputStateBase.h"

namespace Vardun
{

/// Shows what the unit can do. A tap on something that can be done asks for the state that does it.
class WaitingForInputState final : public InputStateBase
{
public:
    using InputStateBase::InputStateBase;

    bool WantsAttack() const { return m_Attack; }
    bool WantsMove() const { return m_Move; }
    bool WantsCast() const { return m_Cast; }

    void OnStateEnter() override;
    void OnStateExit() override { m_Attack = m_Move = m_Cast = false; }
    void Tick() override;

private:
    void CellClicked(Cell& cell) override;
    void UnitClicked(IUnit& unit) override;
    void SpellClicked(const DynamicHeroSpell& spell) override;

    void ShowReachableCells();
    void ShowPossibleTargets();

    bool m_Attack = false;
    bool m_Move = false;
    bool m_Cast = false;
};

}
