#pragma once

#include "Game/Battle/Heroes/Abilities/HeroAbilityEffectBase.h"

namespace Vardun
{

/// The hero begins the battle with more of a property. Morale and critical damage always count in hundredths.
class AddHeroPropertyHeroAbilityEffectDefinition final : public ShownAbilityEffectDefinition
{
public:
    ModificationType CalculationType = ModificationType::Percentage;
    HeroPropertyType Modification = HeroPropertyType::Morale;

    /// "{0}" is the name of the property, "{1}" the number.
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const override;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    BOOST_DESCRIBE_CLASS(AddHeroPropertyHeroAbilityEffectDefinition, (ShownAbilityEffectDefinition),
                         (CalculationType, Modification), (), ())
};

class AddHeroPropertyHeroAbilityEffect final : public HeroAbilityEffectBase<AddHeroPropertyHeroAbilityEffectDefinition>
{
public:
    using HeroAbilityEffectBase::HeroAbilityEffectBase;

    Engine::Task<> OnCombatStart(BattleContext& context, IVardunPlayer& player) override;

private:
    bool IsLike(const HeroAbilityEffectBase& other) const override;
    float Amount(const HeroProperties& properties) const;
};

}
