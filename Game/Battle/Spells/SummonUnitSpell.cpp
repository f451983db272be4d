/*
 * Summons a stack of a randomly drawn card. Cast fixes the card, the count and the cell before
 * anything flies, and then leaves the placing to a SpawnUnitAction. When no card passes the
 * filter, the count is below 1 or no cell is found, it ends without a unit.
 */
#include "Game/Battle/Spells/SummonUnitSpell.h"

#include "Engine/Numbers/Rounding.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/SpawnUnitAction.h"
#include "Game/Battle/Units/IUnitGenerator.h"
#include "Game/Cards/Units/IVardunUnitCardService.h"
#include "Packages/Services/Guard.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::SummonUnitSpell);

namespace Vardun
{

Engine::Task<> SummonUnitSpell::CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const
{
    return Cast(castContext, std::move(token), silent);
}

Engine::Task<> SummonUnitSpell::Cast(SpellContext cast, Engine::CancelToken token, bool silent) const
{
    BattleContext& context = cast.BattleContext;
    auto* generator = context.CombatLocator->Get<IUnitGenerator>();
    const auto* cards = context.CombatLocator->Get<IVardunUnitCardService>();
    // Checked before BeginCast, so a missing card service throws before the cast is begun.
    Orlamet::Guard::ThrowIfNull(cards);
    if (!co_await BeginCast(cast, token, silent))
        co_return;

    const UnitCard* card = Orlamet::SelectRandom(m_UnitFilter.Filter(cards->GetAllCards()), &context.Random);
    // The fraction is cut off: 2.9 brings two units, 0.9 none.
    const int count = Engine::Truncate(cast.SpellStats.Value);
    if (!card || count < 1)
        co_return;
    // The battle's own Random is drawn from again, after the card; swapping these steps would
    // change what a given sequence of numbers brings.
    const auto kind = cards->CreateUnitTemplate(*card, cast.SpellStats.Duration(&context.Random));
    // The cell is needed before the flight, which ends at its graphic root.
    Cell* cell = SpawnUnitAction::ChooseSpawnCell(context, *generator, cast.CastingPlayer, *kind);
    if (!cell)
        co_return;

    if (!silent)
        co_await Carry(context, cast.SpellOrigin.Get(), cell->GraphicRoot(), token);
    SpawnUnitAction spawn(std::make_shared<CardUnitStack>(kind, count), cell, cast.CastingPlayer);
    co_await spawn.Execute(context, generator, context.CombatLocator->Get<IObstacleGenerator>());
}

}
