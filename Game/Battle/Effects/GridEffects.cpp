/*
 * Plays an effect on the field when the battle reports that a unit waits or skips its turn. It
 * answers events from Initialize until DeInitialize.
 */
#include "Game/Battle/Effects/GridEffects.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

ENGINE_TYPE(Vardun::GridEffectsSettings);

namespace Vardun
{

void GridEffects::Initialize()
{
    m_CombatEvents.UnitPassed.Add(this, &GridEffects::OnUnitPassed);
    m_CombatEvents.UnitSkipped.Add(this, &GridEffects::OnUnitSkipped);
}

void GridEffects::DeInitialize()
{
    m_CombatEvents.UnitPassed.Remove(this, &GridEffects::OnUnitPassed);
    m_CombatEvents.UnitSkipped.Remove(this, &GridEffects::OnUnitSkipped);
}

void GridEffects::OnUnitPassed(const UnitPassedParams& passed)
{
    PlayWaitEffect(*passed.Unit);
}

void GridEffects::OnUnitSkipped(IUnit& unit)
{
    PlayUserSkipEffect(unit);
    // A skipping unit also changes its stance, while one that waits gets the effect alone.
    unit.View().Effects().ShowStance(UnitStance::Skipping);
}

}
