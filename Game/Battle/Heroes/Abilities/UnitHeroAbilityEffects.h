#pragma once

#include "Game/Battle/Heroes/Abilities/HeroAbilityEffectBase.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/Conditions/UnitConditions.h"
#include "Game/Cards/Units/UnitAbilityStats.h"

namespace Vardun
{

class UnitAbilityCombatEffectDefinition;
class UnitAbilityDefenseEffectDefinition;
class UnitAttack;
class UnitBuffTemplate;

/// An ability that is for some of the hero's units, also for those who come later.
class HeroUnitConditionalAbilityEffectDefinition : public ShownAbilityEffectDefinition
{
public:
    UnitConditions Conditions;

    std::string GetConditionDescription() const { return Conditions.GetDescription(); }

protected:
    /// " for Castle units"
    std::string ForWhom() const;

private:
    BOOST_DESCRIBE_CLASS(HeroUnitConditionalAbilityEffectDefinition, (ShownAbilityEffectDefinition), (Conditions), (),
                         ())
};

template <class TDefinition>
class HeroUnitConditionalAbilityEffectBase : public HeroAbilityEffectBase<TDefinition>
{
public:
    using HeroAbilityEffectBase<TDefinition>::HeroAbilityEffectBase;

    Engine::Task<> OnUnitEnteredBattle(IUnit& unit, IVardunPlayer&) final
    {
        if (this->m_Settings.Conditions.IsConditionMet(unit))
        {
            Apply(unit);
            m_HasHelped = true;
        }
        return {};
    }
    /// It is only shown when the army has somebody for it.
    Engine::Task<> OnCombatStart(BattleContext& context, IVardunPlayer& player) final
    {
        return m_HasHelped ? this->m_Settings.Show(context, player.PlayerNumber, this->m_Ability) : Engine::Task<>();
    }

protected:
    virtual void Apply(IUnit& unit) = 0;
    bool HaveSameCondition(const TDefinition& other) const { return other.Conditions == this->m_Settings.Conditions; }

private:
    bool m_HasHelped = false;
};

/// The units have a buff for the whole battle, under the ability's icon.
class BuffHeroUnitConditionalAbilityEffectDefinition final : public HeroUnitConditionalAbilityEffectDefinition
{
public:
    const UnitBuffTemplate* Buff = nullptr;

    bool DynamicDescription() const override { return true; }
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const override;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    BOOST_DESCRIBE_CLASS(BuffHeroUnitConditionalAbilityEffectDefinition, (HeroUnitConditionalAbilityEffectDefinition),
                         (Buff), (), ())
};

class BuffHeroUnitAbilityEffect final
    : public HeroUnitConditionalAbilityEffectBase<BuffHeroUnitConditionalAbilityEffectDefinition>
{
public:
    using HeroUnitConditionalAbilityEffectBase::HeroUnitConditionalAbilityEffectBase;

private:
    bool IsLike(const HeroAbilityEffectBase& other) const override;
    void Apply(IUnit& unit) override;
};

/// The units have one more ability, under the name and the icon of the hero's: another attack, an effect of their
/// attack, one of their defence, or several of these.
class AddUnitEffectHeroAbilityDefinition final : public HeroUnitConditionalAbilityEffectDefinition
{
public:
    const UnitAttack* NewAttackType = nullptr;
    const UnitAbilityCombatEffectDefinition* AttackEffect = nullptr;
    const UnitAbilityDefenseEffectDefinition* DefenseEffect = nullptr;
    /// One for each level. Where it names an ability, the hero's looks like that one.
    std::vector<UnitAbilityStats> Stats;

    /// Throws std::out_of_range for a level without them.
    const UnitAbilityStats& StatsAt(int level) const { return Stats.at(static_cast<std::size_t>(level - 1)); }
    /// "{0}" is the chance, "{1}" the name of what they get, or its value.
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const override;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    Orlamet::LocalizedTermId m_AbilityName;

    BOOST_DESCRIBE_CLASS(AddUnitEffectHeroAbilityDefinition, (HeroUnitConditionalAbilityEffectDefinition),
                         (NewAttackType, AttackEffect, DefenseEffect, Stats), (), (m_AbilityName))
};

class AddUnitEffectHeroAbility final : public HeroUnitConditionalAbilityEffectBase<AddUnitEffectHeroAbilityDefinition>
{
public:
    AddUnitEffectHeroAbility(const AddUnitEffectHeroAbilityDefinition& settings, const HeroAbilitySetup& setup,
                             int level, float value);

private:
    bool IsLike(const HeroAbilityEffectBase& other) const override;
    /// The higher level.
    IMergeable& Join(HeroAbilityEffectBase& other) override { return other.Level() > m_Level ? other : *this; }
    void Apply(IUnit& unit) override;
    /// The new one has the effects of the old.
    void ReplaceAttack(IUnit& unit, const UnitAbilityStats& stats) const;

    UnitCardAbility m_UnitAbility;
};

}
