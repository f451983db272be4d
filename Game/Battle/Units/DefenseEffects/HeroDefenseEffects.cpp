/*
 * Changes the luck, morale or mana of the heroes on behalf of a unit. Apart from
 * AddLuckDefenseEffect, the effects share one path: ShouldApply asks for strength and chance,
 * Apply finds both heroes, and Change does the work of the single class. Stats change through
 * modifiers that can be undone, mana and spell costs directly.
 */
#include "Game/Battle/Units/DefenseEffects/HeroDefenseEffects.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::AddLuckEffectDefinition);

namespace Vardun
{

namespace
{

// Ties an effect class to a name. The name is a string of its own, so renaming the class does not
// change it.
template <class T>
using Named = UnitDefenseEffectTypeReferenceDefinition::Entry<T>;
const Named<LowerOpponentLuck> g_LowerLuck("LowerOpponentLuck");
const Named<LowerOpponentMorale> g_LowerMorale("LowerOpponentMorale");
const Named<RaiseMorale> g_RaiseMorale("RaiseMorale");
const Named<LowerSpellManaCosts> g_LowerCosts("LowerSpellManaCosts");
const Named<LowerOpponentManaEffect> g_LowerMana("LowerOpponentManaEffect");
const Named<StealOpponentManaEffect> g_StealMana("StealOpponentManaEffect");

}

Engine::Task<> AddLuckDefenseEffect::Apply(BattleContext& context, IUnit& myself, Engine::CancelToken) const
{
    HeroStats& stats = context.Player(myself.PlayerNumber()).PlayerHero().Stats();
    stats.AddModifier(std::make_shared<LuckHeroStatModifier>(Engine::Truncate(m_AbilityStats.Value)));
    ShowAbility(context, myself, m_AbilityStats.Ability);
    return {};
}

DefenseEffects AddLuckEffectDefinition::GetEffects(const UnitAbilityStats& stats) const
{
    return {std::make_shared<AddLuckDefenseEffect>(stats, abilityPrefabs, false)};
}

bool HeroDefenseEffect::ShouldApply(BattleContext& context, IUnit& myself) const
{
    // Strength is asked first, so an effect without any does not roll at all.
    return HasStrength() && RollChance(context, myself);
}

Engine::Task<> HeroDefenseEffect::Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const
{
    const int own = myself.PlayerNumber();
    // The first player with another number is the opponent. If there is none, nothing happens, not
    // even for effects that change only their own hero.
    const auto opponent =
        std::ranges::find_if(context.Players, [own](const IVardunPlayer* side) { return side->PlayerNumber != own; });
    if (opponent == context.Players.end())
        co_return;
    // The change comes before the showing and does not depend on it: the result of
    // TriggeredAbilityAsync is not looked at.
    Change(context.Player(own).PlayerHero(), (*opponent)->PlayerHero());
    co_await TriggeredAbilityAsync(context, myself, token);
}

int HeroStatDefenseEffect::Points() const
{
    // Fractions are cut off: 2.9 is 2 points, and 0.9 is 0, too little for HasStrength.
    return Engine::Truncate(m_AbilityStats.Value);
}

void LowerOpponentLuck::Change(IPlayerHero&, IPlayerHero& opponent) const
{
    // A negative amount, so Undo gives the points back: with 2 points, a luck of 5 falls to 3 and
    // returns to 5.
    opponent.Stats().AddModifier(std::make_shared<LuckHeroStatModifier>(-Points()));
}

void LowerOpponentMorale::Change(IPlayerHero&, IPlayerHero& opponent) const
{
    opponent.Stats().AddModifier(std::make_shared<MoraleHeroStatModifier>(-Points()));
}

void RaiseMorale::Change(IPlayerHero& own, IPlayerHero&) const
{
    own.Stats().AddModifier(std::make_shared<MoraleHeroStatModifier>(Points()));
}

int ManaDefenseEffect::ShareOf(int mana) const
{
    const float share = m_AbilityStats.Value / 100.0f * static_cast<float>(mana);
    // At 25 percent, 10 mana gives 2.5 and so 2, while 3 mana gives 0.75, which is raised to 1.
    // The limit comes last, so that 0 mana gives 0.
    return std::min(Engine::Truncate(std::max(share, 1.0f)), mana);
}

void LowerSpellManaCosts::Change(IPlayerHero& own, IPlayerHero&) const
{
    for (DynamicHeroSpell& spell : own.Spells())
        spell.LowerManaCost(ShareOf(spell.ManaCost));
}

void LowerOpponentManaEffect::Change(IPlayerHero&, IPlayerHero& opponent) const
{
    opponent.CurrentMana -= ShareOf(opponent.CurrentMana);
}

void StealOpponentManaEffect::Change(IPlayerHero& own, IPlayerHero& opponent) const
{
    // Worked out once, before the mana changes, so that both heroes move by the same amount.
    const int taken = ShareOf(opponent.CurrentMana);
    opponent.CurrentMana -= taken;
    own.CurrentMana += taken;
}

}
