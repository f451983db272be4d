/*
 * Lets the player aim a hero spell and then runs it. Entering hands the tapped spell to
 * `SpellClicked`, which marks where it can go or casts it at once. Later taps come through
 * `UnitClicked` and `CellClicked` and lead to a new aim, to `Cast` or to a cancel. `CastAsync`
 * runs the spell as a task, has the caster pay and sets `m_Finished`, which sends the input back
 * to waiting. `m_Targets` holds what is shown at the moment.
 */
#include "Game/Battle/Input/CastSpellInputState.h"

#include <algorithm>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Hooks.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Spells/SpellBook.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Core/ChannelId.h"
#include "Packages/Messages/Messages.h"

namespace Vardun
{

void CastSpellInputState::OnStateEnter()
{
    m_Finished = false;
    CleanGrid();
    // The state before must have left `ClickedSpell` set, as it is dereferenced here.
    SpellClicked(*m_InputContext.ClickedSpell);
}

void CastSpellInputState::OnStateExit()
{
    Unmark();
    m_cellTarget = nullptr;
}

void CastSpellInputState::Mark()
{
    for (const auto& marker : m_Targets)
        marker->Mark();
}

void CastSpellInputState::Unmark()
{
    for (const auto& marker : m_Targets)
        marker->Unmark();
    // With the list empty a second call does nothing: `Cast` unmarks, and `OnStateExit` does so
    // again.
    m_Targets.clear();
}

void CastSpellInputState::SpellClicked(const DynamicHeroSpell& spell)
{
    m_InputContext.ClickedSpell = nullptr;
    Unmark();
    // Another spell may be tapped while one is aimed. If the old aim stayed, the first tap on that
    // cell would cast the new spell at once.
    m_cellTarget = nullptr;
    m_CastingSpell = &spell;
    if (const auto* targeted = dynamic_cast<const ITargetedSpell*>(spell.Spell))
    {
        const int player = m_BattleContext.CurrentPlayingPlayer->PlayerNumber;
        for (const SpellTarget& target : targeted->GetAvailableTargets(m_BattleContext, player))
            Add<UnitTargetMaker>(target, spell);
        Mark();
    }
    else if (dynamic_cast<const IAreaSpell*>(spell.Spell))
    {
        for (Cell* cell : m_BattleContext.Grid.Cells())
            Add<CastableCellMarker>(*cell);
        Mark();
    }
    else
        Cast({}, nullptr);
}

void CastSpellInputState::UnitClicked(IUnit& unit)
{
    if (const auto* area = dynamic_cast<const IAreaSpell*>(m_CastingSpell->Spell))
    {
        m_InputContext.ClickedUnit = nullptr;
        Aim(*area, *unit.FrontCell());
        return;
    }
    if (const auto* targeted = dynamic_cast<const ITargetedSpell*>(m_CastingSpell->Spell))
    {
        const std::vector<SpellTarget> targets =
            targeted->GetAvailableTargets(m_BattleContext, m_BattleContext.CurrentPlayingPlayer->PlayerNumber);
        const auto target = std::ranges::find(targets, &unit, &SpellTarget::Target);
        if (target != targets.end() && target->CanBeTragetted)
        {
            m_InputContext.ClickedUnit = nullptr;
            Cast(*target, nullptr);
            return;
        }
    }
    // `ClickedUnit` stays set, so that the state after the cancel can answer the same tap.
    m_InputContext.CancelAction = true;
}

void CastSpellInputState::CellClicked(Cell& cell)
{
    const auto* area = dynamic_cast<const IAreaSpell*>(m_CastingSpell->Spell);
    if (!area)
    {
        m_InputContext.CancelAction = true;
        return;
    }
    m_InputContext.ClickedCell = nullptr;
    Aim(*area, cell);
}

void CastSpellInputState::Aim(const IAreaSpell& spell, Cell& cell)
{
    if (&cell == m_cellTarget)
    {
        Cast({}, &cell);
        return;
    }
    // The old marks go first: two areas can overlap, and unmarking later would wipe the new marks
    // from the shared cells. With the aim on A, a tap on B comes here and moves it; a second tap
    // on B casts.
    Unmark();
    m_cellTarget = &cell;
    const int player = m_BattleContext.CurrentPlayingPlayer->PlayerNumber;
    for (Cell* hit : spell.GetAreaOfEffect(m_BattleContext, cell, player, m_CastingSpell->Stats()))
        Add<CellTargetMarker>(*hit, hit == &cell ? CellMarkType::Center : CellMarkType::Area);
    for (const SpellTarget& target : spell.GetTargetsInArea(m_BattleContext, cell, player, m_CastingSpell->Stats()))
        Add<UnitTargetMaker>(target, *m_CastingSpell);
    Mark();
}

void CastSpellInputState::Cast(const SpellTarget& target, Cell* cell)
{
    Unmark();
    m_BattleContext.Tasks.Run(CastAsync(*m_CastingSpell, target, cell));
}

// `target` is taken by value, because the list it comes from is gone once `UnitClicked` returns,
// while the cast may still run.
Engine::Task<> CastSpellInputState::CastAsync(const DynamicHeroSpell& spell, SpellTarget target, Cell* cell)
{
    IVardunPlayer& caster = *m_BattleContext.CurrentPlayingPlayer;
    m_TurnContext.WaitForAction = true;
    Orlamet::Messages::Publish(ChannelId::Combat::DISABLE_INPUT);
    co_await Safely([&]() -> Engine::Task<> {
        const SpellContext cast(m_BattleContext, caster.PlayerNumber, spell.Stats(), m_BattleContext.SpellOrigin());
        const Engine::CancelToken token = m_TurnContext.CancellationToken;
        if (cell)
            co_await spell.Spell->CastAsync(AreaSpellContext(cast, *cell), token, false);
        else if (target.Target)
            co_await spell.Spell->CastAsync(TargetedSpellContext(cast, target), token, false);
        else
            co_await spell.Spell->CastAsync(cast, token, false);
        // Comes after the cast, so a spell that throws on the way is not paid for.
        caster.SpellCast(spell);
    });
    m_TurnContext.WaitForAction = false;
    m_Finished = true;
    // It may have hit the very unit whose play it is.
    m_TurnContext.InputFinished = m_TurnContext.TurnFinished = !PlayingUnit().Alive();
}

}
