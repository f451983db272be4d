#pragma once

#include "Game/Battle/Units/Attacks/IUnitAttack.h"

namespace Vardun
{

class ISpell;

/// Changes the damage that a unit takes from some sources.
class IDamageResistance
{
public:
    virtual ~IDamageResistance() = default;
    virtual const std::vector<DamageSource>& Sources() const = 0;
    virtual float AdjustDamageModificator(float modificator, IUnit& target, bool preview) = 0;
};

class ISpellResistance
{
public:
    virtual ~ISpellResistance() = default;
    /// Percent.
    virtual float GetResistance(const ISpell& spell) const = 0;
    /// A spell that it weakens has hit the unit.
    virtual void ShowResistance(BattleContext& context, IUnit& unit) const {}
};

/// How a unit takes a hit and whether it answers. Each unit has a copy of its own.
class IUnitDefense
{
public:
    virtual ~IUnitDefense() = default;

    virtual Engine::Task<> OnUnitEnteredBattle(BattleContext& context, IUnit& unit) = 0;
    virtual Engine::Task<> OnUnitStartToPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token) = 0;
    virtual Engine::Task<> OnUnitFinished(BattleContext& context, IUnit& myself, Engine::CancelToken token) = 0;
    /// No attacker: a spell or an effect.
    virtual Engine::Task<> Defend(BattleContext& context, AttackResult& result, IUnit& myself, IUnit* attacker,
                                  Engine::CancelToken token) = 0;
    /// Percent; from 100 on the spell cannot touch the unit.
    virtual float GetMagicResistance(const ISpell& spell) const = 0;
    /// The spell has hit: whatever weakened it is seen to do so.
    virtual void ShowMagicResistance(BattleContext& context, IUnit& myself, const ISpell& spell) const = 0;
    /// Those against the source, in their order.
    virtual std::vector<IDamageResistance*> GetDamageResistance(DamageSource source) const = 0;
};

/// What an ability does when its unit plays, is hit or dies.
class IUnitDefenseEffect : public IBattleUnitEffect
{
public:
    virtual Engine::Task<> StartToPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token) { return {}; }
    virtual Engine::Task<> FinishedPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token) { return {}; }
    virtual Engine::Task<> GetHit(BattleContext& context, IUnit& myself, IUnit* attacker, AttackResult& result,
                                  Engine::CancelToken token)
    {
        return {};
    }
    virtual Engine::Task<> Die(BattleContext& context, IUnit& myself, IUnit* attacker, AttackResult& result,
                               Engine::CancelToken token)
    {
        return {};
    }
};

/// Defences to which effects and resistances can be added.
class IHaveDefenseEffects
{
public:
    virtual ~IHaveDefenseEffects() = default;
    virtual std::vector<std::shared_ptr<IUnitDefenseEffect>>& Effects() = 0;
    virtual std::vector<std::shared_ptr<ISpellResistance>>& SpellResistance() = 0;
    virtual std::vector<std::shared_ptr<IDamageResistance>>& DamageResistance() = 0;
};

}
