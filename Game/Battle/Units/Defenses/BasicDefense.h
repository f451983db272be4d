#pragma once

#include "Engine/Objects/Ref.h"
#include "Game/Battle/Units/Defenses/UnitDefense.h"

namespace Vardun
{

class CombatEffectPrefabService;
class UnitEffectPrefab;

/// Takes hits and never answers them; the base of every other way to defend.
class BasicDefense : public UnitDefense, public IHaveDefenseEffects
{
public:
    Engine::Ref<UnitEffectPrefab> HitEffect; // the battle waits for it

    /// These three begin empty after `Create` and after `SetAsAbility`.
    std::vector<std::shared_ptr<IUnitDefenseEffect>>& Effects() override { return m_DeffenseEffects; }
    std::vector<std::shared_ptr<ISpellResistance>>& SpellResistance() override { return m_SpellResistances; }
    std::vector<std::shared_ptr<IDamageResistance>>& DamageResistance() override { return m_DamageResistance; }

    void SetAsAbility(const UnitAbilityStats* abilityValues) override;
    bool IsAbility() const override { return false; }

    Engine::Task<> OnUnitEnteredBattle(BattleContext& context, IUnit& unit) override;
    Engine::Task<> OnUnitStartToPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token) override;
    Engine::Task<> OnUnitFinished(BattleContext& context, IUnit& myself, Engine::CancelToken token) override;
    Engine::Task<> Defend(BattleContext& context, AttackResult& result, IUnit& myself, IUnit* attacker,
                          Engine::CancelToken token) override;
    float GetMagicResistance(const ISpell& spell) const override;
    void ShowMagicResistance(BattleContext& context, IUnit& myself, const ISpell& spell) const override;
    std::vector<IDamageResistance*> GetDamageResistance(DamageSource source) const override;

protected:
    void OnCreate() override;

private:
    std::vector<std::shared_ptr<IUnitDefenseEffect>> m_DeffenseEffects;
    std::vector<std::shared_ptr<ISpellResistance>> m_SpellResistances;
    std::vector<std::shared_ptr<IDamageResistance>> m_DamageResistance;
    bool m_HasDied = false;

    BOOST_DESCRIBE_CLASS(BasicDefense, (UnitDefense), (HitEffect), (), ())
};

/// Strikes back, as often in a turn as the unit has defence points.
class RetaliationDefense : public BasicDefense
{
public:
    Engine::Task<> Defend(BattleContext& context, AttackResult& result, IUnit& myself, IUnit* attacker,
                          Engine::CancelToken token) override;

private:
    BOOST_DESCRIBE_CLASS(RetaliationDefense, (BasicDefense), (), (), ())
};

/// Shows when the ability behind it works.
class AbilityTriggeringDefense : public RetaliationDefense
{
public:
    const CombatEffectPrefabService* AbilityEffectService = nullptr;

protected:
    /// Gives the seconds to wait for it.
    float TriggeredAbility(BattleContext& context, IUnit& myself) const;

private:
    BOOST_DESCRIBE_CLASS(AbilityTriggeringDefense, (RetaliationDefense), (AbilityEffectService), (), ())
};

}
