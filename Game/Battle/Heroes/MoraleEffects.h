#pragma once

#include "Engine/Events/Event.h"
#include "Game/Battle/Heroes/PlayerGameEffects.h"

namespace Vardun
{

/// What a hero's morale does to a unit, at most once in a turn. A morale of 0.1 is a chance of one in ten.
class MoraleEffect : public HeroEffect
{
public:
    void NewTurn(IPlayerHero& hero) final { UnitsWithMoraleEffect.clear(); }
    Engine::Task<> Play(BattleContext& context, IPlayerHero& hero, IUnit& unit, Engine::CancelToken token) final;

protected:
    /// The unit lives, has not had it in this turn, and there is a chance.
    bool IsOpenTo(IPlayerHero& hero, const IUnit& unit) const;
    /// 0 to 1; below 0 when the hero's morale is of the other kind.
    virtual float Chance(IPlayerHero& hero) const = 0;
    virtual void Announce(IUnit& unit) const = 0;
    virtual void Apply(BattleContext& context, IUnit& unit) const = 0;

private:
    std::vector<const IUnit*> UnitsWithMoraleEffect;

    BOOST_DESCRIBE_CLASS(MoraleEffect, (HeroEffect), (), (), ())
};

/// After its play, a unit plays again at once. Never one that is stunned.
class GoodMoraleEffect final : public MoraleEffect
{
public:
    /// It happens to a unit; a unit is about to try its chance.
    static Engine::Event<IUnit&>& OnEffectTriggered();
    static Engine::Event<IUnit&>& OnEffectQuery();

    bool ShouldTrigger(BattleContext& context, IPlayerHero& hero, IUnit& unit) override;

private:
    float Chance(IPlayerHero& hero) const override;
    void Announce(IUnit& unit) const override;
    void Apply(BattleContext& context, IUnit& unit) const override;

    BOOST_DESCRIBE_CLASS(GoodMoraleEffect, (MoraleEffect), (), (), ())
};

/// A unit loses its play before it begins.
class BadMoraleEffect final : public MoraleEffect
{
public:
    bool ShouldTrigger(BattleContext& context, IPlayerHero& hero, IUnit& unit) override;

private:
    float Chance(IPlayerHero& hero) const override;
    void Announce(IUnit& unit) const override;
    void Apply(BattleContext& context, IUnit& unit) const override;

    BOOST_DESCRIBE_CLASS(BadMoraleEffect, (MoraleEffect), (), (), ())
};

/// Shows over the attacker that luck, good or bad, has a part in the blow.
class CritticalEffect final : public AttackEffect
{
public:
    Engine::Ref<UnitEffectPrefab> CriticalHitIcon;
    Engine::Ref<UnitEffectPrefab> CriticalMissIcon;

    bool Trigger(IPlayerHero& hero, IUnit& attacker, IUnit& defender, const AttackResult& result) override;
    Engine::Task<> Play(BattleContext& context, IPlayerHero& hero, IUnit& attacker, IUnit& defender,
                        AttackResult& result) override;

private:
    BOOST_DESCRIBE_CLASS(CritticalEffect, (AttackEffect), (CriticalHitIcon, CriticalMissIcon), (), ())
};

}
