/*
 * Builds a unit's attack or defense from prototypes picked by its abilities. Both factories take
 * the same path: Choose walks the abilities to find the deciding entry, Create copies its
 * prototype or the default, SetAsAbility labels the copy, and AddEffects appends effects from a
 * second table. Choose must come first, because it turns away null abilities, which AddEffects
 * would dereference.
 */
#include "Game/Battle/Units/Attacks/UnitTypeFactories.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"
#include "Game/Battle/Units/Attacks/UnitAttack.h"
#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"
#include "Game/Battle/Units/Defenses/UnitDefense.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Packages/Logging/LoggingConfiguration.h"

ENGINE_TYPE(Vardun::LevelBasedAttackType);
ENGINE_TYPE(Vardun::LevelBasedDefenseType);
ENGINE_TYPE(Vardun::AbilityToAttackMap);
ENGINE_TYPE(Vardun::AbilityToAttackEffectsMap);
ENGINE_TYPE(Vardun::UnitAttackTypeFactory);
ENGINE_TYPE(Vardun::AbilityToDefenseMap);
ENGINE_TYPE(Vardun::AbilityToDefenseEffectsMap);
ENGINE_TYPE(Vardun::UnitDefenseTypeFactory);

namespace Vardun
{

namespace
{

// Both stay null when no ability has an entry. That is a valid answer and leads to the default;
// only an empty optional means failure.
template <class Map>
struct Choice
{
    const Map* Chosen = nullptr;
    const UnitAbilityStats* Ability = nullptr;
};

/// The first entry for an ability of the type; none for one of another type.
template <class Map>
const Map* FindEntry(const std::vector<Map>& mapping, const UnitCardAbilityType* type, const UnitCardAbility& ability)
{
    // Ids are compared, not addresses, so two objects with the same id count as one ability.
    const auto found = std::ranges::find_if(
        mapping, [&ability](const Map& map) { return map.Ability && map.Ability->Id() == ability.Id(); });
    return ability.Type == type && found != mapping.end() ? &*found : nullptr;
}

/// Those of all abilities of the type, in their order.
template <class Owner, class Map>
void AddEffects(Owner* owner, const std::vector<Map>& mapping, const UnitCardAbilityType* type, const UnitStats& stats)
{
    // Unlike in Choose, each ability with an entry counts here, not just the last. Owner is null
    // when the caller's dynamic_cast fails, that is, when the copy cannot hold effects.
    for (const UnitAbilityStats& ability : stats.Abilities)
        if (const Map* entry = FindEntry(mapping, type, *ability.Ability); entry && owner)
            std::ranges::copy(entry->EffectsDefinition->GetEffects(ability), std::back_inserter(owner->Effects()));
}

/// The last ability of the type that has an entry decides.
template <class Map>
std::optional<Choice<Map>> Choose(const std::vector<Map>& mapping, const UnitCardAbilityType* type,
                                  const UnitStats& stats)
{
    Choice<Map> choice;
    for (const UnitAbilityStats& ability : stats.Abilities)
    {
        // One missing ability voids the whole choice, even if an earlier one had an entry.
        if (!ability.Ability)
        {
            Orlamet::LogOf<UnitAttackTypeFactory>().Error("Trying to set non existent ability of level ", stats.Level);
            return std::nullopt;
        }
        // With mapped abilities A, then B, B overwrites A.
        if (const Map* entry = FindEntry(mapping, type, *ability.Ability))
            choice = {entry, &ability};
    }
    return choice;
}

}

std::unique_ptr<UnitAttack> UnitAttackTypeFactory::GetAttack(const UnitCard& card, const UnitStats& currentStats) const
{
    const auto choice = Choose(AbilitiesMapping, AttackAbilityType, currentStats);
    if (!choice)
        return nullptr;
    // Picks the column once, so that the entry and the default are read from the same one.
    const auto member = card.UnitType() && card.UnitType()->Ranged ? &AbilityToAttackMap::RangedAttack
                                                                   : &AbilityToAttackMap::MelleAttack;
    const UnitAttack* chosen = choice->Chosen ? choice->Chosen->*member : nullptr;
    std::unique_ptr<UnitAttack> attack = (chosen ? chosen : Default.*member)->Create();
    // This also labels a default attack, when the entry exists but its column is empty.
    if (choice->Ability)
        attack->SetAsAbility(choice->Ability);
    AddEffects(dynamic_cast<IHaveAttackEffects*>(attack.get()), AbilitiesEffectsMapping, AttackAbilityType,
               currentStats);
    return attack;
}

std::unique_ptr<UnitDefense> UnitDefenseTypeFactory::GetDefense(const UnitCard&, const UnitStats& currentStats) const
{
    const auto choice = Choose(AbilitiesMapping, Defense, currentStats);
    if (!choice)
        return nullptr;
    // An entry without a Defense falls back to the default, as no entry does.
    const UnitDefense* chosen = choice->Chosen ? choice->Chosen->Defense : nullptr;
    std::unique_ptr<UnitDefense> defense = (chosen ? chosen : DefaultDefense)->Create();
    if (choice->Ability)
        defense->SetAsAbility(choice->Ability);
    AddEffects(dynamic_cast<IHaveDefenseEffects*>(defense.get()), AbilitiesEffectsMapping, Defense, currentStats);
    return defense;
}

}
