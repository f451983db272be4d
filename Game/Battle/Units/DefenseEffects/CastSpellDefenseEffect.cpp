/*
 * Lets a unit cast hero spells. Both GetEffects methods fill the same effect class with pairs of a
 * spell and its stats, and set its flags before they hand it out. Apply then picks one spell or
 * goes through all, CastSpell aims and triggers, and GetStats supplies the final values.
 */
#include "Game/Battle/Units/DefenseEffects/CastSpellDefenseEffect.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Spells/AimedSpell.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::CastSpellDefenseEffectDefinition);
ENGINE_TYPE(Vardun::CastRandomSpellDefenseEffectDefinition);
ENGINE_TYPE(Vardun::CastMultipleSpellsDefenseEffectDefinition);

namespace Vardun
{

Engine::Task<> CastSpellDefenseEffect::Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const
{
    // Each cast is awaited before the next is aimed, so a later spell sees the battle as the
    // earlier ones left it. An empty list casts nothing, and RandomIndex is not asked to pick from
    // 0.
    if (AllSpells)
        for (const Spell& spell : Spells)
            co_await CastSpell(spell, context, myself, token);
    else if (!Spells.empty())
        co_await CastSpell(Spells[Orlamet::RandomIndex(Spells.size(), &context.Random)], context, myself, token);
}

SpellCardStats CastSpellDefenseEffect::GetStats(const Spell& spell, const IUnit& myself) const
{
    // A copy, so that an effect which triggers every turn scales the original value each time and
    // not one that was scaled before.
    SpellCardStats stats = spell.Stats;
    if (BasedOnStack)
        stats.Value = ScaleByStack(stats.Value, myself);
    return stats;
}

Engine::Task<> CastSpellDefenseEffect::CastSpell(const Spell& spell, BattleContext& context, IUnit& myself,
                                                 Engine::CancelToken token) const
{
    const AimedSpell aimed(*spell.Definition, context, myself.PlayerNumber());
    // The target comes first: without one, the ability is not even triggered.
    if (aimed.HasTarget() && co_await TriggeredAbilityAsync(context, myself, token))
        co_await aimed.Cast(GetStats(spell, myself), myself.View().UnitGraphicRoot(), token);
}

DefenseEffects CastSpellDefenseEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    const int level = Engine::Truncate(stats.Value);
    SpellCardStats values = spell->Card->GetCardAttributes(level);
    if (PowerBasedOnUnitStack)
    {
        // The card's numbers are dropped here. A value of 0.5 gives level 0 but keeps 0.5 as the
        // strength, which GetStats scales at the cast.
        values = {};
        values.Level = level;
        values.Value = stats.Value;
    }
    // This only reports; the effect is made all the same.
    if (PowerBasedOnUnitStack && stats.Value == 0.0f)
        BattleLog::Of<CastSpellDefenseEffectDefinition>().Error(
            "Ability will have 0 power because is set to override byt ability power is 0!!! ", Name(), " ",
            stats.Name());

    const auto effect = std::make_shared<CastSpellDefenseEffect>(stats, abilityPrefabs, TriggerEveryTurn);
    effect->Spells = {{spell, values}};
    effect->BasedOnStack = PowerBasedOnUnitStack;
    return {effect};
}

DefenseEffects CastRandomSpellDefenseEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    const auto effect = std::make_shared<CastSpellDefenseEffect>(stats, abilityPrefabs, TriggerEveryTurn);
    for (const HeroSpell* spell : spells)
        effect->Spells.push_back({spell, spell->Card->GetCardAttributes(Engine::Truncate(stats.Value))});
    effect->AllSpells = CastsAll();
    return {effect};
}

}
