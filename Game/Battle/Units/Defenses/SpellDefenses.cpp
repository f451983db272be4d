#include "Game/Battle/Units/Defenses/SpellDefenses.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Spells/ISpell.h"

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

float SpellImunityDefense::GetMagicResistance(const ISpell& spell) const
{
    const bool isAgainst = ImuneSpells.empty() || std::ranges::any_of(ImuneSpells, [&spell](const ISpell* immune) {
                               return immune == &spell;
                           });
    return isAgainst ? GetResistance() : BasicDefense::GetMagicResistance(spell);
}

void SpellResistanceDefense::SetAsAbility(const UnitAbilityStats* abilityValues)
{
    SpellImunityDefense::SetAsAbility(abilityValues);
    Resistance = abilityValues ? abilityValues->Value : 0.0f;
}

std::string SpellResistanceDefense::GetDescription() const
{
    const std::string names = SpellNames();
    return Engine::Format(Engine::Format(Description.Value(), DoubleBraces(names)), Resistance, names);
}

}
