/*
 * Holds the steps that the concrete spells share. A cast usually goes through BeginCast, which
 * plays the effect at the caster, then Carry, which sends the spell to its target, before the
 * spell does its work. Both wait for as many seconds as the view reports. The spell object itself
 * is not changed; side, stats and origin travel in the SpellContext.
 */
#include "Game/Battle/Spells/HeroSpell.h"

#include "Engine/Art/Sprite.h"
#include "Engine/Text/Format.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Units/IUnit.h"

ENGINE_TYPE(Vardun::SpellFX);
ENGINE_TYPE(Vardun::HeroSpell);
ENGINE_TYPE(Vardun::SpellResistance);

namespace Vardun
{

std::string SpellTarget::ToString() const
{
    // A target without a unit is written with an empty name.
    return Engine::Format("{0} resistance {1} can be target {2}", Target ? Target->Name() : std::string(), Resistance,
                          CanBeTragetted);
}

SpellContext::SpellContext(Vardun::BattleContext& battleContext, int castingPlayer, const SpellCardStats& spellStats,
                           Engine::SceneObject* spellOrigin)
    : BattleContext(battleContext), CastingPlayer(castingPlayer), SpellStats(spellStats), SpellOrigin(spellOrigin)
{
}

SpellContext::SpellContext(const SpellContext& other) = default;
SpellContext::~SpellContext() = default;

float SpellFX::CastingEffect(const SpellContext& cast, const Engine::Sprite* icon) const
{
    return cast.BattleContext.View.PlayAt(m_CastingEffect, cast.SpellOrigin.Get(), icon);
}

float SpellFX::SpellEffect(BattleContext& context, Engine::SceneObject* from, Engine::SceneObject* to,
                           const EffectSetup& setup) const
{
    return context.View.Send(m_SpellEffect, from, to, setup);
}

// Logs the mistake and returns an empty task, so the caller gets something to return and the cast
// does nothing.
Engine::Task<> HeroSpell::RefuseContext()
{
    BattleLog::Of<HeroSpell>().Error("Trying To Cast target spell without Target context");
    return {};
}

Engine::Task<bool> HeroSpell::BeginCast(const SpellContext& cast, Engine::CancelToken token, bool silent) const
{
    // A silent cast skips the effect but still has its token checked below.
    if (!silent && !token.IsCancelled())
        co_await cast.BattleContext.Delay(SpellEffect.CastingEffect(cast, Icon), token);
    // Checked after the wait, so a cancel during the effect also stops the cast; callers must
    // return on false.
    co_return !token.IsCancelled();
}

Engine::Task<> HeroSpell::Carry(BattleContext& context, Engine::SceneObject* from, Engine::SceneObject* to,
                                Engine::CancelToken token, int range) const
{
    // The range goes to the effect alone; the wait depends on the seconds that come back.
    const float seconds = SpellEffect.SpellEffect(context, from, to, {Icon, range});
    co_await context.Delay(seconds, token);
}

}
