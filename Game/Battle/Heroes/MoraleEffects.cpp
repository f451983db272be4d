/*
 * Rolls whether morale gives a unit another play or takes one away, and shows luck over an
 * attacker. For morale, ShouldTrigger comes first; Play then announces the effect, waits for its
 * picture and calls Apply. Good and bad morale read the same property with opposite signs, so for
 * one value at most one of them has a chance. Play also notes the unit, which closes it to that
 * effect until NewTurn empties the list.
 */
#include "Game/Battle/Heroes/MoraleEffects.h"

#include "Engine/Objects/Frames.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Units/Buffs/FightBuffs.h"
#include "Game/Battle/Units/Buffs/UnitBuffsCollection.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Core/Texts/LocalizedTerms.h"

ENGINE_TYPE(Vardun::MoraleEffect);
ENGINE_TYPE(Vardun::GoodMoraleEffect);
ENGINE_TYPE(Vardun::BadMoraleEffect);
ENGINE_TYPE(Vardun::CritticalEffect);

namespace Vardun
{

namespace
{

Engine::Event<IUnit&> g_MoraleTriggered;
Engine::Event<IUnit&> g_MoraleQuery;

// Both events are globals and outlive those who listen, so this step drops the listeners left in
// them.
const Engine::RestartStep g_ForgetMoraleListeners([] {
    g_MoraleTriggered.Clear();
    g_MoraleQuery.Clear();
});

}

bool MoraleEffect::IsOpenTo(IPlayerHero& hero, const IUnit& unit) const
{
    return Chance(hero) > 0.0f && unit.Alive() && std::ranges::count(UnitsWithMoraleEffect, &unit) == 0;
}

Engine::Task<> MoraleEffect::Play(BattleContext& context, IPlayerHero& hero, IUnit& unit, Engine::CancelToken token)
{
    if (Chance(hero) > 0.0f)
    {
        Announce(unit);
        // The wait can be cancelled, so the token is looked at again after it. A cancelled play
        // leaves before Apply and does not note the unit.
        if (!token.IsCancelled())
            co_await context.Delay(context.View.Play(EffectPrefab, unit), token);
        if (token.IsCancelled())
            co_return;
        Apply(context, unit);
    }
    UnitsWithMoraleEffect.push_back(&unit);
}

Engine::Event<IUnit&>& GoodMoraleEffect::OnEffectTriggered()
{
    return g_MoraleTriggered;
}

Engine::Event<IUnit&>& GoodMoraleEffect::OnEffectQuery()
{
    return g_MoraleQuery;
}

float GoodMoraleEffect::Chance(IPlayerHero& hero) const
{
    return hero.Properties()[HeroPropertyType::Morale];
}

bool GoodMoraleEffect::ShouldTrigger(BattleContext& context, IPlayerHero& hero, IUnit& unit)
{
    if (!IsOpenTo(hero, unit) || unit.BuffsCollection().ContainsBuff<StunDebuff>() || context.GameFinished())
        return false;
    // Listeners are called before the roll, and Chance is read again after them, so a morale they
    // change already counts.
    g_MoraleQuery(unit);
    // With a morale of 0.1, a roll of 0.07 triggers and one of 0.4 does not.
    return context.Random.Value() <= Chance(hero);
}

void GoodMoraleEffect::Announce(IUnit& unit) const
{
    g_MoraleTriggered(unit);
    unit.OnUnitCombatEffect(LocalizedTerms::Combat::High_morale, Engine::Colour::White);
}

void GoodMoraleEffect::Apply(BattleContext& context, IUnit& unit) const
{
    // At the front of the queue the unit comes before all who still wait, and their order stays
    // the same.
    context.Turn.TurnQueue.insert(context.Turn.TurnQueue.begin(), &unit);
    unit.OnTurnStart(true);
}

float BadMoraleEffect::Chance(IPlayerHero& hero) const
{
    // A morale of -0.1 becomes a chance of 0.1; one of 0.1 becomes -0.1, which IsOpenTo turns down
    // before any roll.
    return -hero.Properties()[HeroPropertyType::Morale];
}

bool BadMoraleEffect::ShouldTrigger(BattleContext& context, IPlayerHero& hero, IUnit& unit)
{
    return IsOpenTo(hero, unit) && context.Random.Value() <= Chance(hero);
}

void BadMoraleEffect::Announce(IUnit& unit) const
{
    unit.OnUnitCombatEffect(LocalizedTerms::Combat::Low_morale, Engine::Colour::White);
}

void BadMoraleEffect::Apply(BattleContext& context, IUnit& unit) const
{
    BattleLog::Of<BadMoraleEffect>().Debug("Bad morale triggered ", unit);
    context.Action.Skip = true;
}

bool CritticalEffect::Trigger(IPlayerHero&, IUnit&, IUnit&, const AttackResult& result)
{
    return result.IsCriticalHit || result.IsCriticalMiss;
}

Engine::Task<> CritticalEffect::Play(BattleContext& context, IPlayerHero&, IUnit& attacker, IUnit&,
                                     AttackResult& result)
{
    // Trigger lets only critical hits and misses through, so what is no hit here is a miss.
    const bool isLucky = result.IsCriticalHit;
    attacker.OnUnitCombatEffect(isLucky ? LocalizedTerms::Combat::Good_luck : LocalizedTerms::Combat::Bad_luck,
                                Engine::Colour::White);
    co_await context.Delay(context.View.Play(isLucky ? CriticalHitIcon : CriticalMissIcon, attacker));
}

}
