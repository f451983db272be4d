/*
 * Ties the battle's pass and skip events to effects that the battle view plays. The class keeps
 * references only, so the events, the settings and the view must outlive it.
 */
#pragma once

#include "Engine/Content/Asset.h"
#include "Engine/Objects/Ref.h"
#include "Game/Battle/IBattleView.h"

namespace Vardun
{

class ICombatEvents;
class IUnit;
class UnitEffectPrefab;
struct UnitPassedParams;

class GridEffectsSettings : public Engine::Asset
{
public:
    Engine::Ref<UnitEffectPrefab> UserSkipEffect;
    // The skip event plays UserSkipEffect; this one is played by PlaySkipEffect.
    Engine::Ref<UnitEffectPrefab> SkipEffect;
    Engine::Ref<UnitEffectPrefab> WaitEffect;

private:
    BOOST_DESCRIBE_CLASS(GridEffectsSettings, (Engine::Asset), (UserSkipEffect, SkipEffect, WaitEffect), (), ())
};

/// Shows on the field that a unit waits or gives up its turn. Nobody waits for it.
class GridEffects
{
public:
    GridEffects(ICombatEvents& events, const GridEffectsSettings& effects, IBattleView& view)
        : m_CombatEvents(events), m_Effects(effects), m_View(view)
    {
    }

    // The constructor registers nothing, so no event is answered before this call.
    void Initialize();
    // Undoes Initialize. No destructor does it, so it is up to the owner.
    void DeInitialize();

    // Each tells how many seconds its effect takes.
    float PlayWaitEffect(IUnit& unit) { return m_View.Play(m_Effects.WaitEffect, unit); }
    float PlayUserSkipEffect(IUnit& unit) { return m_View.Play(m_Effects.UserSkipEffect, unit); }
    float PlaySkipEffect(IUnit& unit) { return m_View.Play(m_Effects.SkipEffect, unit); }

private:
    // Both handlers drop the seconds that the view returns, so the event goes on at once.
    void OnUnitPassed(const UnitPassedParams& passed);
    void OnUnitSkipped(IUnit& unit);

    ICombatEvents& m_CombatEvents;
    const GridEffectsSettings& m_Effects;
    IBattleView& m_View;
};

}
