/*
 * Times how a unit's reachable cells are found, for units of size 1 and 2 on the same field.
 */
#include <benchmark/benchmark.h>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Units/Movement/BasicMovement.h"
#include "Game/Units/UnitTemplate.h"
#include "Game/Units/VardunUnitBase.h"

using namespace Vardun;

namespace
{

// Lets the benchmark's argument set the size, which the units ask for through a virtual method.
struct Kind : UnitTemplate
{
    int UnitSize() const override { return Size; }
    int Size = 1;
};

/// Where a unit can go on a field of 15 × 11 with some obstacles.
void ReachableCells(benchmark::State& state)
{
    HeadlessCellGrid grid(15, 11);
    BattleContext context({}, grid);
    // Takes the cells 3, 16, 29 and so on, so the obstacles are the same in each run and times can
    // be compared.
    for (int i = 3; i < grid.Cells().Count(); i += 13)
        grid.Cells()[i]->IsTaken = true;
    Kind kind;
    kind.Size = static_cast<int>(state.range(0));
    kind.Stats.Movement = 6;
    VardunUnitBase unit;
    unit.SetUnit(std::make_shared<UnitStack>(kind, 1), 1);
    unit.SetMovement(BasicMovement().Create());
    unit.SetFrontCell(grid.Cells(), *grid.GetByOffset(5, 5));
    unit.Initialize(context);
    unit.OnTurnStart(false);
    for (auto _ : state)
        benchmark::DoNotOptimize(unit.GetAvailableDestinations(context).Count());
    // Shown beside the time, so that a faster search that finds other cells is noticed.
    state.counters["cells"] = unit.GetAvailableDestinations(context).Count();
}
BENCHMARK(ReachableCells)->Arg(1)->Arg(2)->ArgName("size");

}
