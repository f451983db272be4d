/*
 * Picks a starting cell for each stack of a player, as a list in the order of the stacks with null
 * where nothing fits. SpawnRoom says where a unit fits and remembers the cells promised to earlier
 * stacks, as the grid itself is not marked here. The basic selector draws at random, preferring
 * the rows for the stack's place in the army; the static one follows a formation made for that
 * number of stacks and falls back on random draws.
 */
#include "Game/Battle/Units/UnitSpawnPositionSelector.h"

#include "Engine/Types/Describe.h"
#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/CellRange.h"
#include "Game/Battle/Grid/RectangularHexGridGenerator.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Battle/Units/UnitsHelper.h"
#include "Packages/Utilities/Collections/RandomPicks.h"

ENGINE_TYPE(Vardun::StartingCells);
ENGINE_TYPE(Vardun::UnitGeneratorSettings);

namespace Vardun
{

SpawnRoom::SpawnRoom(const CellList& cells, int playerNumber)
    : m_Cells(cells), m_Orientation(playerNumber == 0 ? UnitOrientation::Left : UnitOrientation::Right)
{
}

// The cell offered is where a large unit's rear stands; its front lies one cell on in its
// orientation.
Cell* SpawnRoom::FrontAt(Cell& cell, const IUnitTemplate& unit) const
{
    return unit.UnitSize() < 2 ? &cell : cell.GetByOffset(m_Cells, glm::ivec2(static_cast<int>(m_Orientation), 0));
}

std::vector<Cell*> SpawnRoom::CellsAt(Cell& cell, const IUnitTemplate& unit) const
{
    Cell* front = FrontAt(cell, unit);
    // A single null stands for no room. An empty list would pass all_of in Fits.
    return front ? UnitsHelper::GetOccupiedCells(m_Cells, *front, unit, m_Orientation) : std::vector<Cell*>{nullptr};
}

bool SpawnRoom::Fits(Cell& cell, const IUnitTemplate& unit) const
{
    return std::ranges::all_of(CellsAt(cell, unit), [this](const Cell* taken) {
        return taken && !taken->IsTaken && !m_Promised.Contains(taken);
    });
}

// Call it only for a cell that passed Fits: CellsAt may hold null otherwise.
void SpawnRoom::Promise(Cell& cell, const IUnitTemplate& unit)
{
    for (Cell* taken : CellsAt(cell, unit))
        m_Promised.Add(*taken);
}

namespace
{

/// The rows that go with a place in the army: the first and the last have two, the others share the field evenly.
/// Everything for a stack without a place.
CellRange BandOf(const std::vector<Cell*>& range, int position, int armySize)
{
    int rows = 0;
    for (const Cell* cell : range)
        rows = std::max(rows, cell->OffsetCoord().y + 1);
    CellRange band{glm::ivec2(std::numeric_limits<int>::min()), glm::ivec2(std::numeric_limits<int>::max())};
    if (position < 0)
        return band;
    const bool isLast = position == armySize - 1;
    // With 10 rows and an army of 3, place 0 gets rows 0 to 1, place 1 has width 10 / 3 = 3 and
    // gets rows 3 to 5, and place 2 gets rows 8 to 9.
    const int width = position == 0 || isLast ? 2 : armySize > 0 ? rows / armySize : 0;
    const int end = isLast ? rows : width * (position + 1);
    band.StartCell.y = end - width;
    band.EndCell.y = end - 1;
    return band;
}

Cell* ChooseCell(BattleContext& context, const std::vector<Cell*>& range, const CellRange& band, const SpawnRoom& room,
                 const IUnitTemplate& unit)
{
    std::vector<Cell*> possible;
    std::ranges::copy_if(range, std::back_inserter(possible), [&](Cell* cell) { return room.Fits(*cell, unit); });
    std::vector<Cell*> inBand;
    std::ranges::copy_if(possible, std::back_inserter(inBand),
                         [&](const Cell* cell) { return band.Contains(cell->OffsetCoord()); });
    // The band is a wish, not a rule: when it has no room, any fitting cell will do.
    return Orlamet::SelectRandom(inBand.empty() ? possible : inBand, &context.Random);
}

}

std::vector<Cell*> UnitSpawnPositionSelector::GetUnitCells(BattleContext& context,
                                                           const std::vector<Cell*>& playerCellRange,
                                                           const std::vector<std::shared_ptr<IUnitStack>>& playerUnits,
                                                           const IPlayerSetup& playerSetup) const
{
    SpawnRoom room(context.Grid.Cells(), playerSetup.PlayerNumber);
    std::vector<Cell*> cells;
    for (const std::shared_ptr<IUnitStack>& stack : playerUnits)
    {
        const IUnitTemplate& unit = *stack->UnitTemplate();
        const CellRange band = BandOf(playerCellRange, playerSetup.GetUnitPosition(unit), playerSetup.MaxArmySize);
        cells.push_back(ChooseCell(context, playerCellRange, band, room, unit));
        if (cells.back())
            room.Promise(*cells.back(), unit);
    }
    return cells;
}

std::vector<Cell*> StaticGenerationUnitPositionSelector::GetUnitCells(
    BattleContext& context, const std::vector<Cell*>& playerCellRange,
    const std::vector<std::shared_ptr<IUnitStack>>& playerUnits, const IPlayerSetup& playerSetup) const
{
    // Only a formation for exactly this number of stacks counts; without one the random selection
    // takes over.
    const auto formation = std::ranges::find(m_Settings.UnitPositionSettings, static_cast<int>(playerUnits.size()),
                                             &StartingCells::UnitCount);
    if (formation == m_Settings.UnitPositionSettings.end())
        return UnitSpawnPositionSelector::GetUnitCells(context, playerCellRange, playerUnits, playerSetup);

    SpawnRoom room(context.Grid.Cells(), playerSetup.PlayerNumber);
    std::vector<Cell*> cells(playerUnits.size());
    std::size_t next = 0;
    // Each occupied row takes the next stack: flags 1, 0, 1 send stack 0 to row 0 and stack 1 to
    // row 2.
    for (int row = 0; row < static_cast<int>(formation->CellOccupation.size()) && next < cells.size(); row++)
    {
        if (!formation->CellOccupation[static_cast<std::size_t>(row)])
            continue;
        const IUnitTemplate& unit = *playerUnits[next]->UnitTemplate();
        const auto found = std::ranges::find_if(
            playerCellRange, [&](Cell* cell) { return cell->OffsetCoord().y == row && room.Fits(*cell, unit); });
        if (found != playerCellRange.end())
            room.Promise(*(cells[next] = *found), unit);
        // Moves on even when the row had no room; that stack keeps a null cell for the last pass.
        next++;
    }
    // Runs after the whole formation is set, so leftovers do not take cells from it. A position of
    // -1 lifts the limit on rows.
    for (std::size_t i = 0; i < cells.size(); i++)
        if (const IUnitTemplate& unit = *playerUnits[i]->UnitTemplate(); !cells[i])
            if ((cells[i] = ChooseCell(context, playerCellRange, BandOf(playerCellRange, -1, 0), room, unit)))
                room.Promise(*cells[i], unit);
    return cells;
}

}
