/*
 * Gives units lasting buffs, or new attack and defense effects and even another attack, from a
 * hero's ability. The definitions write the texts, which end with the units they are for, and
 * create the effects; Apply then changes one unit at a time. The buff takes its strength from the
 * effect's number, whereas the added effects take theirs from the stats that the definition holds
 * for the ability's level.
 */
#include "Game/Battle/Heroes/Abilities/UnitHeroAbilityEffects.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"
#include "Game/Battle/Units/Attacks/RangedAttack.h"
#include "Game/Battle/Units/Buffs/IUnitBuff.h"
#include "Game/Battle/Units/Buffs/UnitBuffTemplate.h"
#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::HeroUnitConditionalAbilityEffectDefinition);
ENGINE_TYPE(Vardun::BuffHeroUnitConditionalAbilityEffectDefinition);
ENGINE_TYPE(Vardun::AddUnitEffectHeroAbilityDefinition);

namespace Vardun
{

std::string HeroUnitConditionalAbilityEffectDefinition::ForWhom() const
{
    // Starts with a space because it is put right behind a finished text.
    return " " + std::string(LocalizedTerms::Joins::for_) + " " + GetConditionDescription();
}

std::string BuffHeroUnitConditionalAbilityEffectDefinition::GetDescription(const IPlayerHero&, float value, int) const
{
    return Buff->GetCaption(value) + ForWhom();
}

std::shared_ptr<IHeroAbilityEffect> BuffHeroUnitConditionalAbilityEffectDefinition::CreateAbility(
    const HeroAbilitySetup& setup, int level, float value) const
{
    return std::make_shared<BuffHeroUnitAbilityEffect>(*this, setup, level, value);
}

bool BuffHeroUnitAbilityEffect::IsLike(const HeroAbilityEffectBase& other) const
{
    // Two effects of the same buff are alike only if they are also for the same units; otherwise
    // one merged number would reach units that just one of them was meant for.
    return HaveSameCondition(other.Settings()) && other.Settings().Buff == m_Settings.Buff;
}

void BuffHeroUnitAbilityEffect::Apply(IUnit& unit)
{
    // The fraction is dropped only here, so m_Value keeps it until then: 2.7 gives a buff of 2.
    unit.AddBuff(m_Settings.Buff->CreateBuff(IUnitBuff::Forever, Engine::Truncate(m_Value), m_Ability.Icon), true);
}

std::string AddUnitEffectHeroAbilityDefinition::GetDescription(const IPlayerHero&, float, int level) const
{
    const UnitAbilityStats& stats = StatsAt(level);
    // The text is filled in two rounds. The name first takes the stat's value, then goes into the
    // description behind the chance. Without a term the name is the bare value, so 15 simply reads
    // as 15.
    const std::string name = m_AbilityName.GetTerm().empty() ? "{0}" : m_AbilityName.GetTranslation();
    return Engine::Format(Description(), stats.Chance, Engine::Format(name, stats.Value)) + ForWhom();
}

std::shared_ptr<IHeroAbilityEffect> AddUnitEffectHeroAbilityDefinition::CreateAbility(const HeroAbilitySetup& setup,
                                                                                      int level, float value) const
{
    return std::make_shared<AddUnitEffectHeroAbility>(*this, setup, level, value);
}

AddUnitEffectHeroAbility::AddUnitEffectHeroAbility(const AddUnitEffectHeroAbilityDefinition& settings,
                                                   const HeroAbilitySetup& setup, int level, float value)
    : HeroUnitConditionalAbilityEffectBase(settings, setup, level, value), m_UnitAbility(setup.abilityName, setup.Icon)
{
    // The unit ability has the hero ability's name and icon and borrows only its two visual or hit
    // effects from the model. Without a model these stay as they were constructed.
    if (const UnitCardAbility* model = settings.StatsAt(level).Ability)
    {
        m_UnitAbility.Effect = model->Effect;
        m_UnitAbility.OnHitEffect = model->OnHitEffect;
    }
}

bool AddUnitEffectHeroAbility::IsLike(const HeroAbilityEffectBase& other) const
{
    // The level is not compared. Apply reads m_Level, which is constant, so the effect that
    // remains after a merge gives its own level's stats.
    const AddUnitEffectHeroAbilityDefinition& others = other.Settings();
    return HaveSameCondition(others) && others.NewAttackType == m_Settings.NewAttackType &&
           others.AttackEffect == m_Settings.AttackEffect && others.DefenseEffect == m_Settings.DefenseEffect;
}

void AddUnitEffectHeroAbility::Apply(IUnit& unit)
{
    // A copy, so that the definition's stats keep their own ability. The pointer set next leads
    // into this object, so whoever keeps it depends on this effect staying alive and in place.
    UnitAbilityStats stats = m_Settings.StatsAt(m_Level);
    stats.Ability = &m_UnitAbility;

    // Has to come first: the lines below ask the unit for its attack again and must find the new
    // one, or they would add their effects to the attack that is being replaced.
    if (m_Settings.NewAttackType)
        ReplaceAttack(unit, stats);
    // An attack that cannot hold effects gives null here and is passed over without an error; the
    // defense is treated alike.
    if (auto* attack = dynamic_cast<IHaveAttackEffects*>(&unit.Attack()); attack && m_Settings.AttackEffect)
        std::ranges::copy(m_Settings.AttackEffect->GetEffects(stats), std::back_inserter(attack->Effects()));
    if (auto* defense = dynamic_cast<IHaveDefenseEffects*>(&unit.Defense()); defense && m_Settings.DefenseEffect)
        std::ranges::copy(m_Settings.DefenseEffect->GetEffects(stats), std::back_inserter(defense->Effects()));
}

void AddUnitEffectHeroAbility::ReplaceAttack(IUnit& unit, const UnitAbilityStats& stats) const
{
    std::unique_ptr<UnitAttack> attack = m_Settings.NewAttackType->Create();
    attack->SetAsAbility(&stats);

    // A new shooter has its own penalties; the old one's would halve its damage a second time.
    const auto isOfAbility = [](const std::shared_ptr<IUnitAttackEffect>& effect) {
        return !dynamic_cast<const RangedAttackDamageModifier*>(effect.get());
    };
    auto* from = dynamic_cast<IHaveAttackEffects*>(&unit.Attack());
    auto* to = dynamic_cast<IHaveAttackEffects*>(attack.get());
    // Effects pass over only if both attacks can hold them. The pointers are copied, not the
    // effects, so both attacks share the same objects for as long as the old one lives.
    if (from && to)
        std::ranges::copy_if(from->Effects(), std::back_inserter(to->Effects()), isOfAbility);
    // Comes last because the unit takes over the new attack here, and the old one, which the
    // copying above still reads, may be gone afterwards.
    unit.SetAttack(std::move(attack));
}

}
