/*
 * Puts what a spell can do on units and cells and takes it off again. `Unmark` does not bring back
 * what a cell showed before, so old markers have to go before new ones are set.
 */
#include "Game/Battle/Input/TargetMarker.h"

#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

void UnitTargetMaker::Mark()
{
    if (const auto* preview = dynamic_cast<const ICanPreview*>(m_Spell.Spell))
        m_target.Target->TargetUnit(preview->CalculatePreview(m_target, m_Spell.Stats()));
    const SpellType type = m_Spell.Spell->SpellType();
    // Any type but `Buff` and `Heal` is shown as aimed at an enemy, so a new helpful type has to
    // be added here.
    const bool helps = type == SpellType::Buff || type == SpellType::Heal;
    m_target.Target->SetAsPossibleTarget(helps ? TargetType::Friendly : TargetType::Enemy);
}

void UnitTargetMaker::Unmark()
{
    m_target.Target->UnTargetUnit();
    m_target.Target->SetAsPossibleTarget(TargetType::None);
}

void CellTargetMarker::Mark()
{
    if (m_type == CellMarkType::Center)
        m_Cell.MarkAsTarget();
    else
        m_Cell.MarkAsTargetArea();
}

void CellTargetMarker::Unmark()
{
    m_Cell.UnMark();
}

void CastableCellMarker::Mark()
{
    m_Cell.MarkAsPath();
}

void CastableCellMarker::Unmark()
{
    m_Cell.UnMark();
}

}
