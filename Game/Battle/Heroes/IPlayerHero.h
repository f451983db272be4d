#pragma once

#include <array>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"
#include "Game/Cards/Heroes/HeroStats.h"

namespace Vardun
{

class BattleContext;
class Hero;
class IPlayerHero;
class IUnit;
class IUnitStack;
class IVardunPlayer;
class SpellBook;

/// What a hero's ability does in a battle. Each hook is over when its effect is.
class IHeroAbilityEffect
{
public:
    virtual ~IHeroAbilityEffect() = default;

    virtual std::string GetDescription(const IPlayerHero& hero) const { return {}; }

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

/// A point was spent on a stat.
struct PlayerHeroChange
{
    IPlayerHero* Hero = nullptr;
    int StatChanged = 0;
};

/// One hero, as the player has him or an opponent fields him. A battle plays with a copy of the player's, so that
/// nothing done to him there reaches the roster.
class IPlayerHero
{
public:
    virtual ~IPlayerHero() = default;

    virtual int Id() const = 0;
    /// As designers made them; none for a nameless one.
    virtual const Vardun::Hero* Hero() const = 0;
    /// His own, with the points that were spent.
    virtual HeroStats& Stats() = 0;
    virtual const HeroStats& Stats() const = 0;
    virtual HeroProperties& Properties() = 0;
    virtual const HeroProperties& Properties() const = 0;
    virtual SpellBook& Spells() = 0;
    virtual const SpellBook& Spells() const = 0;
    virtual int Level() const = 0;
    virtual int Rank() const = 0;
    virtual bool IsMaxLevel() const = 0;
    /// Of his army.
    virtual std::vector<std::shared_ptr<IUnitStack>> Stacks() const = 0;
    /// Of his unlocked abilities, the like ones merged.
    virtual std::vector<std::shared_ptr<IHeroAbilityEffect>> CreateAbilityEffects() const = 0;

    // Stats by number: 1 attack, 2 defence, 3 luck, 4 leadership, 5 magic. A change of magic fills the mana.
    /// What it is, and what it can become.
    virtual std::pair<int, int> GetStat(int statNumber) const = 0;
    virtual void SetStat(int statNumber, int value) = 0;
    /// Spends a point, whether there is one or not.
    virtual void AddStat(int statNumber) = 0;

    std::int64_t Experience = 0; // since level 1
    int StatsToDistribute = 0;
    int CurrentMana = 0;
    Engine::Event<const PlayerHeroChange&> OnHeroStatsChange;
};

}
