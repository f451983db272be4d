/*
 * Changes a property of the player's hero when combat starts. The definition says which property
 * and how it is reckoned, words the description and creates the effect; the effect works out the
 * amount, adds it to the hero's properties and returns the task of Show.
 */
#include "Game/Battle/Heroes/Abilities/AddHeroPropertyHeroAbilityEffect.h"

#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::AddHeroPropertyHeroAbilityEffectDefinition);

namespace Vardun
{

static std::string LabelOf(HeroPropertyType property)
{
    switch (property)
    {
    case HeroPropertyType::Morale:
        return LocalizedTerms::Label::Morale;
    case HeroPropertyType::CriticalChange:
        return LocalizedTerms::Label::Critical_chance;
    case HeroPropertyType::CriticalDamageModifier:
        return LocalizedTerms::Label::CriticalDamageModifier;
    case HeroPropertyType::AttackBonus:
        return LocalizedTerms::Label::Attack_Bonus;
    case HeroPropertyType::DefenseBonus:
        return LocalizedTerms::Label::Defense_Bonus;
    case HeroPropertyType::MaxMana:
        // Has no label, so its description gets an empty string.
        break;
    }
    return {};
}

std::string AddHeroPropertyHeroAbilityEffectDefinition::GetDescription(const IPlayerHero&, float value, int) const
{
    // Both critical properties get a percent sign even when added as plain values. N0 shows no
    // decimals, so 12 becomes "12%".
    const bool isPercent = CalculationType == ModificationType::Percentage ||
                           Modification == HeroPropertyType::CriticalChange ||
                           Modification == HeroPropertyType::CriticalDamageModifier;
    return Engine::Format(Description(), LabelOf(Modification), Engine::Format(isPercent ? "{0:N0}%" : "{0}", value));
}

std::shared_ptr<IHeroAbilityEffect> AddHeroPropertyHeroAbilityEffectDefinition::CreateAbility(
    const HeroAbilitySetup& setup, int level, float value) const
{
    return std::make_shared<AddHeroPropertyHeroAbilityEffect>(*this, setup, level, value);
}

bool AddHeroPropertyHeroAbilityEffect::IsLike(const HeroAbilityEffectBase& other) const
{
    // Level and value don't count: effects of different strength can be alike.
    return other.Settings().Modification == m_Settings.Modification &&
           other.Settings().CalculationType == m_Settings.CalculationType;
}

float AddHeroPropertyHeroAbilityEffect::Amount(const HeroProperties& properties) const
{
    const HeroPropertyType property = m_Settings.Modification;
    // These two are given in hundredths whatever the calculation type: 50 adds 0.5.
    if (property == HeroPropertyType::Morale || property == HeroPropertyType::CriticalDamageModifier)
        return m_Value / 100.0f;
    // A percentage is taken of the property as it stands: 10 on 20 adds 2, and a second such
    // effect then adds 2.2.
    return m_Settings.CalculationType == ModificationType::Value ? m_Value : properties[property] * m_Value / 100.0f;
}

Engine::Task<> AddHeroPropertyHeroAbilityEffect::OnCombatStart(BattleContext& context, IVardunPlayer& player)
{
    HeroProperties& properties = player.PlayerHero().Properties();
    // Nothing is awaited here, so the hero is changed by the call itself, before Show begins.
    properties.Add(m_Settings.Modification, Amount(properties));
    return m_Settings.Show(context, player.PlayerNumber, m_Ability);
}

}
