#pragma once

#include "Engine/Tasks/Task.h"
#include "Game/Battle/Input/InputStateBase.h"
#include "Game/Battle/Input/TargetMarker.h"

namespace Vardun
{

/// Shows where the chosen spell can go and casts it there. The play goes on afterwards. A spell that needs no target is
/// cast at once; one for an area is first aimed, then cast by a second tap on the same cell.
class CastSpellInputState final : public InputStateBase
{
public:
    using InputStateBase::InputStateBase;

    /// The spell was cast, or it failed and cost nothing.
    bool Finished() const { return m_Finished; }

    void OnStateEnter() override;
    void OnStateExit() override;

private:
    void CellClicked(Cell& cell) override;
    void UnitClicked(IUnit& unit) override;
    void SpellClicked(const DynamicHeroSpell& spell) override;

    template <class Marker, class... Arguments>
    void Add(Arguments&&... arguments)
    {
        m_Targets.push_back(std::make_unique<Marker>(std::forward<Arguments>(arguments)...));
    }
    void Mark();
    void Unmark();
    void Aim(const IAreaSpell& spell, Cell& cell);
    /// At a unit, at a cell, or at nothing in particular.
    void Cast(const SpellTarget& target, Cell* cell);
    Engine::Task<> CastAsync(const DynamicHeroSpell& spell, SpellTarget target, Cell* cell);

    const DynamicHeroSpell* m_CastingSpell = nullptr;
    bool m_Finished = false;
    std::vector<std::unique_ptr<TargetMarker>> m_Targets;
    Cell* m_cellTarget = nullptr; // what an area spell is aimed at
};

}
