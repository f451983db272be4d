#pragma once

#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Spells/ISpell.h"

namespace Vardun
{

/// What is seen of a spell. Both effects show its icon and give the seconds to wait for them.
class SpellFX
{
public:
    /// At the caster.
    float CastingEffect(const SpellContext& cast, const Engine::Sprite* icon) const;
    /// On its way to the target, or at the target.
    float SpellEffect(BattleContext& context, Engine::SceneObject* from, Engine::SceneObject* to,
                      const EffectSetup& setup) const;

private:
    Engine::Ref<UnitEffectPrefab> m_CastingEffect;
    Engine::Ref<UnitEffectPrefab> m_SpellEffect;

    BOOST_DESCRIBE_CLASS(SpellFX, (), (), (), (m_CastingEffect, m_SpellEffect))
};

/// A spell as designers made it. Every hero and every ability that has it casts this very object, and no cast changes
/// it; how strong it is comes with the cast.
class HeroSpell : public Engine::Asset, public ISpell
{
public:
    const Engine::Sprite* Icon = nullptr;
    const SpellCard* Card = nullptr;
    SpellFX SpellEffect;
    Vardun::SpellType Type = Vardun::SpellType::Attack;

    int Id() const final { return Card->Id(); }
    const HeroSpell& Definition() const final { return *this; }
    Vardun::SpellType SpellType() const override { return Type; }
    /// What it does to a single unit, also when it is for all of them. None when it is cast on no units.
    virtual const ITargetedSpell* OnEachUnit() const { return dynamic_cast<const ITargetedSpell*>(this); }

protected:
    /// For a cast that came without the unit or the cell that the spell needs.
    static Engine::Task<> RefuseContext();
    /// The casting effect, unless the cast is silent. False when it was cancelled before or meanwhile.
    Engine::Task<bool> BeginCast(const SpellContext& cast, Engine::CancelToken token, bool silent) const;
    /// The spell effect, until it has arrived.
    Engine::Task<> Carry(BattleContext& context, Engine::SceneObject* from, Engine::SceneObject* to,
                         Engine::CancelToken token, int range = 0) const;

private:
    BOOST_DESCRIBE_CLASS(HeroSpell, (Engine::Asset), (Icon, Card, SpellEffect, Type), (), ())
};

/// How much of a spell somebody resists, as data notes it.
struct SpellResistance
{
    const HeroSpell* Spell = nullptr;
    int Resistance = 100; // percent
};
BOOST_DESCRIBE_STRUCT(SpellResistance, (), (Spell, Resistance))

}
