/*
 * Gives a side its own copies of the effects in the settings and runs them around its units'
 * plays. The constructor makes the copies once, and OnNewTurn tells each of them that a turn
 * begins. The other methods each walk one list in order, ask an effect whether it applies, and
 * wait for its play to end before they ask the next.
 */
#include "Game/Battle/Heroes/PlayerGameEffects.h"

#include "Engine/Types/Clone.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/Effects/UnitEffectPrefab.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/IVardunPlayer.h"

ENGINE_TYPE(Vardun::EffectBase);
ENGINE_TYPE(Vardun::HeroEffect);
ENGINE_TYPE(Vardun::AttackEffect);
ENGINE_TYPE(Vardun::BasicEffects);

namespace Vardun
{

namespace
{

// An effect can change while it plays, as morale does when it notes a unit, so the const originals
// are cloned, not shared. The order is kept, and no entry may be null.
template <class Effect>
std::vector<std::unique_ptr<Effect>> Copies(const std::vector<const Effect*>& effects)
{
    std::vector<std::unique_ptr<Effect>> copies;
    for (const Effect* effect : effects)
        copies.push_back(Engine::CloneAsset(*effect));
    return copies;
}

Engine::Task<> PlayAll(const std::vector<std::unique_ptr<HeroEffect>>& effects, BattleContext& context,
                       IVardunPlayer& player, IUnit& unit, Engine::CancelToken token)
{
    // Each effect is asked only after the one before has ended, so it sees what that one changed.
    // The list, the context, the player and the unit are held by reference and must outlive the
    // task; the token is its own.
    for (const auto& effect : effects)
        if (effect->ShouldTrigger(context, player.PlayerHero(), unit))
            co_await effect->Play(context, player.PlayerHero(), unit, token);
}

}

PlayerGameEffects::PlayerGameEffects(const BasicEffects& settings)
    : OnBeforeUnitPlayEffects(Copies(settings.OnBeforeUnitPlayEffects)),
      OnAfterUnitPlayEffects(Copies(settings.OnAfterUnitPlayEffects)),
      OnUnitPlayAttackEffects(Copies(settings.OnUnitPlayAttackEffects))
{
}

void PlayerGameEffects::OnNewTurn(IVardunPlayer& player)
{
    for (const auto& effect : OnAfterUnitPlayEffects)
        effect->NewTurn(player.PlayerHero());
    for (const auto& effect : OnBeforeUnitPlayEffects)
        effect->NewTurn(player.PlayerHero());
    for (const auto& effect : OnUnitPlayAttackEffects)
        effect->NewTurn(player.PlayerHero());
}

Engine::Task<> PlayerGameEffects::OnBeforeUnitPlayAsync(BattleContext& context, IVardunPlayer& player, IUnit& unit,
                                                        Engine::CancelToken token)
{
    return PlayAll(OnBeforeUnitPlayEffects, context, player, unit, std::move(token));
}

Engine::Task<> PlayerGameEffects::OnAfterUnitPlayAsync(BattleContext& context, IVardunPlayer& player, IUnit& unit,
                                                       Engine::CancelToken token)
{
    return PlayAll(OnAfterUnitPlayEffects, context, player, unit, std::move(token));
}

Engine::Task<> PlayerGameEffects::OnUnitAttackAsync(BattleContext& context, IVardunPlayer& player, IUnit& attacker,
                                                    IUnit& defender, AttackResult& result)
{
    // The same result goes to every effect, so what one Play changes in it is seen by the next
    // Trigger.
    for (const auto& effect : OnUnitPlayAttackEffects)
        if (effect->Trigger(player.PlayerHero(), attacker, defender, result))
            co_await effect->Play(context, player.PlayerHero(), attacker, defender, result);
}

}
