/*
 * Plays one unit's turn by simple rules: strike if an enemy is within reach, otherwise move and
 * then look again. PlayAsync leads through these steps, GetEnemiesInRange supplies the candidates
 * and AttackRandomEnemy strikes one of them. The end of the battle and cancellation are tested
 * again after the move, because both can come about while it is awaited.
 */
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"

#include <algorithm>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/BattleLog.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

namespace Vardun
{

Engine::Task<> VardunSimpleAiPlayerBrain::PlayAsync(BattleContext& context, Engine::CancelToken token)
{
    if (context.GameFinished() || token.IsCancelled())
        co_return;
    IUnit* const unit = SetupPlayingUnit(context);
    if (!unit)
        co_return;

    std::vector<IUnit*> enemies = GetEnemiesInRange(context, *unit);
    // A unit that cannot attack moves too, even with enemies in reach.
    if (enemies.empty() || !unit->CanAttack())
    {
        const std::vector<Cell*> destinations = GetPotentialMoveDestinations(context, *unit, 0);
        BattleLog::Of<VardunSimpleAiPlayerBrain>().Debug("AI player ", PlayerNumber, " Unit ", *unit,
                                                         " potential destinations ", destinations.size(), " found");
        // With nowhere to go the turn ends here, since nothing in reach has changed.
        if (destinations.empty())
            co_return;
        co_await MoveToDestination(context, *unit, destinations, token);
        if (context.GameFinished() || token.IsCancelled())
            co_return;
        // The first list was made from the old position, so it is gathered anew.
        enemies = GetEnemiesInRange(context, *unit);
    }
    // Tested again for both ways of getting here; it also keeps an empty list from
    // AttackRandomEnemy.
    if (enemies.empty() || !unit->CanAttack())
        BattleLog::Of<VardunSimpleAiPlayerBrain>().Debug("AI player ", PlayerNumber, " Unit ", *unit,
                                                         " no attack target found skipping");
    else
        co_await AttackRandomEnemy(context, *unit, std::move(enemies), token);
}

std::vector<IUnit*> VardunSimpleAiPlayerBrain::GetEnemiesInRange(const BattleContext& context, const IUnit& unit) const
{
    std::vector<IUnit*> enemies;
    std::ranges::copy_if(context.Units, std::back_inserter(enemies), [&](const IUnit* other) {
        // Anyone with another player number is an enemy, so this does not depend on there being
        // two sides.
        return other->PlayerNumber() != PlayerNumber && unit.CanAttackTarget(*other);
    });
    return enemies;
}

// The list must not be empty, as the pick is dereferenced at once. It is taken by value, so the
// coroutine owns it across its pauses, while context and attacker must outlive the call.
Engine::Task<> VardunSimpleAiPlayerBrain::AttackRandomEnemy(BattleContext& context, IUnit& attacker,
                                                            std::vector<IUnit*> enemies, Engine::CancelToken token)
{
    // Drawn from the battle's generator, like the other chances of the battle.
    IUnit& target = *Orlamet::SelectRandom(enemies, &context.Random);
    BattleLog::Of<VardunSimpleAiPlayerBrain>().Debug("AI player ", PlayerNumber, " Unit ", attacker, " attacking ",
                                                     target);
    if (token.IsCancelled())
        co_return;
    // Made only after the test for cancellation, and kept until the coroutine ends, so it spans
    // the whole blow.
    const Action action(*this);
    const AttackResult result = co_await attacker.DealDamage(target, std::move(token));
    BattleLog::Of<VardunSimpleAiPlayerBrain>().Debug("AI Unit ", attacker, " attacked ", target, " for ",
                                                     result.FullDamage);
}

}
