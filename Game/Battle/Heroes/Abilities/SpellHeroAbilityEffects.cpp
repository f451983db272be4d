/*
 * Lets a hero's abilities change the spells in his book when a battle starts, or cast a spell for
 * him when a turn starts. Each definition writes the text and creates the effect; the effect holds
 * a reference to its definition and reads the settings there, so the definition has to outlive it.
 * The modifying effect writes its change straight into the hero's spells, while the casting one
 * decides anew at each turn start whether to act.
 */
#include "Game/Battle/Heroes/Abilities/SpellHeroAbilityEffects.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Spells/AimedSpell.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::SpellModificationHeroAbilityEffectDefinition);
ENGINE_TYPE(Vardun::CastSpellHeroAbilityEffectDefinition);

namespace Vardun
{

std::string SpellModificationHeroAbilityEffectDefinition::StatLabel() const
{
    if (Modification == SpellModificationStat::Duration)
        return LocalizedTerms::Label::spell_Duration;
    if (Modification == SpellModificationStat::ManaCost)
        return LocalizedTerms::Label::spell_Mana_cost;
    return DamageKeyword ? LocalizedTerms::Label::stats_Damage : LocalizedTerms::Label::spell_Amount;
}

std::string SpellModificationHeroAbilityEffectDefinition::GetDescription(const IPlayerHero&, float value, int) const
{
    // The number for a mana cost is how much is taken off, so a positive one reads as a reduction
    // too. The sign is dropped below because the verb already tells it.
    const bool reduces = value < 0.0f || Modification == SpellModificationStat::ManaCost;
    const std::string verb = reduces ? LocalizedTerms::Captions::Reduce : LocalizedTerms::Captions::Increase;
    return Engine::Format("{0} {1} {2} {3} {4}{5}", verb + " " + StatLabel(), std::string(LocalizedTerms::Joins::of),
                          GetConditionDescription(), std::string(LocalizedTerms::Joins::by), std::abs(value),
                          ModificationType == Vardun::ModificationType::Percentage ? "%" : "");
}

std::shared_ptr<IHeroAbilityEffect> SpellModificationHeroAbilityEffectDefinition::CreateAbility(
    const HeroAbilitySetup& setup, int level, float value) const
{
    return std::make_shared<SpellModificationHeroAbilityEffect>(*this, setup, level, value);
}

bool SpellModificationHeroAbilityEffect::IsLike(const HeroAbilityEffectBase& other) const
{
    // DamageKeyword is left out because it changes only the text. Like percentages add up before
    // they are applied: 10 and 15 give 25% of the unchanged number, not one rise on top of
    // another.
    const SpellModificationHeroAbilityEffectDefinition& others = other.Settings();
    return others.Conditions == m_Settings.Conditions && others.Modification == m_Settings.Modification &&
           others.ModificationType == m_Settings.ModificationType;
}

Engine::Task<> SpellModificationHeroAbilityEffect::OnCombatStart(BattleContext& context, IVardunPlayer& player)
{
    bool hasHelped = false;
    for (DynamicHeroSpell& spell : player.PlayerHero().Spells())
        if (m_Settings.Conditions.IsConditionMet(spell))
        {
            Apply(spell);
            hasHelped = true;
        }
    // The spells are already changed when this returns; the task only shows the icon, and it is
    // empty when no spell met the conditions.
    return hasHelped ? m_Settings.Show(context, player.PlayerNumber, m_Ability) : Engine::Task<>();
}

float SpellModificationHeroAbilityEffect::Amount(float present) const
{
    // A percentage is taken of the present number: 25 with a present 40 gives 10. A plain value
    // ignores it.
    return m_Settings.ModificationType == ModificationType::Percentage ? m_Value / 100.0f * present : m_Value;
}

void SpellModificationHeroAbilityEffect::Apply(DynamicHeroSpell& spell) const
{
    SpellCardStats& stats = spell.Stats();
    // Mana cost is rounded before it is cut to a whole number, duration is only cut: 25% of 7 is
    // 1.75, which takes 2 off a cost but adds 1 to a duration.
    if (m_Settings.Modification == SpellModificationStat::Value)
        stats.Value += Amount(stats.Value);
    else if (m_Settings.Modification == SpellModificationStat::ManaCost)
        spell.LowerManaCost(Engine::Truncate(Engine::RoundEven(Amount(static_cast<float>(spell.ManaCost)))));
    else
    {
        // Worked out from the maximum and added to both ends, so the span between them stays: 2 to
        // 4 with 50% becomes 4 to 6.
        const int longer = Engine::Truncate(Amount(static_cast<float>(stats.DurationMax)));
        stats.DurationMin += longer;
        stats.DurationMax += longer;
    }
}

std::string CastSpellHeroAbilityEffectDefinition::GetDescription(const IPlayerHero&, float value, int) const
{
    const auto shown = [this](int spellLevel) { return Spell->Card->Rarity()->ShownLevel(spellLevel); };
    if (ScaleType == ModificationType::Value)
        return Engine::Format(Description(), Spell->Card->Name(), value, shown(Engine::Truncate(value)));
    const std::string chance = InColour(m_ValuesTextColor, std::to_string(Engine::Truncate(value)) + "%");
    return Engine::Format(ScaleTypeDescription.GetTranslation(), chance, SpelLevel, Spell->Card->Name(),
                          shown(SpelLevel));
}

std::shared_ptr<IHeroAbilityEffect> CastSpellHeroAbilityEffectDefinition::CreateAbility(const HeroAbilitySetup& setup,
                                                                                        int level, float value) const
{
    return std::make_shared<CastSpellHeroAbilityEffect>(*this, setup, level, value);
}

bool CastSpellHeroAbilityEffect::IsLike(const HeroAbilityEffectBase& other) const
{
    // EveryTurn and SpelLevel are not compared, so the effect that remains after a merge decides
    // them.
    return other.Settings().Spell == m_Settings.Spell && other.Settings().ScaleType == m_Settings.ScaleType;
}

IMergeable& CastSpellHeroAbilityEffect::Join(HeroAbilityEffectBase& other)
{
    if (IsByChance())
        return HeroAbilityEffectBase::Join(other);
    // Levels are compared as they will be cast, without their fractions: 2.9 against 2.1 is a tie,
    // and a tie keeps this one. The result may be the other object, so callers must go on with
    // what is returned.
    return Engine::Truncate(other.Value()) > Engine::Truncate(m_Value) ? other : *this;
}

bool CastSpellHeroAbilityEffect::CastsNow(BattleContext& context) const
{
    // Each call draws a new random number, so it may be asked only once a turn. A chance of 30
    // succeeds on a draw up to 0.3.
    if (IsByChance())
        return context.Random.Value() <= m_Value / 100.0f;
    return m_Settings.EveryTurn || context.Turn.Number == 1;
}

Engine::Task<> CastSpellHeroAbilityEffect::OnTurnStart(BattleContext& context, IVardunPlayer& player,
                                                       Engine::CancelToken token)
{
    const AimedSpell aimed(*m_Settings.Spell, context, player.PlayerNumber);
    // The chance is drawn before the target is looked for, so a turn without a target uses up a
    // draw as well. Nothing is shown unless a cast follows.
    if (!CastsNow(context) || !aimed.HasTarget())
        co_return;
    co_await m_Settings.Show(context, player.PlayerNumber, m_Ability);
    const int level = IsByChance() ? m_Settings.SpelLevel : Engine::Truncate(m_Value);
    co_await aimed.Cast(m_Settings.Spell->Card->GetCardAttributes(level), context.SpellOrigin(player.PlayerNumber),
                        token);
}

}
