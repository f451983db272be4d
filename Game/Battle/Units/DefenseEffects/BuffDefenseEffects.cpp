/*
 * Gives buffs to the unit itself, to those of its side who are of certain factions, or to all
 * enemies. Each GetEffects makes one effect that keeps a reference to its definition, so the
 * definition has to outlive the effect. Apply then shows the ability and adds freshly made buffs.
 * The first two kinds last forever and turn the ability's value into hundredths, while the mass
 * debuff has a duration and uses the value as it is.
 */
#include "Game/Battle/Units/DefenseEffects/BuffDefenseEffects.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/Buffs/IUnitBuff.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Fraction.h"

ENGINE_TYPE(Vardun::BuffUnitEffectDefinition);
ENGINE_TYPE(Vardun::BuffDefinition);
ENGINE_TYPE(Vardun::BonusForFactionEffectDefinition);
ENGINE_TYPE(Vardun::CastMassDebuffDefenseEffectDefinition);

namespace Vardun
{

DefenseEffects BuffUnitEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<BuffUnitDefenseEffect>(stats, *this)};
}

Engine::Task<> BuffUnitDefenseEffect::Apply(BattleContext& context, IUnit& myself, Engine::CancelToken) const
{
    ShowAbility(context, myself, m_AbilityStats.Ability);
    for (const UnitBuffTemplate* buff : m_Definition.Buffs)
        myself.AddBuff(buff->CreateBuff(IUnitBuff::Forever, Engine::Truncate(m_AbilityStats.Value * 100.0f)), false);
    return {};
}

DefenseEffects BonusForFactionEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<BonusForFactionDefenseEffect>(stats, *this)};
}

std::vector<IUnit*> BonusForFactionDefenseEffect::Kin(const BattleContext& context, const IUnit& myself) const
{
    std::vector<IUnit*> kin = context.UnitsOf(myself.PlayerNumber());
    // Drops whoever is of no listed fraction. With an empty list nobody is left, and ShouldApply
    // then says no.
    std::erase_if(kin, [this](const IUnit* unit) {
        return std::ranges::count(m_Definition.BonusFactions, unit->Fraction()) == 0;
    });
    return kin;
}

int BonusForFactionDefenseEffect::ValueOf(const BuffDefinition& buff) const
{
    // An override is rounded, but the ability's value is cut off: 0.376 gives 38 as an override
    // and 37 as the ability's value. An override of 0 counts as none.
    return Engine::Truncate(buff.BuffValueOverride > 0.0f ? Engine::RoundEven(buff.BuffValueOverride * 100.0f)
                                                          : m_AbilityStats.Value * 100.0f);
}

bool BonusForFactionDefenseEffect::ShouldApply(BattleContext& context, IUnit& myself) const
{
    const std::vector<IUnit*> kin = Kin(context, myself);
    const auto first =
        std::ranges::find(kin, myself.Template().Id(), [](const IUnit* unit) { return unit->Template().Id(); });
    // Of two stacks with the same template id, only the one that comes first in Kin passes, so the
    // buffs are not given twice. This needs UnitsOf to keep the same order whichever stack asks. A
    // unit that is not of a listed fraction itself never passes.
    return first != kin.end() && *first == &myself;
}

Engine::Task<> BonusForFactionDefenseEffect::Apply(BattleContext& context, IUnit& myself, Engine::CancelToken) const
{
    ShowAbility(context, myself, m_AbilityStats.Ability);
    for (IUnit* unit : Kin(context, myself))
        for (const BuffDefinition& buff : m_Definition.BuffDefinitions)
            unit->AddBuff(buff.Buff->CreateBuff(IUnitBuff::Forever, ValueOf(buff)), false);
    return {};
}

DefenseEffects CastMassDebuffDefenseEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<CastMassDebuffEffect>(stats, *this)};
}

Engine::Task<> CastMassDebuffEffect::Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const
{
    if (!co_await TriggeredAbilityAsync(context, myself, token))
        co_return;

    const float value =
        m_Definition.UseAbilityPowerOverride ? ScaleByStack(m_AbilityStats.Value, myself) : m_AbilityStats.Value;
    float seconds = 0.0f;
    for (IUnit* enemy : context.UnitsAgainst(myself.PlayerNumber()))
        for (const UnitBuffTemplate* buff : m_Definition.Buffs)
        {
            enemy->AddBuff(buff->CreateBuff(m_Definition.Duration, Engine::Truncate(value)), false);
            // Overwritten at each hit, not summed: the single wait below is as long as the last
            // effect asks for, and 0 if there was no enemy or no buff.
            seconds = OnEnemyHitEffect(context, *enemy, token);
        }
    co_await context.Delay(seconds, token);
}

}
