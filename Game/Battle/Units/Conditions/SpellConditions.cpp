/*
 * Decides whether a spell fits a condition and words the conditions for the player.
 * SpellConditions passes the spell to each condition through Combine and leaves the wording to
 * Describe.
 */
#include "Game/Battle/Units/Conditions/SpellConditions.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Types/Describe.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::SpellCondition);
ENGINE_TYPE(Vardun::SpecificSpellCondition);
ENGINE_TYPE(Vardun::SpellGroupCondition);
ENGINE_TYPE(Vardun::SpellTypeCondition);
ENGINE_TYPE(Vardun::SpellConditions);

namespace Vardun
{

bool SpellGroupCondition::IsConditionMet(const DynamicHeroSpell& target) const
{
    // Cards are compared by address; an empty group matches no card.
    return std::ranges::find(m_Spells, target.Card) != m_Spells.end();
}

std::string SpellTypeCondition::GetDescription() const
{
    // An enum value without a described name yields an empty first word.
    return boost::describe::enum_to_string(SpellType, "") + std::string(" ") +
           std::string(LocalizedTerms::Button::Spells);
}

bool SpellConditions::IsConditionMet(const DynamicHeroSpell& target) const
{
    return Combine([&](const SpellCondition* condition) { return condition->IsConditionMet(target); });
}

std::string SpellConditions::GetDescription() const
{
    // The size is tested first, so front is not called on an empty list. Two conditions always
    // take the plural.
    return Describe(LocalizedTerms::Captions::Spell, LocalizedTerms::Captions::Spells,
                    Conditions.size() == 1 && Conditions.front()->SingleSpell());
}

}
