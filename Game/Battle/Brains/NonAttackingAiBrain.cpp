/*
 * Plays a unit by movement alone, and does nothing when the battle is over, the token is cancelled
 * or no unit is set up.
 */
#include "Game/Battle/Brains/NonAttackingAiBrain.h"

#include "Game/Battle/BattleContext.h"

namespace Vardun
{

Engine::Task<> NonAttackingAiBrain::PlayAsync(BattleContext& context, Engine::CancelToken token)
{
    if (context.GameFinished() || token.IsCancelled())
        co_return;
    if (IUnit* unit = SetupPlayingUnit(context))
        co_await MoveToDestination(context, *unit, GetPotentialMoveDestinations(context, *unit, 2), token);
}

}
