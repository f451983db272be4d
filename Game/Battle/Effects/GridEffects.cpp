#include "Game/Battle/Effects/GridEffects.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/ICombatController.h"

ENGINE_TYPE(Vardun::GridEffectsSettings);

namespace Vardun
{

void GridEffects::Initialize()
{
    m_CombatEvents.UnitPassed.Add(this, &GridEffects::PlayWaitEffect);
    m_CombatEvents.UnitSkipped.Add(this, &GridEffects::PlayUserSkipEffect);
}

void GridEffects::DeInitialize()
{
    m_CombatEvents.UnitPassed.Remove(this, &GridEffects::PlayWaitEffect);
    m_CombatEvents.UnitSkipped.Remove(this, &GridEffects::PlayUserSkipEffect);
}

void GridEffects::PlayWaitEffect(const UnitPassedParams& passed)
{
    m_View.Play(m_Effects.WaitEffect, *passed.Unit);
}

void GridEffects::PlayUserSkipEffect(IUnit& unit)
{
    m_View.Play(m_Effects.UserSkipEffect, unit);
}

}
