#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Input/InputStateBase.h"

namespace Vardun
{

/// Shows what an attack would do and from where it can be made. A second tap on the target, or one on such a cell,
/// orders it. The unit that plays stands for its own cell.
class UnitAttackInputState final : public InputStateBase
{
public:
    using InputStateBase::InputStateBase;

    void OnStateEnter() override { UnitClicked(*m_InputContext.ClickedUnit); }
    void OnStateExit() override { ClearTarget(); }

private:
    void CellClicked(Cell& cell) override;
    void UnitClicked(IUnit& unit) override;
    void SpellClicked(const DynamicHeroSpell& spell) override { m_InputContext.CancelAction = true; }

    void ShowTarget(IUnit& target);
    void ClearTarget();
    /// Without a position the unit strikes from where it stands, or else chooses the safest one.
    Engine::Task<> Attack(IUnit& target, Cell* attackPosition);
    Engine::Task<> MoveAndStrike(IUnit& target, Cell* attackPosition, std::vector<Cell*> positions);

    IUnit* m_Target = nullptr;
    std::vector<Cell*> m_Attackpositions;
};

}
