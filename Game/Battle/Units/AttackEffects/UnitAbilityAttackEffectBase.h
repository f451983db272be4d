#pragma once

#include "Engine/Types/Factory.h"
#include "Game/Battle/Units/Attacks/IUnitAttack.h"
#include "Game/Battle/Units/UnitAbilityEffect.h"

namespace Vardun
{

using AttackEffects = std::vector<std::shared_ptr<IUnitAttackEffect>>;

/// What an ability adds to a unit's attacks, with the ability's numbers.
class UnitAbilityAttackEffectBase : public IUnitAttackEffect, public UnitAbilityEffect
{
public:
    UnitAbilityAttackEffectBase(const UnitAbilityStats& abilityValues, const CombatEffectPrefabService* abilityPrefabs)
        : UnitAbilityEffect(abilityValues, abilityPrefabs)
    {
    }

protected:
    /// Tries its chance, but not for an answer or a play that is cancelled.
    bool Happens(BattleContext& context, IUnit& myself, const AttackResult& result,
                 const Engine::CancelToken& token) const;
};

/// Makes the effects of an attack ability, anew for each unit. They read it as long as they live.
class UnitAbilityCombatEffectDefinition : public Engine::Asset
{
public:
    const CombatEffectPrefabService* abilityPrefabs = nullptr;

    virtual AttackEffects GetEffects(const UnitAbilityStats& stats) const = 0;

private:
    BOOST_DESCRIBE_CLASS(UnitAbilityCombatEffectDefinition, (Engine::Asset), (abilityPrefabs), (), ())
};

/// For effects that need no settings: it names their classes. Only those can be made that were entered:
///     const UnitAttackEffectTypeReferenceDefinition::Entry<MyEffect> g_MyEffect("MyEffect");
class UnitAttackEffectTypeReferenceDefinition final : public UnitAbilityCombatEffectDefinition
{
public:
    using Registry = Engine::Factory<IUnitAttackEffect, const UnitAbilityStats&, const CombatEffectPrefabService*>;
    template <class T>
    using Entry = Registry::Entry<T>;

    std::vector<std::string> Effects;

    /// An unknown name is logged and left out.
    AttackEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(UnitAttackEffectTypeReferenceDefinition, (UnitAbilityCombatEffectDefinition), (Effects), (),
                         ())
};

}
