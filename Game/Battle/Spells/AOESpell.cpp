/*
 * Casts one spell on every unit it finds around a cell. CastAsync checks that the context carries
 * a cell, Cast shows the effects and gathers the targets, and Reach hands each of them to
 * OriginalSpell. Area, targets and resistance come from the same methods that are open to callers,
 * so what they show before a cast follows the rules of the cast itself. OriginalSpell must be set,
 * as it is used without a check when it is no AttackSpell.
 */
#include "Game/Battle/Spells/AOESpell.h"

#include "Engine/Tasks/Waits.h"
#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Spells/AttackSpell.h"
#include "Game/Battle/Units/UnitsHelper.h"

ENGINE_TYPE(Vardun::AOESpell);

namespace Vardun
{

std::vector<Cell*> AOESpell::GetAreaOfEffect(BattleContext& context, Cell& cell, int playerNumber,
                                             const SpellCardStats& stats) const
{
    const CellList& cells = context.Grid.Cells();
    // Without a pattern the duration of the stats serves as the radius.
    if (SpecificAreaCoordinates.empty())
        return cell.GetNeighbours(cells, stats.Duration(&context.Random));

    std::vector<Cell*> area = cell.GetByPattern(cells, SpecificAreaCoordinates, playerNumber != 0);
    // The pattern describes the cells beside the middle, so the middle has to be added.
    area.push_back(&cell);
    return area;
}

std::vector<SpellTarget> AOESpell::GetTargetsInArea(BattleContext& context, Cell& cell, int playerNumber,
                                                    const SpellCardStats& stats) const
{
    const std::vector<Cell*> area = GetAreaOfEffect(context, cell, playerNumber, stats);
    const auto fromMiddle = [&cell](const Cell* occupied) { return cell.GetDistance(occupied); };

    std::vector<SpellTarget> targets;
    for (IUnit* unit : FriendlyFire ? context.LivingUnits() : context.UnitsAgainst(playerNumber))
    {
        if (!UnitsHelper::IsOnAny(*unit, area))
            continue;
        // A unit on several cells counts by the occupied cell nearest to the middle. With
        // DistanceResistance 25, a unit that resists 10 and stands 2 cells away gets 10 + 2 * 25 =
        // 60 percent.
        const int distance = fromMiddle(std::ranges::min(unit->OccupiedCells(), {}, fromMiddle));
        const float resistance = unit->SpellResistance(*this) + static_cast<float>(distance * DistanceResistance);
        targets.push_back(SpellTarget::Of(*unit, resistance));
    }
    return targets;
}

AttackPrewiev AOESpell::CalculatePreview(const SpellTarget& target, const SpellCardStats& stats) const
{
    AttackPrewiev preview{.Resistance = target.Resistance};
    // Other kinds of spell have no damage to show, so their preview holds just the resistance and
    // the icon.
    if (const auto* attack = dynamic_cast<const AttackSpell*>(OriginalSpell))
        preview = attack->CalculatePreview(target, stats);
    preview.AttackIcon = Icon;
    return preview;
}

Engine::Task<> AOESpell::CastAsync(const SpellContext& castContext, Engine::CancelToken token, bool silent) const
{
    const auto* cast = dynamic_cast<const AreaSpellContext*>(&castContext);
    return cast ? Cast(*cast, std::move(token), silent) : RefuseContext();
}

// Takes the context by value: this is a coroutine, and the reference given to CastAsync need not
// outlive its first wait.
Engine::Task<> AOESpell::Cast(AreaSpellContext cast, Engine::CancelToken token, bool silent) const
{
    BattleContext& context = cast.BattleContext;
    if (!co_await BeginCast(cast, token, silent))
        co_return;
    if (!silent)
        co_await Carry(context, cast.SpellOrigin.Get(), cast.Target->GraphicRoot(), token,
                       cast.SpellStats.Duration(&context.Random));

    std::vector<Engine::Task<>> hits;
    // The targets are gathered after the effect has arrived, so units that moved or died meanwhile
    // are judged by where they are now.
    for (const SpellTarget& target : GetTargetsInArea(context, *cast.Target, cast.CastingPlayer, cast.SpellStats))
        if (target.CanBeTragetted)
            hits.push_back(Reach(TargetedSpellContext(cast, target), token));
    co_await Engine::All(std::move(hits));
}

// The attack is hit in the name of this spell, so the defense is shown the area spell and not the
// original. Other spells are cast silently, which spares a casting effect for each unit.
Engine::Task<> AOESpell::Reach(const TargetedSpellContext& cast, const Engine::CancelToken& token) const
{
    if (const auto* attack = dynamic_cast<const AttackSpell*>(OriginalSpell))
        return attack->Hit(*this, cast, 1.0f, token);
    return OriginalSpell->CastAsync(cast, token, true);
}

}
