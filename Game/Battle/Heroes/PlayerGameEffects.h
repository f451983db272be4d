#pragma once

#include <memory>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Ref.h"
#include "Engine/Tasks/Task.h"

namespace Vardun
{

class BattleContext;
class IPlayerHero;
class IUnit;
class IVardunPlayer;
class UnitEffectPrefab;
struct AttackResult;

/// What may happen by itself around a side's plays, such as good and bad morale. Each side has copies of its own, which
/// remember what they did in this turn.
class EffectBase : public Engine::Asset
{
public:
    Engine::Ref<UnitEffectPrefab> EffectPrefab; // shown over the unit

    /// Another turn of the battle.
    virtual void NewTurn(IPlayerHero& hero) {}

private:
    BOOST_DESCRIBE_CLASS(EffectBase, (Engine::Asset), (EffectPrefab), (), ())
};

/// Before or after a unit's play.
class HeroEffect : public EffectBase
{
public:
    virtual bool ShouldTrigger(BattleContext& context, IPlayerHero& hero, IUnit& unit) = 0;
    virtual Engine::Task<> Play(BattleContext& context, IPlayerHero& hero, IUnit& unit, Engine::CancelToken token) = 0;

private:
    BOOST_DESCRIBE_CLASS(HeroEffect, (EffectBase), (), (), ())
};

/// When a unit strikes.
class AttackEffect : public EffectBase
{
public:
    virtual bool Trigger(IPlayerHero& hero, IUnit& attacker, IUnit& defender, const AttackResult& result) = 0;
    virtual Engine::Task<> Play(BattleContext& context, IPlayerHero& hero, IUnit& attacker, IUnit& defender,
                                AttackResult& result) = 0;

private:
    BOOST_DESCRIBE_CLASS(AttackEffect, (EffectBase), (), (), ())
};

/// The effects that a side has, in the order in which they are asked.
class BasicEffects : public Engine::Asset
{
public:
    std::vector<const HeroEffect*> OnBeforeUnitPlayEffects;
    std::vector<const HeroEffect*> OnAfterUnitPlayEffects;
    std::vector<const AttackEffect*> OnUnitPlayAttackEffects;

private:
    BOOST_DESCRIBE_CLASS(BasicEffects, (Engine::Asset),
                         (OnBeforeUnitPlayEffects, OnAfterUnitPlayEffects, OnUnitPlayAttackEffects), (), ())
};

/// One side's own copies of the effects.
class PlayerGameEffects
{
public:
    explicit PlayerGameEffects(const BasicEffects& settings);

    void OnNewTurn(IVardunPlayer& player);
    Engine::Task<> OnBeforeUnitPlayAsync(BattleContext& context, IVardunPlayer& player, IUnit& unit,
                                         Engine::CancelToken token);
    Engine::Task<> OnAfterUnitPlayAsync(BattleContext& context, IVardunPlayer& player, IUnit& unit,
                                        Engine::CancelToken token);
    Engine::Task<> OnUnitAttackAsync(BattleContext& context, IVardunPlayer& player, IUnit& attacker, IUnit& defender,
                                     AttackResult& result);

private:
    std::vector<std::unique_ptr<HeroEffect>> OnBeforeUnitPlayEffects;
    std::vector<std::unique_ptr<HeroEffect>> OnAfterUnitPlayEffects;
    std::vector<std::unique_ptr<AttackEffect>> OnUnitPlayAttackEffects;
};

}
