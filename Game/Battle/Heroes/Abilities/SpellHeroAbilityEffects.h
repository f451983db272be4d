#pragma once

#include "Game/Battle/Heroes/Abilities/HeroAbilityEffectBase.h"
#include "Game/Battle/Units/Conditions/SpellConditions.h"

namespace Vardun
{

enum class SpellModificationStat
{
    Value,
    Duration,
    ManaCost
};
BOOST_DESCRIBE_ENUM(SpellModificationStat, Value, Duration, ManaCost)

/// Some spells of the hero's book are stronger, last longer or cost less in this battle.
class SpellModificationHeroAbilityEffectDefinition final : public ShownAbilityEffectDefinition
{
public:
    SpellConditions Conditions;
    bool DamageKeyword = true; // its text calls the value damage
    Vardun::ModificationType ModificationType = Vardun::ModificationType::Percentage;
    SpellModificationStat Modification = SpellModificationStat::Value;

    std::string GetConditionDescription() const { return Conditions.GetDescription(); }
    bool DynamicDescription() const override { return true; }
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const override;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    std::string StatLabel() const;

    BOOST_DESCRIBE_CLASS(SpellModificationHeroAbilityEffectDefinition, (ShownAbilityEffectDefinition),
                         (Conditions, DamageKeyword, ModificationType, Modification), (), ())
};

class SpellModificationHeroAbilityEffect final
    : public HeroAbilityEffectBase<SpellModificationHeroAbilityEffectDefinition>
{
public:
    using HeroAbilityEffectBase::HeroAbilityEffectBase;

    Engine::Task<> OnCombatStart(BattleContext& context, IVardunPlayer& player) override;

private:
    bool IsLike(const HeroAbilityEffectBase& other) const override;
    void Apply(DynamicHeroSpell& spell) const;
    /// For a number that is so great now.
    float Amount(float present) const;
};

/// The hero casts a spell by himself when a turn begins, for no mana. By `Value`, the number is the spell's level, and
/// he casts in the first turn or in every one; by `Percentage`, it is his chance in each turn.
class CastSpellHeroAbilityEffectDefinition final : public ShownAbilityEffectDefinition
{
public:
    const HeroSpell* Spell = nullptr;
    ModificationType ScaleType = ModificationType::Percentage;
    int SpelLevel = 100; // when he casts by chance
    bool EveryTurn = false;

    /// By level, `Description` has the spell and the level; by chance, `ScaleTypeDescription` has the chance, the level
    /// and the spell. Last comes the level that the spell's card shows.
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const override;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    Orlamet::LocalizedTermId ScaleTypeDescription;
    Engine::Colour m_ValuesTextColor = Engine::Colour::Clear;

    BOOST_DESCRIBE_CLASS(CastSpellHeroAbilityEffectDefinition, (ShownAbilityEffectDefinition),
                         (Spell, ScaleType, SpelLevel, EveryTurn), (), (ScaleTypeDescription, m_ValuesTextColor))
};

class CastSpellHeroAbilityEffect final : public HeroAbilityEffectBase<CastSpellHeroAbilityEffectDefinition>
{
public:
    using HeroAbilityEffectBase::HeroAbilityEffectBase;

    Engine::Task<> OnTurnStart(BattleContext& context, IVardunPlayer& player, Engine::CancelToken token) override;

private:
    bool IsLike(const HeroAbilityEffectBase& other) const override;
    /// Chances add up; of two levels the higher counts.
    IMergeable& Join(HeroAbilityEffectBase& other) override;
    bool IsByChance() const { return m_Settings.ScaleType == ModificationType::Percentage; }
    bool CastsNow(BattleContext& context) const;
};

}
