/*
 * Finds what a battle lesson points at and passes the player's tap on to the battle. Prepare takes
 * a weak hold on the running battle and suppresses its actions; Press lifts that and calls HandOn,
 * and OnEnd lifts it too, for a step that ends without a tap. Cell and unit steps store what
 * FindTarget has found, and HandOn and HintText rely on that pointer, so they may run only after a
 * target was found.
 */
#include "Game/Tutorials/Battle/CombatSteps.h"

#include "Engine/Text/Format.h"
#include "Engine/UI/Bar.h"
#include "Engine/UI/Label.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/Cell.h"
#include "Game/Battle/Heroes/IPlayerHero.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Game/Battle/Screens/CombatScreen.h"
#include "Game/Battle/Screens/Heroes/HeroSpellBookPanel.h"
#include "Game/Battle/Screens/Heroes/SpellBookButton.h"
#include "Game/Battle/Screens/Road/ArmyHealingPanel.h"
#include "Game/Battle/Screens/Road/PreFightPopup.h"
#include "Game/Battle/Screens/UnitTurnOrderPanel.h"
#include "Game/Battle/Spells/AttackSpell.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Views/VardunCardUnit.h"
#include "Game/Cards/Screens/Army/HeroArmyCardsPanel.h"
#include "Game/Cards/Screens/Faces/GameCardHeader.h"

namespace Vardun
{

namespace
{

IUnit* FirstEnemy(const BattleContext& battle)
{
    // Number 0 is the player's side. The waiting step for a target in reach looks at the same
    // front unit, so both speak of one enemy.
    const std::vector<IUnit*> enemies = battle.UnitsAgainst(0);
    return enemies.empty() ? nullptr : enemies.front();
}

/// On the page that lies open.
Engine::SceneObject* FindAttackSpell(const HeroSpellBookPanel& book, int mana)
{
    // A card on another page is inactive and is passed over. The price may equal the mana: a spell
    // for 5 is found with 5 left.
    for (const Engine::Ref<SpellSlot>& slot : book.Spells())
        if (Engine::SceneObject& card = slot->CardDetails->Owner();
            card.IsActive() && slot->Spell().ManaCost <= mana && dynamic_cast<const AttackSpell*>(slot->Spell().Spell))
            return &card;
    return nullptr;
}

}

Engine::Task<> CombatPointingStep::Prepare()
{
    m_Battle = Service<ICombatController>().Context();
    Suppress(true);
    co_return;
}

void CombatPointingStep::Press()
{
    // The suppression has to go first, or the battle would refuse the very tap that HandOn gives
    // it.
    Suppress(false);
    HandOn();
}

void CombatPointingStep::Suppress(bool isSuppressed)
{
    // The battle may be gone by the time the step ends; then there is nothing left to release.
    if (const std::shared_ptr<BattleContext> battle = m_Battle.lock())
        battle->Action.Suppressed = isSuppressed;
}

Engine::SceneObject* CellBaseTutorialStep::FindTarget(CombatScreen& screen)
{
    // Checking for a playing unit here lets the GetTarget overrides dereference it without a check
    // of their own.
    m_Cell = screen.BattleContext().CurrentPlayingUnit ? GetTarget(screen) : nullptr;
    return m_Cell ? m_Cell->GraphicRoot() : nullptr;
}

void CellBaseTutorialStep::HandOn()
{
    m_Cell->ForceClick();
}

Cell* SelectCellStep::GetTarget(CombatScreen& screen) const
{
    IUnit& unit = *screen.BattleContext().CurrentPlayingUnit;
    const Cell& front = *unit.FrontCell();
    Cell* farthest = nullptr;
    // Compares strictly, so of cells at distances 2, 4 and 4 the first 4 stays. Until one is
    // chosen, farthest is null and GetDistance is called with that.
    for (Cell* cell : unit.GetAvailableDestinations(screen.BattleContext()))
        if (cell->OffsetCoord().y == front.OffsetCoord().y && front.GetDistance(cell) > front.GetDistance(farthest))
            farthest = cell;
    return farthest;
}

Cell* SelectAttackPositionStep::GetTarget(CombatScreen& screen) const
{
    BattleContext& battle = screen.BattleContext();
    const IUnit* enemy = FirstEnemy(battle);
    if (!enemy)
        return nullptr;
    IUnit& unit = *battle.CurrentPlayingUnit;
    const std::vector<Cell*> positions = unit.GetAttackPositions(*enemy, unit.GetAvailableDestinations(battle));
    // Three positions give index 1, a single one gives min(1, 0) = 0. The test for empty must come
    // first, since size() - 1 would wrap around at zero.
    return positions.empty() ? nullptr : positions[std::min<std::size_t>(1, positions.size() - 1)];
}

Engine::SceneObject* UnitBasedStep::FindTarget(CombatScreen& screen)
{
    m_Unit = GetTarget(screen.BattleContext());
    // A unit whose view is of another class counts as no target, and the step is skipped.
    auto* view = m_Unit ? dynamic_cast<VardunCardUnit*>(&m_Unit->View()) : nullptr;
    return view ? &PartOf(*view) : nullptr;
}

Engine::SceneObject& UnitBasedStep::PartOf(VardunCardUnit& view) const
{
    return *view.Outline;
}

std::string UnitBasedStep::HintText() const
{
    return Engine::Format(CombatPointingStep::HintText(), m_Unit->Template().Name());
}

IUnit* HighlightUnitTutorialStep::GetTarget(BattleContext& battle) const
{
    return battle.CurrentPlayingUnit;
}

Engine::SceneObject& HighlightStackTutorialStep::PartOf(VardunCardUnit& view) const
{
    // Climbs from the label's object to its grandparent, so the window depends on how deep the
    // label is nested in the card.
    return *view.StackCount->Owner().Parent()->Parent();
}

IUnit* HightlighPossibleTargetStep::GetTarget(BattleContext& battle) const
{
    return FirstEnemy(battle);
}

void HightlighPossibleTargetStep::HandOn()
{
    m_Unit->UnitClicked(*m_Unit);
}

Engine::SceneObject* SpellbookClickTutorialStep::FindTarget(CombatScreen& screen)
{
    return screen.SpellBookButton->Interactable() ? &screen.SpellBookButton->Owner() : nullptr;
}

Engine::SceneObject* SpellSelectTutorialClick::FindTarget(CombatScreen& screen)
{
    HeroSpellBookPanel& book = *screen.SpellBookBookPanel;
    if (!book.Owner().IsActive())
        return nullptr;
    const int mana = screen.BattleContext().Player(0).PlayerHero().CurrentMana;
    // Looking for the target turns the pages as a side effect. It goes forward only, from the page
    // that lies open, and stops at the first page with a fitting spell or at the last page, where
    // the result may be null.
    while (!FindAttackSpell(book, mana) && book.HasSpellsForNextPage())
        book.NextPage();
    return FindAttackSpell(book, mana);
}

Engine::SceneObject* TurnOrderStep::FindTarget(CombatScreen& screen)
{
    // HandOn stays empty for this step, so the tap on the panel gives the battle nothing to do.
    return &screen.UnitOrderPanel->Owner();
}

Engine::SceneObject* PreFightTutorialStep::FindTarget(PreFightPopup& popup)
{
    return m_Tutorial->LastStep == 2 ? &popup.ArmyHealing->FulleHealedFill->Owner() : &popup.HeroArmy->Owner();
}

}
