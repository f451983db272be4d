#pragma once

#include "Engine/Types/Factory.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/Defenses/BasicDefense.h"

namespace Vardun
{

/// By its chance, a rule of the battle is applied to the unit when it begins to play: at its first play, or at every
/// one. The effects of other abilities do nothing at that moment.
class TriggerEffectDefense final : public AbilityTriggeringDefense
{
public:
    /// The rules that `Effect` may name. They are made with the ability's value.
    using Registry = Engine::Factory<IUnitCombatEffect, int>;

    int Chance = 0; // percent
    bool TriggerEveryTurn = false;
    std::string Effect;

    bool IsAbility() const override { return true; }
    void SetAsAbility(const UnitAbilityStats* abilityValues) override;
    Engine::Task<> OnUnitStartToPlay(BattleContext& context, IUnit& myself, Engine::CancelToken token) override;
    Engine::Task<> OnUnitFinished(BattleContext& context, IUnit& myself, Engine::CancelToken token) override;

private:
    bool m_Triggered = false;
    std::shared_ptr<IUnitCombatEffect> m_Effect;

    BOOST_DESCRIBE_CLASS(TriggerEffectDefense, (AbilityTriggeringDefense), (Chance, TriggerEveryTurn, Effect), (), ())
};

}
