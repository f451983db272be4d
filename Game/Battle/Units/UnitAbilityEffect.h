#pragma once

#include "Engine/Events/Event.h"
#include "Engine/Tasks/Task.h"
#include "Game/Cards/Units/UnitAbilityStats.h"

namespace Vardun
{

class BattleContext;
class CombatEffectPrefabService;
class IUnit;

/// Shows an ability that holds nobody up: its own effect with its icon, if it has one.
void ShowAbility(BattleContext& context, IUnit& unit, const UnitCardAbility* ability);

/// What the effects of attack and defence abilities share: the ability's numbers, its chance, and what is seen of it.
/// Each unit has effects of its own, for one battle.
class UnitAbilityEffect
{
public:
    /// An ability is seen to work; one is about to try its chance.
    static Engine::Event<IUnit&, const UnitAbilityStats&>& OnUnitAbilityDefenseTriggered();
    static Engine::Event<IUnit&, const UnitAbilityStats&>& OnUnitAbilityDefenseTriggerCheck();

protected:
    /// The service has the effect for abilities without one of their own; it may be none.
    UnitAbilityEffect(const UnitAbilityStats& abilityValues, const CombatEffectPrefabService* abilityPrefabs);

    /// Of its name, when that rises over the unit.
    void SetColor(const Engine::Colour& colour) { m_Color = colour; }

    /// Tells of the try and draws.
    bool RollChance(BattleContext& context, IUnit& myself) const;
    /// Whether it changes a blow; then it is seen to. A preview counts on what is certain, and neither draws nor shows.
    bool ChangesBlow(BattleContext& context, IUnit& myself, bool preview) const;
    /// Shows icon and name on its unit; gives the seconds that this takes.
    float TriggeredAbility(BattleContext& context, IUnit& myself) const;
    /// The same, to its end. False when the play was cancelled before or meanwhile.
    Engine::Task<bool> TriggeredAbilityAsync(BattleContext& context, IUnit& myself, Engine::CancelToken token) const;
    /// Shows it on a unit that it strikes; gives the seconds that this takes.
    float OnEnemyHitEffect(BattleContext& context, IUnit& target, const Engine::CancelToken& token) const;

    const UnitAbilityStats m_AbilityStats;

private:
    const CombatEffectPrefabService* AbilityEffectService;
    Engine::Colour m_Color = Engine::Colour::White;
};

/// The middle between the least and the most that one unit of the stack deals.
float AverageDamage(const IUnit& unit);
/// So many times the average damage of all that are left of the stack.
float ScaleByStack(float value, const IUnit& unit);

}
