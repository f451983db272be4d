#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Grid/CellPaths.h"
#include "Game/Battle/Input/InputStateBase.h"

namespace Vardun
{

/// Shows the way to a cell; a second tap on the cell sends the unit there.
class UnitMovementInputState final : public InputStateBase
{
public:
    using InputStateBase::InputStateBase;

    bool WantsAttack() const { return m_Attack && !m_TurnContext.WaitForAction; }

    void OnStateEnter() override { CellClicked(*m_InputContext.ClickedCell); }
    void OnStateExit() override;

private:
    void CellClicked(Cell& cell) override;
    void UnitClicked(IUnit& unit) override { m_Attack = true; }
    void SpellClicked(const DynamicHeroSpell& spell) override { m_InputContext.CancelAction = true; }

    void ShowDestination(Cell& cell);
    void ClearDestination();
    Engine::Task<> Move();

    Cell* m_destination = nullptr;
    CellPath m_MarkedPath;
    bool m_Attack = false;
};

}
