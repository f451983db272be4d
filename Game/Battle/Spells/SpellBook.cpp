/*
 * Builds a spell's numbers from its card at a given level and keeps each card from being added to
 * a book twice.
 */
#include "Game/Battle/Spells/SpellBook.h"

namespace Vardun
{

// Card must stay declared before ManaCost and m_Stats, which read it.
DynamicHeroSpell::DynamicHeroSpell(const HeroSpell& spell, int level)
    : Spell(&spell), Card(spell.Card), ManaCost(Card->GetCardAttributes(level).ManaCost), m_Level(level),
      m_Stats(Card->GetCardAttributes(level))
{
}

void SpellBook::Add(const DynamicHeroSpell& spell)
{
    // Only cards are compared: a known spell keeps its level, whatever level the new one has.
    const auto isSame = [&spell](const DynamicHeroSpell& known) { return known.Card->Id() == spell.Card->Id(); };
    if (std::ranges::none_of(m_Spells, isSame))
        m_Spells.push_back(spell);
}

}
