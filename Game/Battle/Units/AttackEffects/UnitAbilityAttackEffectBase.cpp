/*
 * Decides whether an ability's attack effect takes place, and builds effects from a list of
 * registered class names.
 */
#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"

ENGINE_TYPE(Vardun::UnitAbilityCombatEffectDefinition);
ENGINE_TYPE(Vardun::UnitAttackEffectTypeReferenceDefinition);

namespace Vardun
{

bool UnitAbilityAttackEffectBase::Happens(BattleContext& context, IUnit& myself, const AttackResult& result,
                                          const Engine::CancelToken& token) const
{
    // The chance comes last, so an answer or a cancelled play uses up no roll.
    return !result.IsCounter && !token.IsCancelled() && RollChance(context, myself);
}

AttackEffects UnitAttackEffectTypeReferenceDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    AttackEffects effects;
    // Effects keep the order of the names, and a name listed twice gives two separate effects.
    for (const std::string& name : Effects)
        if (std::unique_ptr<IUnitAttackEffect> effect = Registry::Make(name, stats, abilityPrefabs))
            effects.push_back(std::move(effect));
    return effects;
}

}
