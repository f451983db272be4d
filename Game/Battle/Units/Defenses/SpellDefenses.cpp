/*
 * Answers how strongly a unit resists a spell and describes it in text. For a spell it covers, the
 * ability's own percentage replaces the sum of the added resistances; other spells fall through to
 * the basic defence. Immunity and partial resistance share this path and differ in the percentage
 * and the text.
 */
#include "Game/Battle/Units/Defenses/SpellDefenses.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Spells/HeroSpell.h"

ENGINE_TYPE(Vardun::SpellImunityDefense);
ENGINE_TYPE(Vardun::SpellResistanceDefense);

namespace Vardun
{

/// As the text is when it has been filled once.
static std::string DoubleBraces(std::string_view text)
{
    std::string doubled;
    for (const char letter : text)
        doubled.append(letter == '{' || letter == '}' ? 2 : 1, letter);
    return doubled;
}

std::string SpellImunityDefense::SpellNames() const
{
    if (ImuneSpells.empty())
        return "All";
    std::string names;
    for (const HeroSpell* spell : ImuneSpells)
        names += (names.empty() ? "" : ", ") + spell->Card->Name();
    return names;
}

std::string SpellImunityDefense::GetDescription() const
{
    return Engine::Format(Description.Value(), SpellNames());
}

bool SpellImunityDefense::IsAgainst(const ISpell& spell) const
{
    // Spells are matched by the address of their definition, not by name.
    return ImuneSpells.empty() || std::ranges::find(ImuneSpells, &spell.Definition()) != ImuneSpells.end();
}

float SpellImunityDefense::GetMagicResistance(const ISpell& spell) const
{
    // With an own resistance of 40 and added ones of 30, a covered spell meets 40, not 70.
    return IsAgainst(spell) ? GetResistance() : BasicDefense::GetMagicResistance(spell);
}

void SpellImunityDefense::ShowMagicResistance(BattleContext& context, IUnit& myself, const ISpell& spell) const
{
    if (!IsAgainst(spell))
        BasicDefense::ShowMagicResistance(context, myself, spell);
    else if (AbilityEffectService)
        TriggeredAbility(context, myself);
}

void SpellResistanceDefense::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    SpellImunityDefense::SetAsAbility(abilityValues);
    Resistance = abilityValues ? abilityValues->Value : 0.0f;
}

std::string SpellResistanceDefense::GetDescription() const
{
    const std::string names = SpellNames();
    // "{{0}} against {0}" first becomes "{0} against Fire", then the number takes the remaining
    // place. Braces in a spell's name are doubled so that the second pass does not take them for a
    // place.
    return Engine::Format(Engine::Format(Description.Value(), DoubleBraces(names)), Resistance, names);
}

}
