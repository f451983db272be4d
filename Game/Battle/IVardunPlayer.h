#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"
#include "Packages/Services/Lifecycle.h"

namespace Vardun
{

class BattleContext;
class DynamicHeroSpell;
class IHeroAbilityEffect;
class IPlayerHero;
class IUnit;
struct AttackResult;

/// Decides what the units of a side do. `OnUpdate` comes once a frame while one of them plays.
class IPlayerBrain : public virtual Orlamet::IUpdateable
{
public:
    /// Another brain may take over now.
    virtual bool CanBeStopped() const = 0;
    virtual void SetPlayer(int playerNumber) = 0;
    virtual void InitializeBattle(BattleContext& context) = 0;
    /// Plays the current unit; over when its play is.
    virtual Engine::Task<> PlayAsync(BattleContext& context, Engine::CancelToken token) = 0;
    virtual void DeInitializeBattle(BattleContext& context) = 0;
};

/// One side of a battle: its hero and its brain.
class IVardunPlayer : public virtual Orlamet::IUpdateable
{
public:
    int PlayerNumber = 0;
    std::string PlayerName;
    std::string Type; // an opponent's archetype
    bool SpellCastThisTurn = false;
    Engine::Event<IVardunPlayer&, const DynamicHeroSpell&> OnSpellCast;

    /// For the player to read: a side without a name goes by its hero's.
    virtual std::string ShownName() const = 0;
    virtual IPlayerHero& PlayerHero() const = 0;
    virtual IPlayerBrain& PlayerBrain() const = 0;
    virtual bool CanCast() const = 0;
    virtual const std::vector<std::shared_ptr<IHeroAbilityEffect>>& HeroAbilities() const = 0;

    virtual Engine::Task<> OnStartCombat(BattleContext& context, Engine::CancelToken token) = 0;
    virtual Engine::Task<> OnEndCombat(BattleContext& context, Engine::CancelToken token) = 0;
    virtual Engine::Task<> OnTurnStart(BattleContext& context, Engine::CancelToken token) = 0;
    virtual Engine::Task<> OnTurnEnd(BattleContext& context, Engine::CancelToken token) = 0;
    virtual Engine::Task<> OnBeforeUnitPlayAsync(BattleContext& context, IUnit& unit, Engine::CancelToken token) = 0;
    virtual Engine::Task<> OnAfterUnitPlayAsync(BattleContext& context, IUnit& unit, Engine::CancelToken token) = 0;
    virtual Engine::Task<> OnUnitAttackAsync(BattleContext& context, IUnit& attacker, IUnit& defender,
                                             AttackResult& result) = 0;
    virtual void OnUnitDied(BattleContext& context, IUnit& unit) = 0;

    /// Pays for a spell that was cast.
    virtual void SpellCast(const DynamicHeroSpell& spell) = 0;
    virtual void SwapBrain(BattleContext& context, std::shared_ptr<IPlayerBrain> brain) = 0;
    virtual Engine::Task<> Play(BattleContext& context, Engine::CancelToken token) = 0;
    /// The hero's bonuses.
    virtual void ApplyHeroBuffs(IUnit& unit) = 0;
    virtual void ChangeHero(std::shared_ptr<IPlayerHero> hero) = 0;
};

}
