/*
 * Sets up the battlefield: it turns the stacks of each side into units on cells and strews
 * obstacles over the grid. SpawnPlayerUnits first takes back all units of the last battle, then
 * lets the position selector choose a cell for each stack and has SpawnUnit fit out a unit there.
 * The unit objects belong to m_Units, while m_Free lists those that may be handed out. Units and
 * obstacles both mark their cells through IsTaken. SpawnPlayerUnits also stores the view that
 * DestroyUnit and UnitMoved work with later, so it has to run before a unit moves.
 */
#include "Game/Battle/Units/VardunCardsUnitGenerator.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/IBattleView.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/Units/Attacks/UnitAttack.h"
#include "Game/Battle/Units/Attacks/UnitTypeFactories.h"
#include "Game/Battle/Units/Defenses/UnitDefense.h"
#include "Game/Battle/Units/IUnitView.h"
#include "Game/Battle/Units/Movement/UnitMovementType.h"
#include "Game/Battle/Units/VardunUnitBase.h"
#include "Game/Cards/Units/UnitCard.h"
#include "Game/Cards/Units/UnitTemplate.h"
#include "Packages/Logging/LoggingConfiguration.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::UnitGeneratorSetup);

namespace Vardun
{

// The setup is copied, but only as pointers, and the selector for formations keeps a reference to
// its settings: what they point to must outlive the generator.
VardunCardsUnitGenerator::VardunCardsUnitGenerator(const UnitGeneratorSetup& setup)
    : m_Setup(setup),
      m_PositionSelector(setup.UnitGenerationSettings
                             ? std::make_unique<StaticGenerationUnitPositionSelector>(*setup.UnitGenerationSettings)
                             : std::make_unique<UnitSpawnPositionSelector>())
{
}

// Defined here because the header only declares VardunUnitBase, and destroying m_Units needs the
// whole type.
VardunCardsUnitGenerator::~VardunCardsUnitGenerator() = default;

std::vector<Cell*> VardunCardsUnitGenerator::SpawnRange(const BattleContext& context, int playerNumber) const
{
    if (const CellRange* range = m_Setup.PlayerRanges->GetRange(playerNumber))
        return range->GetCellsInRange(context.Grid.Cells());
    Orlamet::LogOf<VardunCardsUnitGenerator>().Error("Side ", playerNumber, " has no range to start in");
    return {};
}

// Takes the free cells of the side's own range; only when there are none does it try the cells one
// column further on. Side 0 goes by +1, any other by -1. With a full range in columns 0 and 1,
// side 0 is offered what is free in column 2, since column 1 turns out taken again. The result is
// empty when that column is full too.
std::vector<Cell*> VardunCardsUnitGenerator::GetPlayerSpawnCells(BattleContext& context, int playerNumber)
{
    const std::vector<Cell*> range = SpawnRange(context, playerNumber);
    // The test for none matters in the second loop, where a step may lead off the grid.
    const auto isFree = [](const Cell* cell) { return cell && !cell->IsTaken; };
    std::vector<Cell*> free;
    std::ranges::copy_if(range, std::back_inserter(free), isFree);
    if (!free.empty())
        return free;
    // Nothing left: a column nearer to the middle.
    for (const Cell* cell : range)
        if (Cell* next = cell->GetByOffset(context.Grid.Cells(), glm::ivec2(playerNumber == 0 ? 1 : -1, 0));
            isFree(next))
            free.push_back(next);
    return free;
}

std::vector<IUnit*> VardunCardsUnitGenerator::SpawnPlayerUnits(BattleContext& context)
{
    context.View.Prepare(context.Grid.Cells());
    m_View = &context.View;
    // Numbers start again with each battle, so they tell units apart only within one.
    m_UnitId = 1;
    // Every unit is put back below. Entries left over from before would stand in the list twice,
    // and one unit would be given to two stacks.
    m_Free.clear();
    for (const std::unique_ptr<VardunUnitBase>& unit : m_Units)
    {
        // The view is given back before Clear leaves the unit ready for another stack.
        DestroyUnit(*unit);
        unit->Clear();
        m_Free.push_back(unit.get());
    }
    std::vector<IUnit*> units;
    for (const std::shared_ptr<IPlayerSetup>& setup : context.Setup.PlayersSetup)
        SpawnUnits(context, *setup, units);
    return units;
}

void VardunCardsUnitGenerator::SpawnUnits(BattleContext& context, const IPlayerSetup& setup, std::vector<IUnit*>& units)
{
    std::vector<std::shared_ptr<IUnitStack>> stacks = setup.GetArmy();
    // Empty stacks go before cells are chosen, so they use up no room. Only this list shrinks, not
    // the stacks themselves.
    std::erase_if(stacks, [](const std::shared_ptr<IUnitStack>& stack) { return stack->Count <= 0; });
    // The sort is stable: stacks with the same position keep the order they have in the army.
    std::ranges::stable_sort(stacks, {}, [&setup](const std::shared_ptr<IUnitStack>& stack) {
        return setup.GetUnitPosition(*stack->UnitTemplate());
    });
    // The cells match the stacks by index, so the list of stacks must not change between here and
    // the loop.
    const std::vector<Cell*> cells =
        m_PositionSelector->GetUnitCells(context, SpawnRange(context, setup.PlayerNumber), stacks, setup);
    for (std::size_t i = 0; i < stacks.size(); i++)
    {
        // When losses are to persist, the unit fights with the army's own stack and Hit lowers its
        // Count; otherwise a clone bears them. A stack without a cell is reported and skipped, and
        // the others still come.
        if (!cells[i])
            Orlamet::LogOf<VardunCardsUnitGenerator>().Error("No room for ", stacks[i]->UnitTemplate()->Name(),
                                                             " of side ", setup.PlayerNumber);
        else if (IUnit* unit = SpawnUnit(context, setup.PlayerNumber,
                                         setup.PersistLoses ? stacks[i] : stacks[i]->Clone(), *cells[i]))
            units.push_back(unit);
    }
}

IUnit* VardunCardsUnitGenerator::SpawnUnit(BattleContext& context, int playerNumber, std::shared_ptr<IUnitStack> stack,
                                           Cell& cell)
{
    // Fetched before the stack is moved into the unit, as the template is needed further down.
    const UnitTemplatePtr kind = stack->UnitTemplate();
    const SpawnRoom room(context.Grid.Cells(), playerNumber);
    // Checked again here because SpawnUnit can also be called from outside with any cell. The
    // front is used below without a test for none, which relies on this.
    if (!room.Fits(cell, *kind))
    {
        Orlamet::LogOf<VardunCardsUnitGenerator>().Error(kind->Name(), " does not fit on ", cell.ToString());
        return nullptr;
    }
    VardunUnitBase& unit = TakeUnit();
    // The stack has to be set before Equip, which reads the unit's template.
    unit.SetUnit(std::move(stack), m_UnitId);
    unit.SetPlayerNumber(playerNumber);
    if (!Equip(unit))
    {
        // The number is not used up either: the next unit gets the same m_UnitId.
        m_Free.push_back(&unit);
        return nullptr;
    }
    m_UnitId++;
    unit.SetView(context.View.TakeUnitView(*kind));
    // The order counts: SetUnitOrientation tells the view, so the view comes first, and
    // SetFrontCell lays out the cells by the orientation, so it comes after.
    unit.SetUnitOrientation(room.Orientation());
    Cell& front = *room.FrontAt(cell, *kind);
    unit.SetFrontCell(context.Grid.Cells(), front);
    for (Cell* taken : unit.OccupiedCells())
        taken->IsTaken = true;
    context.View.MoveToRow(unit, cell.OffsetCoord().y);
    unit.View().PlaceOn(front);
    // DestroyUnit removes this again, so a unit that is used in many battles does not gather
    // handlers.
    unit.UnitMoved.Add(this, &VardunCardsUnitGenerator::UnitMoved);
    return &unit;
}

bool VardunCardsUnitGenerator::Equip(IUnit& unit) const
{
    std::unique_ptr<UnitAttack> attack;
    std::unique_ptr<UnitDefense> defense;
    const UnitMovementType* movement = nullptr;
    // Units with a card get attack and defense from the factories, which must then be set; plain
    // templates bring their own. Any other template leaves all three empty and fails below.
    if (const auto* card = dynamic_cast<const VardunUnitTemplate*>(&unit.Template()))
    {
        attack = m_Setup.AttackFactory->GetAttack(card->Card(), card->CurrentStats());
        defense = m_Setup.DefenseTypeFactory->GetDefense(card->Card(), card->CurrentStats());
        movement = card->Definition().Movement;
    }
    else if (const auto* kind = dynamic_cast<const UnitTemplate*>(&unit.Template()))
    {
        attack = kind->Attack ? kind->Attack->Create() : nullptr;
        defense = kind->Defense ? kind->Defense->Create() : nullptr;
        movement = kind->Movement;
    }
    // Nothing is handed to the unit until all three are there, so a failure leaves it as it was.
    if (!attack || !defense || !movement)
    {
        Orlamet::LogOf<VardunCardsUnitGenerator>().Error(unit.Name(), " lacks a way to attack, to defend or to move");
        return false;
    }
    unit.SetAttack(std::move(attack));
    unit.SetDefense(std::move(defense));
    unit.SetMovement(movement->Create());
    return true;
}

VardunUnitBase& VardunCardsUnitGenerator::TakeUnit()
{
    // m_Units holds pointers, so a unit stays at its address when the list grows, and references
    // handed out before remain valid.
    if (m_Free.empty())
        return *m_Units.emplace_back(std::make_unique<VardunUnitBase>());
    VardunUnitBase& unit = *m_Free.back();
    m_Free.pop_back();
    return unit;
}

// Gives back the view and stops listening, but does not add the unit to m_Free: until the next
// SpawnPlayerUnits no other stack gets this object.
void VardunCardsUnitGenerator::DestroyUnit(IUnit& unit)
{
    // It may be in the middle of its own death: it is cleared when the next battle begins.
    unit.UnitMoved.Remove(this, &VardunCardsUnitGenerator::UnitMoved);
    IUnitView& view = unit.View();
    unit.SetView(nullptr);
    // The same view before and after SetView means there was none of its own to give back.
    if (m_View && &unit.View() != &view)
        m_View->ReturnUnitView(view);
}

// Also called for the cells on the way, so the row follows the unit step by step.
void VardunCardsUnitGenerator::UnitMoved(IUnit& unit, const MovementEventArgs& movement)
{
    m_View->MoveToRow(unit, movement.DestinationCell->OffsetCoord().y);
}

void VardunCardsUnitGenerator::SpawnObstacles(BattleContext& context, const ObstaclesSetup& setup)
{
    context.View.Prepare(context.Grid.Cells());
    DestroyObstacles(context);
    const CellList& cells = context.Grid.Cells();
    std::vector<const ObstacleWithGraphic*> candidates;
    for (const ObstacleWithGraphic& obstacle : setup.Obstacles)
        candidates.push_back(&obstacle);

    // The number is spent in cells, not in obstacles: with 5, an obstacle of 2 cells leaves 3, and
    // one of 4 cells is no longer affordable. A try that finds no place costs no budget, so the
    // limit of 20 tries ends the search on a crowded grid.
    int budget = setup.NumberOfObstacles;
    for (int attempt = 0; attempt < 20 && budget > 0; attempt++)
    {
        std::vector<const ObstacleWithGraphic*> affordable;
        std::ranges::copy_if(
            candidates, std::back_inserter(affordable),
            [budget](const ObstacleWithGraphic* candidate) { return candidate->Obstacle->CellSize() <= budget; });
        const ObstacleWithGraphic* choice = Orlamet::SelectRandom(affordable, &context.Random);
        if (!choice)
            break;
        // Struck off before a place is found: a unique obstacle gets one try, whether it succeeds
        // or not. Entries are compared by address, so the same obstacle listed twice counts as
        // two.
        if (setup.UniqueObstacles)
            std::erase(candidates, choice);
        Cell* origin = Orlamet::SelectRandom(choice->Obstacle->GenerationRange.GetCellsInRange(cells), &context.Random);
        if (!origin)
            continue;
        const std::vector<Cell*> covered = choice->Obstacle->GetOccupiedCells(cells, *origin);
        if (std::ranges::any_of(covered, &Cell::IsTaken))
            continue;
        // All these cells were free, so a non-blocking obstacle changes nothing here and others
        // may still land on it. It is paid for all the same.
        for (Cell* cell : covered)
            cell->IsTaken = !choice->NonBlocking;
        budget -= choice->Obstacle->CellSize();
        context.View.ShowObstacle(*choice, *origin);
    }
}

void VardunCardsUnitGenerator::DestroyObstacles(BattleContext& context)
{
    context.View.ClearObstacles();
}

}
