/*
 * Rounds off the play of the current unit: first the unit's own hook, then the player's, then the
 * count of units played. With no living unit, or when the state is left in between, the count
 * stays as it is.
 */
#include "Game/Battle/Turns/PlayingUnitFinishedCombatState.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Units/IUnit.h"

namespace Vardun
{

Engine::Task<> PlayingUnitFinishedCombatState::Work(BattleContext& context, Engine::CancelToken left)
{
    IUnit* const unit = context.CurrentPlayingUnit;
    if (!unit || !unit->Alive())
        co_return;
    co_await Safely([&] { return unit->OnUnitFinishedPlay(false, left); });
    if (left.IsCancelled())
        co_return;
    co_await Safely([&] { return context.CurrentPlayingPlayer->OnAfterUnitPlayAsync(context, *unit, left); });
    if (left.IsCancelled())
        co_return;
    unit->OnUnitFinishAfter();
    BattleLog::Of<PlayingUnitFinishedCombatState>().Debug("UNit Finished ", *unit);
    context.Turn.UnitsAlreadyPlayed++;
}

}
