/*
 * Checks the hex grid under the battles: how cells are laid out, found and measured, how paths are
 * searched and redirected, and which cells obstacles cover. Small cases are compared with
 * written-out cells, order included. The searches run on random maps, where GraphOf turns the
 * cells into a graph and CostOf adds up what a path costs. The expected costs there come from a
 * rule between neighbouring cells, so no second search is needed to judge the first.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Random/Random.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/Grid/Pathfinding.h"
#include "Game/Battle/Grid/RectangularHexGridGenerator.h"
#include "Tests/Game/Battle/CellNames.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Vardun
{

namespace
{

/// Every free cell leads to its neighbours.
CellGraph GraphOf(const CellList& cells)
{
    // An edge costs what it takes to enter its target, so the cell a path starts from is not
    // charged. AddEdge names only the target and belongs to the node added last, hence the order.
    // GetNeighbours also returns the cell itself, which gives each free cell an edge to itself.
    CellGraph graph;
    graph.Reset(cells.Count());
    for (Cell* cell : cells)
    {
        if (cell->IsTaken)
            continue;
        graph.AddNode(*cell);
        for (Cell* neighbour : cell->GetNeighbours(cells))
            if (!neighbour->IsTaken)
                graph.AddEdge(*neighbour, neighbour->MovementCost);
    }
    return graph;
}

int CostOf(const CellPath& path)
{
    int cost = 0;
    for (const Cell* cell : path)
        cost += cell->MovementCost;
    return cost;
}

}

TEST(Grid, LaysOutRowsAsTheyLookAndAsTheyCount)
{
    // The highest row number comes first: row 1 lies at y = 0 and row 0 at y = 75, three quarters
    // of a cell further. Sideways the rows are shifted by 50, half a cell.
    const std::vector<CellSpot> spots = RectangularHexGridGenerator::Spots(2, 2, glm::vec2(100.0f));
    std::vector<std::pair<glm::ivec2, glm::vec2>> found;
    for (const CellSpot& spot : spots)
        found.emplace_back(spot.Coord, spot.Position);
    EXPECT_THAT(found, ElementsAre(std::pair(glm::ivec2(0, 1), glm::vec2(-50, 0)),
                                   std::pair(glm::ivec2(1, 1), glm::vec2(50, 0)),
                                   std::pair(glm::ivec2(0, 0), glm::vec2(0, 75)),
                                   std::pair(glm::ivec2(1, 0), glm::vec2(100, 75))));

    // Neighbours are those that lie a cell's width away, on grids of either parity.
    for (const glm::ivec2 size : {glm::ivec2(6, 4), glm::ivec2(7, 5)})
    {
        const HeadlessCellGrid grid(size.x, size.y);
        const std::vector<CellSpot> layout = RectangularHexGridGenerator::Spots(size.x, size.y, glm::vec2(1.0f));
        for (int a = 0; a < grid.Cells().Count(); a++)
            for (int b = 0; b < grid.Cells().Count(); b++)
            {
                // With cells of width 1, a neighbour in the same row gives 1 + 0 and one in the
                // next row 0.5 + 0.75 * 2 / 3 = 1, both below 1.1, while the next nearest give 2.
                // The cell itself gives 0 and counts as near. Index a has to mean the same cell in
                // the layout and in the grid.
                const glm::vec2 way = layout[a].Position - layout[b].Position;
                const bool isNear = std::abs(way.y) < 0.8f && std::abs(way.x) + std::abs(way.y) * 2.0f / 3.0f < 1.1f;
                EXPECT_EQ(grid.Cells()[a]->GetDistance(grid.Cells()[b]) <= 1, isNear)
                    << grid.Cells()[a]->ToString() << grid.Cells()[b]->ToString();
            }
    }
}

TEST(Grid, FindsNeighboursAndOffsets)
{
    const HeadlessCellGrid grid(5, 5); // odd rows lie to the right
    const CellList& cells = grid.Cells();
    const Cell& middle = *grid.GetByOffset(2, 2);
    EXPECT_THAT(Names(middle.GetNeighbours(cells)),
                ElementsAre("[1, 3]", "[1, 2]", "[2, 3]", "[2, 2]", "[1, 1]", "[3, 2]", "[2, 1]"));
    EXPECT_THAT(Names(grid.GetByOffset(0, 0)->GetNeighbours(cells)), ElementsAre("[0, 1]", "[0, 0]", "[1, 0]"));
    // The cell, 6 around it and 12 around those make 19.
    EXPECT_EQ(middle.GetNeighbours(cells, 2).size(), 19u);
    EXPECT_THAT(Names(middle.GetNeighbours(cells, 0)), ElementsAre("[2, 2]"));
    EXPECT_THAT(middle.GetNeighbours(cells, -1), IsEmpty());

    EXPECT_EQ(grid.GetByOffset(0, 0)->GetDistance(grid.GetByOffset(1, 1)), 2);
    // Four rows bring two columns along, and the other two columns take two more steps: 4 + 2 = 6.
    EXPECT_EQ(grid.GetByOffset(0, 0)->GetDistance(grid.GetByOffset(4, 4)), 6);
    EXPECT_EQ(middle.GetDistance(nullptr), 0);
    EXPECT_EQ(middle.GetByOffset(cells, glm::ivec3(-2, 0, 0)), grid.GetByOffset(0, 2));
    EXPECT_EQ(middle.GetByOffset(cells, glm::ivec3(3, 0, 0)), nullptr);
    for (Cell* cell : cells)
        EXPECT_EQ(middle.GetByOffset(cells, cell->GetOffset(middle)), cell);
    EXPECT_EQ(grid.GetByOffset(0, 0)->GetHashCode(), 31487);
    EXPECT_EQ(grid.GetByOffset(1, 2)->GetHashCode(), 31526);
}

TEST(Grid, AllSearchesFindTheCheapestWay)
{
    Engine::RandomSource random(11);
    DijkstraPathfinding dijkstra;
    AStarPathfinding aStar;
    BreadthFirstSearch breadthFirst;
    GreedyBestFirstSearch greedy;
    CellPaths paths;
    for (int round = 0; round < 20; round++)
    {
        const HeadlessCellGrid grid(9, 7);
        const CellList& cells = grid.Cells();
        for (Cell* cell : cells)
        {
            cell->IsTaken = random.Range(0, 10) < 3;
            cell->MovementCost = random.Range(1, 4);
        }
        Cell& origin = *cells[random.Range(0, cells.Count())];
        // Has to come before GraphOf, which leaves out taken cells: the origin would have no node
        // to start from.
        origin.IsTaken = false;
        const CellGraph graph = GraphOf(cells);
        dijkstra.FindAllPaths(graph, origin, paths);

        // A cell costs what the cheapest of its neighbours costs, and itself.
        for (Cell* cell : cells)
        {
            int cheapest = cell == &origin ? 0 : std::numeric_limits<int>::max();
            // The cell itself is skipped because GetNeighbours returns it. As costs are at least
            // 1, cells cut off from the origin cannot vouch for one another: each would need a
            // cheaper neighbour without end. Taken and cut-off cells keep the maximum, which
            // stands for unreachable.
            if (!cell->IsTaken && cell != &origin)
                for (const Cell* neighbour : cell->GetNeighbours(cells))
                    if (neighbour != cell && paths.Contains(*neighbour))
                        cheapest = std::min(cheapest, paths.Cost(*neighbour) + cell->MovementCost);
            ASSERT_EQ(paths.Contains(*cell), cheapest != std::numeric_limits<int>::max()) << round;
            if (!paths.Contains(*cell))
            {
                EXPECT_THAT(paths.To(*cell), IsEmpty());
                EXPECT_THAT(aStar.FindPath(graph, origin, *cell), IsEmpty());
                continue;
            }
            EXPECT_EQ(paths.Cost(*cell), cheapest);
            EXPECT_EQ(CostOf(paths.To(*cell)), cheapest);
            EXPECT_EQ(CostOf(aStar.FindPath(graph, origin, *cell)), cheapest);
            EXPECT_EQ(CostOf(dijkstra.FindPath(graph, origin, *cell)), cheapest);

            const CellPath shortest = breadthFirst.FindPath(graph, origin, *cell);
            // Breadth-first counts steps and not costs, so its path only has to be no longer than
            // the cheapest one. The greedy path only has to be unbroken.
            EXPECT_LE(shortest.size(), paths.To(*cell).size());
            for (const CellPath& path : {shortest, greedy.FindPath(graph, origin, *cell), paths.To(*cell)})
            {
                const Cell* last = &origin;
                // Paths run from the destination back and leave out the origin, hence the reverse
                // walk beginning there. The origin's own path is empty, so last stays the origin
                // and equals cell.
                for (auto step = path.rbegin(); step != path.rend(); last = *step++)
                    EXPECT_EQ((*step)->GetDistance(last), 1);
                EXPECT_EQ(last, cell);
            }
        }
    }
}

TEST(Grid, RedirectsWays)
{
    const HeadlessCellGrid grid(6, 2);
    const CellList& cells = grid.Cells();
    // Taking both rows of column 4 cuts column 5 off from the origin.
    grid.GetByOffset(4, 0)->IsTaken = grid.GetByOffset(4, 1)->IsTaken = true;
    CellPaths paths;
    DijkstraPathfinding().FindAllPaths(GraphOf(cells), *grid.GetByOffset(0, 0), paths);

    Cell& destination = *grid.GetByOffset(1, 0);
    // Whoever asks for [1, 0] is now led to [2, 0], by the path and at the cost of that cell: two
    // steps of 1.
    paths.Redirect(destination, *grid.GetByOffset(2, 0));
    EXPECT_THAT(Names(paths.To(destination)), ElementsAre("[2, 0]", "[1, 0]"));
    EXPECT_EQ(paths.Cost(destination), 2);
    EXPECT_EQ(paths.To(*grid.GetByOffset(3, 0)).size(), 3u); // those beyond are reached as before
    // [5, 0] lies behind the taken column and has no path, so a destination redirected to it has
    // none either.
    paths.Redirect(destination, *grid.GetByOffset(5, 0));
    EXPECT_FALSE(paths.Contains(destination));
    EXPECT_THAT(paths.To(destination), IsEmpty());
}

TEST(Grid, QueuesGiveTheSmallestFirst)
{
    ListPriorityQueue<int> list;
    HeapPriorityQueue<int> heap;
    const std::vector<int> priorities{5, 3, 8, 3, 1, 9, 3, 5};
    for (int i = 0; i < 8; i++)
    {
        list.Enqueue(i, priorities[i]);
        heap.Enqueue(i, priorities[i]);
    }
    std::vector<int> fromList;
    std::vector<int> fromHeap;
    while (list.Count() > 0)
    {
        fromList.push_back(list.Dequeue());
        // Priorities are compared here instead of items, which leaves the heap free in its order
        // among equals.
        fromHeap.push_back(priorities[heap.Dequeue()]);
    }
    EXPECT_THAT(fromList, ElementsAre(4, 1, 3, 6, 0, 7, 2, 5)); // equals in the order of their coming
    EXPECT_THAT(fromHeap, ElementsAre(1, 3, 3, 3, 5, 5, 8, 9));
}

TEST(Grid, ObstaclesCoverTheirCells)
{
    const HeadlessCellGrid grid(4, 4);
    const CellList& cells = grid.Cells();
    Cell& origin = *grid.GetByOffset(1, 1);
    Obstacle rectangle;
    rectangle.IsSizeRange = true;
    // Both corners belong to the range: columns 0 to 1 and rows 0 to 1 from the origin make four
    // cells.
    rectangle.Size = {{0, 0}, {1, 1}};
    EXPECT_EQ(rectangle.CellSize(), 3);
    EXPECT_THAT(Names(rectangle.GetOccupiedCells(cells, origin)), ElementsAre("[1, 2]", "[2, 2]", "[1, 1]", "[2, 1]"));

    Obstacle listed;
    // From [1, 1] the first lands on [2, 1], the second on column 4 of a grid that ends at 3, and
    // is dropped. CellSize still counts it: the origin and two listed cells make 3.
    listed.ConcreteOcupiedCoordinates = {{1, 0, 0}, {3, 0, 0}};
    EXPECT_EQ(listed.CellSize(), 3);
    EXPECT_THAT(Names(listed.GetOccupiedCells(cells, origin)), ElementsAre("[1, 1]", "[2, 1]"));
}

}
