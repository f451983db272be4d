#pragma once

#include <deque>

#include "Game/Battle/Spells/HeroSpell.h"

namespace Vardun
{

/// A spell in a hero's book, at its level. Its numbers are its own: what a battle does to them, no card sees.
class DynamicHeroSpell
{
public:
    DynamicHeroSpell(const HeroSpell& spell, int level);

    const HeroSpell* Spell;
    const SpellCard* Card;
    /// What the hero pays.
    int ManaCost;

    int Level() const { return m_Level; }
    const SpellCardStats& Stats() const { return m_Stats; }
    SpellCardStats& Stats() { return m_Stats; }
    /// It never falls below 0.
    void LowerManaCost(int amount) { ManaCost = std::max(ManaCost - amount, 0); }

private:
    int m_Level;
    SpellCardStats m_Stats;
};

/// A hero's spells, copies of those it was given. Pointers to them are good until the next `Setup`.
class SpellBook
{
public:
    SpellBook() = default;
    explicit SpellBook(const std::vector<DynamicHeroSpell>& spells) { Setup(spells); }

    /// These and no others, as they come.
    void Setup(const std::vector<DynamicHeroSpell>& spells) { m_Spells.assign(spells.begin(), spells.end()); }
    /// Nothing happens when its card is in the book already.
    void Add(const DynamicHeroSpell& spell);

    int Count() const { return static_cast<int>(m_Spells.size()); }
    bool IsEmpty() const { return m_Spells.empty(); }
    auto begin() const { return m_Spells.begin(); }
    auto end() const { return m_Spells.end(); }
    auto begin() { return m_Spells.begin(); }
    auto end() { return m_Spells.end(); }

private:
    std::deque<DynamicHeroSpell> m_Spells;
};

}
