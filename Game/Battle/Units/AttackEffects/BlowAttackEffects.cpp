/*
 * Effects that change a blow: two adjust its damage factor and one forbids the answer to it. The
 * factor passes through AdjustDamageModificator, which also runs for previews; the ban is written
 * into the attack result before the hit.
 */
#include "Game/Battle/Units/AttackEffects/BlowAttackEffects.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Game/Cards/Fraction.h"
#include "Game/Cards/Units/UnitCard.h"

ENGINE_TYPE(Vardun::UnitConditionDamageBonusDefinition);

namespace Vardun
{

namespace
{

template <class T>
using Named = UnitAttackEffectTypeReferenceDefinition::Entry<T>;
const Named<NoMeleePenaltyRangedAttackDamageModifier> g_NoMeleePenalty("NoMeleePenaltyRangedAttackDamageModifier");
const Named<NoRetaliationAttackEffect> g_NoRetaliation("NoRetaliationAttackEffect");

}

float NoMeleePenaltyRangedAttackDamageModifier::AdjustDamageModificator(BattleContext& context, IUnit& myself,
                                                                        IUnit& target, float modificator, bool preview)
{
    if (!UnitsHelper::AreAdjacent(myself, target))
        return modificator;
    if (!preview)
        ShowAbility(context, myself, m_AbilityStats.Ability);
    // Replaces the factor instead of scaling it: 0.5 becomes 1, but so does 1.5, so what earlier
    // effects added is lost.
    return 1.0f;
}

Engine::Task<> NoRetaliationAttackEffect::BeforeAttackHit(BattleContext& context, IUnit& myself, IUnit&,
                                                          AttackResult& result, IUnitAttack&, Engine::CancelToken)
{
    // A counter never sets the ban, though the chance is rolled for it as well.
    if (RollChance(context, myself) && !result.IsCounter)
    {
        TriggeredAbility(context, myself);
        result.CannotRetaliate = true;
    }
    return {};
}

float UnitConditionBonusDamage::AdjustDamageModificator(BattleContext& context, IUnit& myself, IUnit& target,
                                                        float modificator, bool preview)
{
    // The condition comes first, so ChangesBlow is not asked about a target that does not qualify.
    if (!m_Condition.IsConditionMet(target) || !ChangesBlow(context, myself, preview))
        return modificator;
    // Bonuses add up and do not multiply: a factor of 1.2 with a value of 1.5 becomes 1.7, not
    // 1.8.
    return modificator + (m_AbilityStats.Value - 1.0f);
}

AttackEffects UnitConditionDamageBonusDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    // The effect keeps a reference to this definition as its condition, so the definition must
    // outlive it.
    return {std::make_shared<UnitConditionBonusDamage>(stats, abilityPrefabs, *this)};
}

bool UnitConditionDamageBonusDefinition::IsConditionMet(const IUnit& target) const
{
    const IUnitTemplate& kind = target.Template();
    // One match in one list is enough, and an empty list matches nobody. Rarities are compared by
    // value and units by id.
    return std::ranges::count(UnitTypes, kind.UnitType()) > 0 ||
           std::ranges::count(Fractions, kind.UnitFraction()) > 0 ||
           std::ranges::count(Rarities, kind.Rarity(), &GameCardRarity::Value) > 0 ||
           std::ranges::count(Units, kind.Id(), &UnitCard::Id) > 0;
}

}
