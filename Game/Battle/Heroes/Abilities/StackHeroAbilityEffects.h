#pragma once

#include "Game/Battle/Heroes/Abilities/HeroAbilityEffectBase.h"

namespace Vardun
{

class Cell;
class UnitCard;

// Abilities that bring the hero a new stack, once in a battle. It comes between two plays. Only stacks that were there
// from the beginning count when they fall.

/// How great the stack is, is a share: the base, and for each level of the hero as many percent as the number says.
class StackAbilityEffectDefinition : public ShownAbilityEffectDefinition
{
public:
    float Fraction(const IPlayerHero& hero, float value) const;
    /// Lets the stack come to a cell, or anywhere on its side.
    Engine::Task<> Bring(BattleContext& context, std::shared_ptr<IUnitStack> stack, Cell* cell, int playerNumber,
                         const HeroAbilitySetup& ability) const;

protected:
    /// The share as texts give it.
    struct Shares
    {
        std::string Total;
        std::string Base;
        std::string PerLevel;
    };
    Shares SharesOf(const IPlayerHero& hero, float value) const;

private:
    float m_BaseFraction = 0.0f;
    Engine::Colour m_ValuesTextColor = Engine::Colour::Clear;
    Engine::Ref<UnitEffectPrefab> m_SpawnPrefab; // on the cell; may be none

    BOOST_DESCRIBE_CLASS(StackAbilityEffectDefinition, (ShownAbilityEffectDefinition), (), (),
                         (m_BaseFraction, m_ValuesTextColor, m_SpawnPrefab))
};

/// The stack is always of one kind, at its first level.
class NamedStackAbilityEffectDefinition : public StackAbilityEffectDefinition
{
public:
    const UnitCard* Unit = nullptr;

    /// As many as have so much health together; perhaps none.
    std::shared_ptr<IUnitStack> MakeStack(const BattleContext& context, float health) const;

protected:
    std::string UnitName() const;

private:
    Engine::Colour m_UnitTextColor = Engine::Colour::Clear;

    BOOST_DESCRIBE_CLASS(NamedStackAbilityEffectDefinition, (StackAbilityEffectDefinition), (Unit), (),
                         (m_UnitTextColor))
};

/// At the beginning, a stack with that share of a sixth of the army's health.
class SummonUnitHeroAbilityEffectDefinition final : public NamedStackAbilityEffectDefinition
{
public:
    /// The unit, the whole share, its base, and what a level adds.
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const override;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    BOOST_DESCRIBE_CLASS(SummonUnitHeroAbilityEffectDefinition, (NamedStackAbilityEffectDefinition), (), (), ())
};

/// Where the first enemy stack falls, one with that share of its health.
class ConvertDeadUnitAbilityEffectDefinition final : public NamedStackAbilityEffectDefinition
{
public:
    /// The whole share, its base, what a level adds, and the unit.
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const override;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    BOOST_DESCRIBE_CLASS(ConvertDeadUnitAbilityEffectDefinition, (NamedStackAbilityEffectDefinition), (), (), ())
};

/// That share of the first enemy stack that falls gets up for the hero.
class RaiseDeadHeroAbilityEffectDefinition : public StackAbilityEffectDefinition
{
public:
    /// The whole share, its base, and what a level adds.
    std::string GetDescription(const IPlayerHero& hero, float value, int level) const final;
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    BOOST_DESCRIBE_CLASS(RaiseDeadHeroAbilityEffectDefinition, (StackAbilityEffectDefinition), (), (), ())
};

/// The same for the first of his own.
class ResurrectionHeroAbilityEffectDefinition final : public RaiseDeadHeroAbilityEffectDefinition
{
public:
    std::shared_ptr<IHeroAbilityEffect> CreateAbility(const HeroAbilitySetup& setup, int level,
                                                      float value) const override;

private:
    BOOST_DESCRIBE_CLASS(ResurrectionHeroAbilityEffectDefinition, (RaiseDeadHeroAbilityEffectDefinition), (), (), ())
};

/// Of two like ones, that with the greater number counts.
template <class TDefinition>
class StackAbilityEffect : public HeroAbilityEffectBase<TDefinition>
{
public:
    using HeroAbilityEffectBase<TDefinition>::HeroAbilityEffectBase;

    Engine::Task<> OnCombatStart(BattleContext&, IVardunPlayer& player) override
    {
        m_Player = &player;
        return {};
    }
    Engine::Task<> OnCombatEnd(BattleContext&, IVardunPlayer&) final
    {
        m_Triggered = false;
        return {};
    }

protected:
    IMergeable& Join(HeroAbilityEffectBase<TDefinition>& other) override
    {
        return other.Value() > this->m_Value ? other : *this;
    }

    const IVardunPlayer* m_Player = nullptr;
    bool m_Triggered = false;
};

class SummonUnitHeroAbilityEffect final : public StackAbilityEffect<SummonUnitHeroAbilityEffectDefinition>
{
public:
    using StackAbilityEffect::StackAbilityEffect;

    Engine::Task<> OnCombatStart(BattleContext& context, IVardunPlayer& player) override;

private:
    bool IsLike(const HeroAbilityEffectBase& other) const override;
};

class ConvertDeadUnitAbilityEffect final : public StackAbilityEffect<ConvertDeadUnitAbilityEffectDefinition>
{
public:
    using StackAbilityEffect::StackAbilityEffect;

    /// A stack that is too small to give a single unit leaves it ready for the next.
    Engine::Task<> OnUnitDied(BattleContext& context, IUnit& unit) override;

private:
    bool IsLike(const HeroAbilityEffectBase& other) const override { return other.AbilityId() == AbilityId(); }
    /// Of two kinds, the rarer counts.
    IMergeable& Join(HeroAbilityEffectBase& other) override;
};

class RaiseDeadHeroAbilityEffect : public StackAbilityEffect<RaiseDeadHeroAbilityEffectDefinition>
{
public:
    using StackAbilityEffect::StackAbilityEffect;

    /// When the place is taken, it waits for the next.
    Engine::Task<> OnUnitDied(BattleContext& context, IUnit& unit) final;

protected:
    virtual bool RaisesOwn() const { return false; }

private:
    bool IsLike(const HeroAbilityEffectBase&) const final { return true; }
};

class ResurrectionHeroAbilityEffect final : public RaiseDeadHeroAbilityEffect
{
public:
    using RaiseDeadHeroAbilityEffect::RaiseDeadHeroAbilityEffect;

private:
    bool RaisesOwn() const override { return true; }
};

}
