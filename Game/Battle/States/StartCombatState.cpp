/*
 * Opens the battle as one coroutine: players are told first, then units, then the active
 * modificators are applied. After the start delay the stack sizes are settled and the start is
 * published. When the state is left on the way, Work stops at its next check and publishes
 * nothing.
 */
#include "Game/Battle/States/StartCombatState.h"

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/CombatTimingSettings.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Setup/BattleEnvironmentSetup.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

namespace
{

/// The player's own stacks go on healing until the battle has begun: whoever has joined since the set-up is counted.
void CountLatecomers(const BattleContext& context)
{
    // Units without a casualty record are passed over. For the others the starting size is those
    // standing plus those lost: 7 standing and 3 lost make 10, written to both the stack and the
    // record.
    for (IUnit* unit : context.Units)
        if (UnitCombat* losses = unit->GetCasualties())
        {
            unit->Stack().StartingCount = losses->StartingCount = unit->Stack().Count + losses->Count;
            unit->View().Refresh(*unit);
        }
}

}

Engine::Task<> StartCombatState::Work(BattleContext& context, Engine::CancelToken left)
{
    context.Action.Suppressed = false;
    context.Turn = {};
    co_await ForAll(context.Players, [&](IVardunPlayer& player) { return player.OnStartCombat(context, {}); });
    if (left.IsCancelled())
        co_return;
    co_await ForAll(context.Units, [&](IUnit& unit) { return unit.BattleStarted(context); });
    // The list is copied anew for each modificator, because applying one may change the units
    // while the loop waits; a unit that joined during the first is met by the second.
    for (const IUnitCombatEffect* modificator : context.ActiveCombatModificators)
        for (IUnit* unit : std::vector(context.Units.All()))
        {
            if (left.IsCancelled())
                co_return;
            if (modificator->ShouldApply(context, *unit))
                co_await Safely([&] { return modificator->ApplyAsync(context, *unit); });
        }
    co_await context.Delay(TimingSettings().GameStartDelay, left);
    if (left.IsCancelled())
        co_return;
    CountLatecomers(context);
    Orlamet::Messages::Publish(ChannelId::Combat::BATTLE_STARTED, context);
}

}
