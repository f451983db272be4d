#pragma once

#include "Game/Battle/Spells/ISpell.h"

namespace Vardun
{

/// A spell in a hero's book, at its level.
class DynamicHeroSpell
{
public:
    DynamicHeroSpell(const HeroSpell& spell, int level)
        : m_Spell(&spell), m_Level(level), m_Stats(spell.Card->GetCardAttributes(level))
    {
    }

    const HeroSpell& Spell() const { return *m_Spell; }
    const SpellCard* Card() const { return m_Spell->Card; }
    int Level() const { return m_Level; }
    int ManaCost() const { return m_Stats.ManaCost; }
    const SpellCardStats& Stats() const { return m_Stats; }

private:
    const HeroSpell* m_Spell;
    int m_Level;
    SpellCardStats m_Stats; // its own copy
};

/// A hero's spells. Pointers to them are good as long as the book.
class SpellBook
{
public:
    void Add(const HeroSpell& spell, int level)
    {
        m_Spells.push_back(std::make_shared<DynamicHeroSpell>(spell, level));
    }
    bool IsEmpty() const { return m_Spells.empty(); }
    auto begin() const { return m_Spells.begin(); }
    auto end() const { return m_Spells.end(); }

private:
    std::vector<std::shared_ptr<DynamicHeroSpell>> m_Spells;
};

}
