/*
 * Casts another spell on each unit that can be chosen for it, behind a single flash of the screen.
 * CastAsync starts the flash and hands over to Cast, which waits for BeginCast, picks the targets,
 * makes one silent cast of OriginalSpell for each and ends when all of these are over.
 */
#include "Game/Battle/Spells/MassSpell.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

ENGINE_TYPE(Vardun::MassSpell);

namespace Vardun
{

Engine::Task<> MassSpell::CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const
{
    constexpr float FlashSeconds = 0.7f;
    castContext.BattleContext.View.Flash(FlashSeconds, FadeColor);
    return Cast(castContext, std::move(token), silent);
}

std::vector<SpellTarget> MassSpell::GetTargets(BattleContext& context, int playerNumber) const
{
    const ITargetedSpell* targeted = OnEachUnit();
    if (!targeted)
        return {};
    std::vector<SpellTarget> targets = targeted->GetAvailableTargets(context, playerNumber);
    std::erase_if(targets, [](const SpellTarget& target) { return !target.CanBeTragetted; });
    return targets;
}

// Takes the context by value: the caller's own may be gone after the first wait.
Engine::Task<> MassSpell::Cast(SpellContext cast, Engine::CancelToken token, bool silent) const
{
    if (!co_await BeginCast(cast, token, silent))
        co_return;

    std::vector<Engine::Task<>> casts;
    // Chosen after BeginCast, from the field as it is then. When OriginalSpell is null the list is
    // empty, so the loop never follows a null pointer.
    for (const SpellTarget& target : GetTargets(cast.BattleContext, cast.CastingPlayer))
    {
        OriginalSpell->SpellEffect.SpellEffect(cast.BattleContext, cast.SpellOrigin.Get(),
                                               target.Target->View().UnitGraphicRoot(), {Icon});
        casts.push_back(OriginalSpell->CastAsync(TargetedSpellContext(cast, target), token, true));
    }
    co_await Engine::All(std::move(casts));
}

}
