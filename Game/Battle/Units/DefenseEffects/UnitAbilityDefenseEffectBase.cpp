/*
 * Gives an ability's effect one try when its unit starts to play, and frees the try again at the
 * end of that play if it is set to repeat. The definition builds such effects by name and hands
 * each the same ability numbers.
 */
#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitPrefabServices.h"

ENGINE_TYPE(Vardun::UnitAbilityDefenseEffectDefinition);
ENGINE_TYPE(Vardun::UnitDefenseEffectTypeReferenceDefinition);

namespace Vardun
{

Engine::Task<> UnitAbilityDefenseTriggerEffectBase::StartToPlay(BattleContext& context, IUnit& myself,
                                                                Engine::CancelToken token)
{
    // The try is marked as spent before anything else is asked, so a cancelled start or a failed
    // roll uses it up too.
    if (std::exchange(m_Trigerred, true) || token.IsCancelled() || !ShouldApply(context, myself))
        return {};
    return Apply(context, myself, std::move(token));
}

Engine::Task<> UnitAbilityDefenseTriggerEffectBase::FinishedPlay(BattleContext&, IUnit&, Engine::CancelToken)
{
    if (m_TriggerEveryTurn)
        m_Trigerred = false;
    return {};
}

DefenseEffects UnitDefenseEffectTypeReferenceDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    DefenseEffects effects;
    for (const std::string& name : Effects)
        if (std::unique_ptr<IUnitDefenseEffect> effect = Registry::Make(name, stats, abilityPrefabs, TriggerEveryTurn))
            effects.push_back(std::move(effect));
    return effects;
}

}
