/*
 * Runs the common part of a spell that is cast on one unit. CastAsync checks the context and the
 * target, then gives a derived spell's Cast its own copy; CastEffect plays what is seen beforehand
 * and tells whether the work may still be done. The marking methods show and clear the preview on
 * the same units that GetTargets names.
 */
#include "Game/Battle/Spells/SingleTargetSpell.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"

ENGINE_TYPE(Vardun::SingleTargetSpell);

namespace Vardun
{

std::vector<SpellTarget> SingleTargetSpell::GetAvailableTargets(BattleContext& context, int playerNumber) const
{
    std::vector<SpellTarget> targets;
    for (IUnit* unit : GetTargets(context, playerNumber))
        targets.push_back(SpellTarget::Of(*unit, unit->SpellResistance(*this)));
    return targets;
}

// No coroutine itself: the checks run at once on the caller's context, and Cast takes a copy that
// outlives it.
Engine::Task<> SingleTargetSpell::CastAsync(const SpellContext& castContext, Engine::CancelToken token,
                                            bool silent) const
{
    const auto* cast = dynamic_cast<const TargetedSpellContext*>(&castContext);
    if (!cast)
        return RefuseContext();
    if (const IUnit* unit = cast->Target.Target; !unit || !unit->Alive())
    {
        BattleLog::Of<SingleTargetSpell>().Error("Trying to cast spell on null target from ", cast->Target.ToString(),
                                                 " ", unit ? unit->Name() : std::string());
        return {};
    }
    return Cast(*cast, std::move(token), silent);
}

// Holds the cast by reference across its waits, so the caller must keep it until this is over.
Engine::Task<bool> SingleTargetSpell::CastEffect(const TargetedSpellContext& cast, Engine::CancelToken token,
                                                 bool silent) const
{
    const IUnit& unit = *cast.Target.Target;
    if (!co_await BeginCast(cast, token, silent))
        co_return false;
    if (!silent)
        co_await Carry(cast.BattleContext, cast.SpellOrigin.Get(), unit.View().UnitGraphicRoot(), token);
    // Both waits may have changed things: the token and the unit are asked again, since CastAsync
    // looked at the unit only before them.
    co_return !token.IsCancelled() && unit.Alive();
}

void SingleTargetSpell::MarkAvailableTargets(BattleContext& context, int playerNumber,
                                             const SpellCardStats& stats) const
{
    // Units that resist too much to be chosen are marked as well, for GetAvailableTargets leaves
    // them in.
    for (const SpellTarget& target : GetAvailableTargets(context, playerNumber))
    {
        IUnit& unit = *target.Target;
        unit.TargetUnit(Preview(target, stats));
        unit.SetAsPossibleTarget(unit.PlayerNumber() == playerNumber ? TargetType::Friendly : TargetType::Enemy);
    }
}

void SingleTargetSpell::UnMarkAvailableTargets(BattleContext& context, int playerNumber) const
{
    for (IUnit* unit : GetTargets(context, playerNumber))
    {
        unit->UnTargetUnit();
        unit->SetAsPossibleTarget(TargetType::None);
        // The unit whose turn it is gets its selection back after its target mark has been taken
        // away.
        if (unit == context.CurrentPlayingUnit)
            unit->OnUnitSelected();
    }
}

}
