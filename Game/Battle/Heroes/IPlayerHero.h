#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Tasks/Task.h"
#include "Game/Cards/Heroes/HeroStats.h"

namespace Vardun
{

class BattleContext;
class Hero;
class IUnit;
class IVardunPlayer;
class SpellBook;

/// What a hero's ability does in a battle. Each hook is over when its effect is.
class IHeroAbilityEffect
{
public:
    virtual ~IHeroAbilityEffect() = default;

    /// For every unit of the side, also those that come later.
    virtual Engine::Task<> OnUnitEnteredBattle(IUnit& unit, IVardunPlayer& player) { return {}; }
    virtual Engine::Task<> OnCombatStart(BattleContext& context, IVardunPlayer& player) { return {}; }
    virtual Engine::Task<> OnCombatEnd(BattleContext& context, IVardunPlayer& player) { return {}; }
    virtual Engine::Task<> OnTurnStart(BattleContext& context, IVardunPlayer& player, Engine::CancelToken token)
    {
        return {};
    }
    virtual Engine::Task<> OnTurnEnd(BattleContext& context, IVardunPlayer& player) { return {}; }
    /// Whichever side it belonged to.
    virtual Engine::Task<> OnUnitDied(BattleContext& context, IUnit& unit) { return {}; }
};

/// A hero in battle: a copy, so that nothing done here reaches the roster.
class IPlayerHero
{
public:
    virtual ~IPlayerHero() = default;

    /// As designers made them; none for a nameless one.
    virtual const Vardun::Hero* Hero() const = 0;
    virtual HeroStats& Stats() = 0;
    virtual const HeroProperties& Properties() const = 0;
    virtual const SpellBook& Spells() const = 0;
    virtual int Level() const = 0;
    virtual std::vector<std::shared_ptr<IHeroAbilityEffect>> CreateAbilityEffects() const = 0;

    int CurrentMana = 0;
};

}
