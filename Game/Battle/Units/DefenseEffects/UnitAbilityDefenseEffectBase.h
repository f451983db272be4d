#pragma once

#include "Engine/Types/Factory.h"
#include "Game/Battle/Units/Defenses/IUnitDefense.h"
#include "Game/Battle/Units/UnitAbilityEffect.h"

namespace Vardun
{

using DefenseEffects = std::vector<std::shared_ptr<IUnitDefenseEffect>>;

/// What an ability does when its unit plays, is hit or dies, with the ability's numbers.
class UnitAbilityDefenseEffectBase : public IUnitDefenseEffect, public UnitAbilityEffect
{
public:
    UnitAbilityDefenseEffectBase(const UnitAbilityStats& abilityValues, const CombatEffectPrefabService* abilityPrefabs)
        : UnitAbilityEffect(abilityValues, abilityPrefabs)
    {
    }
};

/// Has one try when its unit first begins to play, or one at every play.
class UnitAbilityDefenseTriggerEffectBase : public UnitAbilityDefenseEffectBase
{
public:
    UnitAbilityDefenseTriggerEffectBase(const UnitAbilityStats& abilityValues,
                                        const CombatEffectPrefabService* abilityPrefabs, bool triggerEveryTurn)
        : UnitAbilityDefenseEffectBase(abilityValues, abilityPrefabs), m_TriggerEveryTurn(triggerEveryTurn)
    {
    }

    Engine::Task<> StartToPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token) final;
    Engine::Task<> FinishedPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token) final;

protected:
    /// By its chance.
    virtual bool ShouldApply(BattleContext& context, IUnit& myself) const { return RollChance(context, myself); }
    virtual Engine::Task<> Apply(BattleContext& context, IUnit& myself, Engine::CancelToken token) const = 0;

private:
    bool m_TriggerEveryTurn;
    bool m_Trigerred = false;
};

/// Makes the effects of a defence ability, anew for each unit. They read it as long as they live.
class UnitAbilityDefenseEffectDefinition : public Engine::Asset
{
public:
    const CombatEffectPrefabService* abilityPrefabs = nullptr;

    virtual DefenseEffects GetEffects(const UnitAbilityStats& stats) const = 0;

private:
    BOOST_DESCRIBE_CLASS(UnitAbilityDefenseEffectDefinition, (Engine::Asset), (abilityPrefabs), (), ())
};

/// For effects that need no settings: it names their classes. Only those can be made that were entered:
///     const UnitDefenseEffectTypeReferenceDefinition::Entry<MyEffect> g_MyEffect("MyEffect");
class UnitDefenseEffectTypeReferenceDefinition final : public UnitAbilityDefenseEffectDefinition
{
public:
    using Registry =
        Engine::Factory<IUnitDefenseEffect, const UnitAbilityStats&, const CombatEffectPrefabService*, bool>;
    template <class T>
    using Entry = Registry::Entry<T>;

    std::vector<std::string> Effects;
    bool TriggerEveryTurn = false;

    /// An unknown name is logged and left out.
    DefenseEffects GetEffects(const UnitAbilityStats& stats) const override;

private:
    BOOST_DESCRIBE_CLASS(UnitDefenseEffectTypeReferenceDefinition, (UnitAbilityDefenseEffectDefinition),
                         (Effects, TriggerEveryTurn), (), ())
};

}
