#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Game/Battle/Grid/CellList.h"

namespace Vardun
{

class BattleContext;
class GridGenerationSettings;
class IPlayerSetup;
class IUnitStack;
class IUnitTemplate;
enum class UnitOrientation;

/// Finds room for the units of one side that are about to come, so that no two get the same cell.
class SpawnRoom
{
public:
    SpawnRoom(const CellList& cells, int playerNumber);

    UnitOrientation Orientation() const { return m_Orientation; }
    /// Where the front of a unit stands that appears on a cell: a large one reaches a column towards the middle. None
    /// where the grid ends.
    Cell* FrontAt(Cell& cell, const IUnitTemplate& unit) const;
    /// The grid holds all of the unit, and nobody stands there or was promised the place.
    bool Fits(Cell& cell, const IUnitTemplate& unit) const;
    void Promise(Cell& cell, const IUnitTemplate& unit);

private:
    /// Holds none where the grid ends.
    std::vector<Cell*> CellsAt(Cell& cell, const IUnitTemplate& unit) const;

    const CellList& m_Cells;
    UnitOrientation m_Orientation;
    CellSet m_Promised;
};

/// Chooses where the stacks of a side stand at the beginning: each by chance in a band of rows that goes with its place
/// in the army.
class UnitSpawnPositionSelector
{
public:
    virtual ~UnitSpawnPositionSelector() = default;

    /// A cell for each stack; none where there is no room.
    virtual std::vector<Cell*> GetUnitCells(BattleContext& context, const std::vector<Cell*>& playerCellRange,
                                            const std::vector<std::shared_ptr<IUnitStack>>& playerUnits,
                                            const IPlayerSetup& playerSetup) const;
};

/// The cells of an army with so many stacks.
struct StartingCells
{
    int UnitCount = 0;
    std::vector<std::uint8_t> CellOccupation; // by row: 1 or 0
};

BOOST_DESCRIBE_STRUCT(StartingCells, (), (UnitCount, CellOccupation))

class UnitGeneratorSettings : public Engine::Asset
{
public:
    const GridGenerationSettings* GridSettings = nullptr;
    std::vector<StartingCells> UnitPositionSettings;

private:
    BOOST_DESCRIBE_CLASS(UnitGeneratorSettings, (Engine::Asset), (GridSettings, UnitPositionSettings), (), ())
};

/// Armies stand in fixed formations; those without one, and stacks that do not fit into it, as chance wills.
class StaticGenerationUnitPositionSelector : public UnitSpawnPositionSelector
{
public:
    explicit StaticGenerationUnitPositionSelector(const UnitGeneratorSettings& settings) : m_Settings(settings) {}

    std::vector<Cell*> GetUnitCells(BattleContext& context, const std::vector<Cell*>& playerCellRange,
                                    const std::vector<std::shared_ptr<IUnitStack>>& playerUnits,
                                    const IPlayerSetup& playerSetup) const override;

private:
    const UnitGeneratorSettings& m_Settings;
};

}
