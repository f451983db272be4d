/*
 * Measures how long a unit takes to find the cells it can reach on a 15 by 11 grid, for the sizes
 * 1 and 2. The grid, the battle context and a stack of 10 with 6 movement are set up once; only
 * the search is timed, and the number of cells found is reported.
 */
#include <benchmark/benchmark.h>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Units/Movement/BasicMovement.h"
#include "Game/Units/UnitTemplate.h"
#include "Game/Units/VardunUnitBase.h"

namespace Vardun
{

namespace
{

struct LargeKind : UnitTemplate
{
    int Size = 1;
    int UnitSize() const override { return Size; }
};

/// The cells that a unit in the middle of a battlefield with some obstacles can reach, by its size.
void ReachableCells(benchmark::State& state)
{
    HeadlessCellGrid grid(15, 11);
    // Takes cells 0, 7, 14 and so on: a fixed pattern, so that both sizes meet the same obstacles.
    for (int i = 0; i < grid.Cells().Count(); i += 7)
        grid.Cells()[i]->IsTaken = true;
    BattleContext context({.Seed = 1}, grid);
    LargeKind kind;
    kind.Size = static_cast<int>(state.range(0));
    kind.Stats.Health = 10.0f;
    kind.Stats.Movement = 6;
    VardunUnitBase unit;
    unit.SetUnit(std::make_shared<UnitStack>(kind, 10), 1);
    unit.SetMovement(BasicMovement().Create());
    unit.SetUnitOrientation(UnitOrientation::Left);
    unit.SetFrontCell(grid.Cells(), *grid.GetByOffset(7, 5));
    unit.Initialize(context);
    unit.OnTurnStart(false);
    int cells = 0;
    for (auto _ : state)
        cells = unit.GetAvailableDestinations(context).Count();
    state.counters["cells"] = cells;
}
BENCHMARK(ReachableCells)->Arg(1)->Arg(2);

}

}
