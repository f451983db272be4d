#pragma once

#include "Game/Battle/Units/DefenseEffects/UnitAbilityDefenseEffectBase.h"
#include "Game/Cards/Heroes/HeroStats.h"

namespace Vardun
{

class IPlayerHero;

// Abilities that work on the heroes: on luck, morale and mana. What they change stays so until the battle ends.

/// So many points more of one of a hero's stats.
template <int HeroStats::* Stat>
class HeroStatShift final : public HeroStatModifier
{
public:
    explicit HeroStatShift(int amount) : m_Amount(amount) {}
    void Apply(HeroStats& stats) override { stats.*Stat += m_Amount; }
    void Undo(HeroStats& stats) override { stats.*Stat -= m_Amount; }

private:
    int m_Amount;
};
using LuckHeroStatModifier = HeroStatShift<&HeroStats::Luck>;
using MoraleHeroStatModifier = HeroStatShift<&HeroStats::Leadership>;

/// Gives its own hero so many points of luck, once and without a chance.
class AddLuckDefenseEffect final : public UnitAbilityDefenseTriggerEffectBase
{
public:
    using UnitAbilityDefenseTriggerEffectBase::UnitAbilityDefenseTriggerEffectBase;

private:
    bool ShouldApply(BattleContext&, IUnit&) const override { return true; }
    Engine::Task<> Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const override;
};

class AddLuckEffectDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(AddLuckEffectDefinition, (UnitAbilityDefenseEffectDefinition), (), (), ())
};

/// Changes a hero by its chance, and is seen afterwards.
class HeroDefenseEffect : public UnitAbilityDefenseTriggerEffectBase
{
public:
    using UnitAbilityDefenseTriggerEffectBase::UnitAbilityDefenseTriggerEffectBase;

protected:
    /// Without any, it does not even try.
    virtual bool HasStrength() const = 0;
    virtual void Change(IPlayerHero& own, IPlayerHero& opponent) const = 0;

private:
    bool ShouldApply(BattleContext& context, IUnit& myself) const final;
    Engine::Task<> Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const final;
};

/// Its value is whole points.
class HeroStatDefenseEffect : public HeroDefenseEffect
{
public:
    using HeroDefenseEffect::HeroDefenseEffect;

protected:
    int Points() const;
    bool HasStrength() const final { return Points() >= 1; }
};

class LowerOpponentLuck final : public HeroStatDefenseEffect
{
    using HeroStatDefenseEffect::HeroStatDefenseEffect;
    void Change(IPlayerHero& own, IPlayerHero& opponent) const override;
};

class LowerOpponentMorale final : public HeroStatDefenseEffect
{
    using HeroStatDefenseEffect::HeroStatDefenseEffect;
    void Change(IPlayerHero& own, IPlayerHero& opponent) const override;
};

class RaiseMorale final : public HeroStatDefenseEffect
{
    using HeroStatDefenseEffect::HeroStatDefenseEffect;
    void Change(IPlayerHero& own, IPlayerHero& opponent) const override;
};

/// Its value is percent.
class ManaDefenseEffect : public HeroDefenseEffect
{
public:
    using HeroDefenseEffect::HeroDefenseEffect;

protected:
    /// At least 1, but never more than there is.
    int ShareOf(int mana) const;
    bool HasStrength() const final { return m_AbilityStats.Value > 0.0f; }
};

/// The spells of its own hero cost less.
class LowerSpellManaCosts final : public ManaDefenseEffect
{
    using ManaDefenseEffect::ManaDefenseEffect;
    void Change(IPlayerHero& own, IPlayerHero& opponent) const override;
};

class LowerOpponentManaEffect final : public ManaDefenseEffect
{
    using ManaDefenseEffect::ManaDefenseEffect;
    void Change(IPlayerHero& own, IPlayerHero& opponent) const override;
};

/// Its own hero gets what the other one loses.
class StealOpponentManaEffect final : public ManaDefenseEffect
{
    using ManaDefenseEffect::ManaDefenseEffect;
    void Change(IPlayerHero& own, IPlayerHero& opponent) const override;
};

}
