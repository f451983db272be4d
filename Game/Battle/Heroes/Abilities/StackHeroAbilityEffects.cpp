/*
 * Brings a hero one extra stack in a battle, either at its start or when a stack falls.
 * Definitions turn the hero's level and the ability's number into a share, and their effects apply
 * it to health or to a count of units. The effects then hand the finished stack to Bring, which
 * queues its arrival and shows the ability. Those that wait for a death need OnCombatStart first,
 * since it stores the player, and m_Triggered keeps each effect to one stack until OnCombatEnd
 * clears it.
 */
#include "Game/Battle/Heroes/Abilities/StackHeroAbilityEffects.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/SpawnUnitAction.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Packages/Services/Guard.h"

ENGINE_TYPE(Vardun::StackAbilityEffectDefinition);
ENGINE_TYPE(Vardun::NamedStackAbilityEffectDefinition);
ENGINE_TYPE(Vardun::SummonUnitHeroAbilityEffectDefinition);
ENGINE_TYPE(Vardun::ConvertDeadUnitAbilityEffectDefinition);
ENGINE_TYPE(Vardun::RaiseDeadHeroAbilityEffectDefinition);
ENGINE_TYPE(Vardun::ResurrectionHeroAbilityEffectDefinition);

namespace Vardun
{

namespace
{

const PlayerResult& ResultOf(const BattleContext& context, int playerNumber)
{
    // at() throws for a number without a result, and a negative one becomes a huge index and
    // throws too.
    return context.Result.Result.at(static_cast<std::size_t>(playerNumber));
}

/// When the battle began.
float HealthOf(const UnitCombat& stack)
{
    // Uses the count at the start, so losses on the way do not make the stack count for less: 20
    // units of 15 health are 300.
    return stack.UnitTemplate()->CurrentStats().Health * static_cast<float>(stack.StartingCount);
}

int NearestCount(float units)
{
    // Rounding comes first, as cutting alone would turn 2.9 units into 2.
    return Engine::Truncate(Engine::RoundEven(units));
}

}

float StackAbilityEffectDefinition::Fraction(const IPlayerHero& hero, float value) const
{
    // With a base of 0.2, a number of 3 and a hero of level 10, this is 0.2 + 3 * 10 * 0.01 = 0.5.
    return m_BaseFraction + value * static_cast<float>(hero.Level()) * 0.01f;
}

Engine::Task<> StackAbilityEffectDefinition::Bring(BattleContext& context, std::shared_ptr<IUnitStack> stack,
                                                   Cell* cell, int playerNumber, const HeroAbilitySetup& ability) const
{
    // The stack is only queued here, not placed. This happens as soon as Bring is called, before
    // the returned task has shown the icon.
    context.Action.ModifyBattleActions.push_back(
        std::make_shared<SpawnUnitAction>(std::move(stack), cell, playerNumber)->WithEffect(m_SpawnPrefab));
    return Show(context, playerNumber, ability);
}

StackAbilityEffectDefinition::Shares StackAbilityEffectDefinition::SharesOf(const IPlayerHero& hero, float value) const
{
    const auto percent = [](float number) { return Engine::NumberText(number, "0.#") + "%"; };
    const float base = m_BaseFraction * 100.0f;
    // The same sum as in Fraction, but in percent; the two must change together or the text will
    // promise another share than the battle gives. A base of 0.2, a number of 3 and level 10 read
    // as 50%, 20% and 3%.
    return {.Total = percent(base + static_cast<float>(hero.Level()) * value),
            .Base = percent(base),
            .PerLevel = InColour(m_ValuesTextColor, Engine::Format("{0}%", value))};
}

std::shared_ptr<IUnitStack> NamedStackAbilityEffectDefinition::MakeStack(const BattleContext& context,
                                                                         float health) const
{
    const auto* cards = context.CombatLocator->Get<IVardunUnitCardService>();
    Orlamet::Guard::ThrowIfNull(cards);
    const auto kind = cards->CreateUnitTemplate(*Unit, 1);
    // With 50 health a unit, 130 health gives 2.6 and so 3 units, while 20 gives 0.4 and so none.
    // Callers have to deal with an empty stack.
    return std::make_shared<CardUnitStack>(kind, NearestCount(health / kind->CurrentStats().Health));
}

std::string NamedStackAbilityEffectDefinition::UnitName() const
{
    return InColour(m_UnitTextColor, Unit->Name());
}

std::string SummonUnitHeroAbilityEffectDefinition::GetDescription(const IPlayerHero& hero, float value, int) const
{
    const Shares shares = SharesOf(hero, value);
    return Engine::Format(Description(), UnitName(), shares.Total, shares.Base, shares.PerLevel);
}

std::shared_ptr<IHeroAbilityEffect> SummonUnitHeroAbilityEffectDefinition::CreateAbility(const HeroAbilitySetup& setup,
                                                                                         int level, float value) const
{
    return std::make_shared<SummonUnitHeroAbilityEffect>(*this, setup, level, value);
}

std::string ConvertDeadUnitAbilityEffectDefinition::GetDescription(const IPlayerHero& hero, float value, int) const
{
    const Shares shares = SharesOf(hero, value);
    return Engine::Format(Description(), shares.Total, shares.Base, shares.PerLevel, UnitName());
}

std::shared_ptr<IHeroAbilityEffect> ConvertDeadUnitAbilityEffectDefinition::CreateAbility(const HeroAbilitySetup& setup,
                                                                                          int level, float value) const
{
    return std::make_shared<ConvertDeadUnitAbilityEffect>(*this, setup, level, value);
}

std::string RaiseDeadHeroAbilityEffectDefinition::GetDescription(const IPlayerHero& hero, float value, int) const
{
    const Shares shares = SharesOf(hero, value);
    return Engine::Format(Description(), shares.Total, shares.Base, shares.PerLevel);
}

std::shared_ptr<IHeroAbilityEffect> RaiseDeadHeroAbilityEffectDefinition::CreateAbility(const HeroAbilitySetup& setup,
                                                                                        int level, float value) const
{
    return std::make_shared<RaiseDeadHeroAbilityEffect>(*this, setup, level, value);
}

std::shared_ptr<IHeroAbilityEffect> ResurrectionHeroAbilityEffectDefinition::CreateAbility(
    const HeroAbilitySetup& setup, int level, float value) const
{
    // Only the effect differs from the parent's; the text is inherited. Merging compares the exact
    // class, so this effect never joins with one that raises enemies.
    return std::make_shared<ResurrectionHeroAbilityEffect>(*this, setup, level, value);
}

bool SummonUnitHeroAbilityEffect::IsLike(const HeroAbilityEffectBase& other) const
{
    return other.AbilityId() == AbilityId() && other.Settings().Unit == m_Settings.Unit;
}

Engine::Task<> SummonUnitHeroAbilityEffect::OnCombatStart(BattleContext& context, IVardunPlayer& player)
{
    constexpr float StacksOfAnArmy = 6.0f;
    // Marks the effect as used and leaves if it already was, so a second call in the same battle
    // brings nothing.
    if (std::exchange(m_Triggered, true))
        return {};
    int health = 0;
    // Each stack's sixth is cut to a whole number before it is added: stacks of 300 and 200 health
    // give 50 + 33 = 83. With a share of 0.5 and units of 10 health, 41.5 health then makes 4
    // units.
    for (const UnitCombat& stack : ResultOf(context, player.PlayerNumber).UnitState)
        health += Engine::Truncate(HealthOf(stack) / StacksOfAnArmy);

    const float fraction = m_Settings.Fraction(player.PlayerHero(), m_Value);
    std::shared_ptr<IUnitStack> stack = m_Settings.MakeStack(context, fraction * static_cast<float>(health));
    // Unlike a conversion, a summoning brings at least one unit, however small the army or the
    // share.
    stack->Count = std::max(stack->Count, 1);
    return m_Settings.Bring(context, std::move(stack), nullptr, player.PlayerNumber, m_Ability);
}

IMergeable& ConvertDeadUnitAbilityEffect::Join(HeroAbilityEffectBase& other)
{
    if (other.Settings().Unit == m_Settings.Unit)
        return StackAbilityEffect::Join(other);
    // For different units the ability's numbers play no part, and equal rarity keeps this one.
    return other.Settings().Unit->Rarity()->Value > m_Settings.Unit->Rarity()->Value ? other : *this;
}

Engine::Task<> ConvertDeadUnitAbilityEffect::OnUnitDied(BattleContext& context, IUnit& unit)
{
    const UnitCombat* fallen = unit.GetCasualties();
    // Passes over the hero's own stacks, those without a casualty record, and deaths before the
    // player is known.
    if (m_Triggered || !m_Player || !fallen || unit.PlayerNumber() == m_Player->PlayerNumber)
        return {};
    const float fraction = m_Settings.Fraction(m_Player->PlayerHero(), m_Value);
    std::shared_ptr<IUnitStack> stack = m_Settings.MakeStack(context, fraction * HealthOf(*fallen));
    // Leaves before m_Triggered is set, so a later and larger stack can still be converted.
    if (stack->Count == 0)
        return {};

    m_Triggered = true;
    Cell* cell = ResultOf(context, unit.PlayerNumber()).GetDeathPosition(*fallen);
    return m_Settings.Bring(context, std::move(stack), cell, m_Player->PlayerNumber, m_Ability);
}

Engine::Task<> RaiseDeadHeroAbilityEffect::OnUnitDied(BattleContext& context, IUnit& unit)
{
    const UnitCombat* fallen = unit.GetCasualties();
    // RaisesOwn picks the side: the fallen stack must be the hero's own when it is true, and an
    // enemy's when it is false.
    if (m_Triggered || !m_Player || !fallen || (unit.PlayerNumber() == m_Player->PlayerNumber) != RaisesOwn())
        return {};
    // The place is kept in the result of the side that lost the stack, which need not be the
    // hero's.
    Cell* cell = ResultOf(context, unit.PlayerNumber()).GetDeathPosition(*fallen);
    if (!cell || cell->IsTaken)
        return {};

    m_Triggered = true;
    const float fraction = m_Settings.Fraction(m_Player->PlayerHero(), m_Value);
    // A clone keeps the kind of the fallen stack and leaves that stack itself untouched; its count
    // is replaced at once. The share is taken of units here, not of health: 0.3 of 12 is 3.6,
    // which makes 4, and at least one gets up.
    std::shared_ptr<IUnitStack> stack = unit.Stack().Clone();
    stack->Count = std::max(NearestCount(fraction * static_cast<float>(fallen->StartingCount)), 1);
    return m_Settings.Bring(context, std::move(stack), cell, m_Player->PlayerNumber, m_Ability);
}

}
