#pragma once

#include "Game/Battle/Spells/ISpell.h"

namespace Vardun
{

class DynamicHeroSpell;

/// Something that a spell makes the player see on the battlefield.
class TargetMarker
{
public:
    virtual ~TargetMarker() = default;
    virtual void Mark() = 0;
    virtual void Unmark() = 0;
};

/// A unit that the spell would hit or help, with what it would do.
class UnitTargetMaker final : public TargetMarker
{
public:
    UnitTargetMaker(const SpellTarget& target, const DynamicHeroSpell& spell) : m_target(target), m_Spell(spell) {}
    void Mark() override;
    void Unmark() override;

private:
    SpellTarget m_target;
    const DynamicHeroSpell& m_Spell;
};

enum class CellMarkType
{
    Area,
    Center
};

/// A cell of the area that the spell would hit.
class CellTargetMarker final : public TargetMarker
{
public:
    CellTargetMarker(Cell& cell, CellMarkType type) : m_Cell(cell), m_type(type) {}
    void Mark() override;
    void Unmark() override;

private:
    Cell& m_Cell;
    CellMarkType m_type;
};

/// A cell at which the spell can be aimed.
class CastableCellMarker final : public TargetMarker
{
public:
    explicit CastableCellMarker(Cell& cell) : m_Cell(cell) {}
    void Mark() override;
    void Unmark() override;

private:
    Cell& m_Cell;
};

}
