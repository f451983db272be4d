/*
 * Narrows the hero's book to the spells that can be cast for a purpose, then picks one by chance.
 * GetPossibleSpells does the filtering for every selector here and asks the virtual IsMeant about
 * the kind of spell.
 */
#include "Game/Battle/Brains/Choices/SpellSelectors.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Spells/HeroSpell.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::ISpellSelector);
ENGINE_TYPE(Vardun::RandomSpellSelector);
ENGINE_TYPE(Vardun::SpellTypeSpellSelector);
ENGINE_TYPE(Vardun::AttackSpellSelector);
ENGINE_TYPE(Vardun::HealSpellSelector);
ENGINE_TYPE(Vardun::BuffSpellSelector);
ENGINE_TYPE(Vardun::DebuffSpellSelector);
ENGINE_TYPE(Vardun::MassSpellSelector);

namespace Vardun
{

ISpellSelector::Spells RandomSpellSelector::GetPossibleSpells(const BattleContext& context,
                                                              const Filter& targetsFilter) const
{
    const IPlayerHero& hero = context.CurrentPlayingPlayer->PlayerHero();
    Spells spells;
    // A spell that costs exactly the mana left is kept. The result points at the book's own
    // entries, so it is good only while they stay in place.
    for (const DynamicHeroSpell& spell : hero.Spells())
        if (spell.ManaCost <= hero.CurrentMana && IsMeant(*spell.Spell) && (!targetsFilter || targetsFilter(spell)))
            spells.push_back(&spell);
    return spells;
}

const DynamicHeroSpell* RandomSpellSelector::SelectSpell(const Spells& spells, BattleContext& context) const
{
    return Orlamet::SelectRandom(spells, &context.Random);
}

bool SpellTypeSpellSelector::IsMeant(const ISpell& spell) const
{
    return std::ranges::find(m_Types, spell.SpellType()) != m_Types.end();
}

bool MassSpellSelector::IsMeant(const ISpell& spell) const
{
    // The type alone does not tell whether a spell is aimed at one unit, so its class is tested as
    // well.
    return SpellTypeSpellSelector::IsMeant(spell) && dynamic_cast<const ITargetedSpell*>(&spell);
}

}
