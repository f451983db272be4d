/*
 * Declares abilities that buff units after a hit, as pairs of a definition with the settings and
 * an effect that does the work. The mass pair derives from the single one and changes only which
 * effect is created and whom it reaches.
 */
#pragma once

#include "Game/Battle/Units/AttackEffects/UnitAbilityAttackEffectBase.h"

namespace Vardun
{

class UnitBuffTemplate;

/// A hit leaves a buff on its target, with the ability's value cut to a whole number.
class AddBuffAttackEffectDefinition : public UnitAbilityCombatEffectDefinition
{
public:
    // Must be set before GetEffects is called, as the effect reads its colour when it is built.
    const UnitBuffTemplate* Buff = nullptr;
    bool UnitCountBased = false; // times the average damage of the stack
    int Duration = 0;

    AttackEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(AddBuffAttackEffectDefinition, (UnitAbilityCombatEffectDefinition),
                         (Buff, UnitCountBased, Duration), (), ())
};

/// The same on all of the target's side.
class AddMassBuffAttackEffectDefinition final : public AddBuffAttackEffectDefinition
{
public:
    // Needed although there are no new settings: the inherited one would create the effect for a
    // single target.
    AttackEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(AddMassBuffAttackEffectDefinition, (AddBuffAttackEffectDefinition), (), (), ())
};

class AddBuffAttackEffect : public UnitAbilityAttackEffectBase
{
public:
    AddBuffAttackEffect(const UnitAbilityStats& stats, const AddBuffAttackEffectDefinition& definition);

    // Final, so that derived effects vary the units through Affected and leave the order of steps
    // alone.
    Engine::Task<> AfterAttackHit(BattleContext& context, IUnit& myself, IUnit& target, AttackResult& result,
                                  IUnitAttack& attack, Engine::CancelToken token) final;

protected:
    // Asked twice for a hit that triggers, before and after the ability is shown, so an override
    // should change nothing and may answer differently each time.
    virtual std::vector<IUnit*> Affected(const BattleContext& context, IUnit& target) const;

private:
    int BuffValue(const IUnit& myself) const;

    // Held by reference: the definition has to outlive the effect.
    const AddBuffAttackEffectDefinition& m_Definition;
};

class AddMassBuffAttackEffect final : public AddBuffAttackEffect
{
public:
    using AddBuffAttackEffect::AddBuffAttackEffect;

private:
    std::vector<IUnit*> Affected(const BattleContext& context, IUnit& target) const override;
};

}
