/*
 * Works out how much damage one stack does to another. StackDamage scales the attacker's damage
 * range by stack size, modifier and the gap between attack and defense, then GetDamage places the
 * roll and applies the buffs. An attack takes the rolled value through the hero's critical chance
 * to CalcResult; a preview sends both ends of the range there instead.
 */
#include "Game/Battle/Units/Attacks/UnitsCalculations.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::UnitsCalculations);

namespace Vardun
{

float UnitsCalculations::CalcDamageCoefficient(const UnitStats& attacker, const UnitStats& defender)
{
    // An advantage of 20 gives 1.1, a shortfall of 20 only 0.95. The cap is reached 600 points
    // ahead, the floor 280 points behind.
    const float advantage = attacker.Attack - defender.Defense;
    return advantage > 0.0f ? std::min(1.0f + advantage * 0.005f, 4.0f) : std::max(1.0f + advantage * 0.0025f, 0.3f);
}

DamageResult UnitsCalculations::GetDamage(glm::vec2 damage, const IUnit& attacker, const IUnit& defender, float chance)
{
    // The fields stand in the order rolled, maximal, minimal. Damage 10 to 20 with chance 0.25
    // rolls 12.5.
    DamageResult result{damage.x + (damage.y - damage.x) * chance, damage.y, damage.x};
    const UnitBuffsCollection& buffs = attacker.BuffsCollection();
    if (buffs.ContainsBuff<MinimumDamageDebuff>())
        result.RolledDamage = damage.x;
    else if (buffs.ContainsBuff<MaximumDamageBuff>())
        result.RolledDamage = result.MinimalDamage = damage.y;
    if (const auto* reduction = defender.BuffsCollection().GetBuff<DamageReductionBuff>())
    {
        const float factor = 1.0f - static_cast<float>(reduction->BuffValue) / 100.0f;
        result.RolledDamage *= factor;
        result.MaximalDamage *= factor;
        result.MinimalDamage *= factor;
    }
    return result;
}

DamageResult UnitsCalculations::StackDamage(const IUnit& attacker, const IUnit& defender, float modifier, float chance)
{
    const float factor = CalcDamageCoefficient(attacker.UnitStats(), defender.UnitStats()) * modifier;
    const auto count = static_cast<float>(attacker.Stack().Count);
    // Ten units dealing 2 to 3 with factor 1.1 hit for 22 to 33; one roll serves the whole stack.
    return GetDamage(attacker.UnitStats().Damage * count * factor, attacker, defender, chance);
}

AttackResult UnitsCalculations::CalculateAttack(BattleContext& context, const IUnit& attacker, const IUnit& defender,
                                                float modifier, bool noCritical) const
{
    float damage = StackDamage(attacker, defender, modifier, context.Random.Value()).RolledDamage;
    const float luck = context.Random.Value(); // drawn in any case, so that battles can be repeated
    float chance = 0.0f;
    if (context.CurrentPlayingPlayer && !noCritical)
    {
        const HeroProperties& hero = context.CurrentPlayingPlayer->PlayerHero().Properties();
        chance = hero[HeroPropertyType::CriticalChange];
        // The sign gives the kind, the size the odds: a luck of 0.15 is a critical hit at 0.2 and
        // a critical miss at -0.2. Beyond the odds chance becomes 0, and the flags below read its
        // sign.
        if (luck > std::abs(chance))
            chance = 0.0f;
        if (chance > 0.0f)
            damage *= hero[HeroPropertyType::CriticalDamageModifier];
        else if (chance < 0.0f)
            damage /= hero[HeroPropertyType::CriticalDamageModifier];
    }
    AttackResult result = CalcResult(defender, damage);
    result.IsCriticalHit = chance > 0.0f;
    result.IsCriticalMiss = chance < 0.0f;
    return result;
}

AttackPrewiev UnitsCalculations::CalculateAttackPreview(const IUnit& attacker, const IUnit& defender,
                                                        float modifier) const
{
    // The 0 only places RolledDamage, which is not read here. Nothing random is drawn, so a
    // preview does not shift later rolls.
    const DamageResult range = StackDamage(attacker, defender, modifier, 0.0f);
    return {CalcResult(defender, range.MinimalDamage), CalcResult(defender, range.MaximalDamage)};
}

}
