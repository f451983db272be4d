/*
 * Builds grids of squares and hexagons with each generator and compares every pair of cells in
 * them. The middles of touching cells lie 1 apart in all shapes here, so plain geometry can judge
 * both GetDistance and GetNeighbours. At the end the prefabs are swapped, and a wrong kind of cell
 * must give an empty grid and an error.
 */
#include <gtest/gtest.h>

#include <glm/geometric.hpp>

#include "Engine/Types/Describe.h"
#include "Game/Battle/Grid/CellList.h"
#include "Game/Battle/Grid/GroundGridGenerators.h"
#include "Game/Battle/Grid/SceneCell.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{

class TestFlagstone final : public Square
{
public:
    glm::vec2 GetCellDimensions() const override { return glm::vec2(1.0f); }
    BOOST_DESCRIBE_CLASS(TestFlagstone, (Square), (), (), ())
};

/// The middles of neighbours lie 1 apart.
class TestComb final : public SceneCell
{
public:
    // A regular hexagon of height 1 is 2 / sqrt(3) wide, about 1.1547.
    glm::vec2 GetCellDimensions() const override { return {1.1547f, 1.0f}; }
    BOOST_DESCRIBE_CLASS(TestComb, (SceneCell), (), (), ())
};

}

ENGINE_TYPE(Vardun::TestFlagstone);
ENGINE_TYPE(Vardun::TestComb);

using namespace Engine;
using namespace Vardun;

TEST(GridGenerators, CellsThatTouchAreNeighboursInEveryShape)
{
    Driver game;
    SceneCell& comb = MakeObject("Comb").Add<TestComb>();
    auto& squares = MakeObject("Squares").Add<RectangularSquareGridGenerator>();
    squares.SquarePrefab = &MakeObject("Flagstone").Add<TestFlagstone>();
    squares.Width = 4;
    squares.Height = 3;
    auto& even = MakeObject("Even").Add<EquilateralHexGridGenerator>();
    auto& odd = MakeObject("Odd").Add<EquilateralHexGridGenerator>();
    auto& hexagon = MakeObject("Hexagon").Add<HexagonalHexGridGenerator>();
    auto& triangle = MakeObject("Triangle").Add<TriangularHexGridGenerator>();
    even.HexagonPrefab = odd.HexagonPrefab = hexagon.HexagonPrefab = triangle.HexagonPrefab = &comb;
    even.Side_a = triangle.Side = 4;
    even.Side_b = odd.Side_a = odd.Side_b = hexagon.Radius = 3;

    // The counts follow from the sizes: 4 x 3 is 12, 3 x 3 is 9, radius 3 gives 1 + 6 + 12 = 19,
    // and side 4 gives 1 + 2 + 3 + 4 = 10.
    const std::pair<ICellGridGenerator*, int> shapes[] = {
        {&squares, 12}, {&even, 12}, {&odd, 9}, {&hexagon, 19}, {&triangle, 10}};
    for (const auto& [generator, count] : shapes)
    {
        SCOPED_TRACE(generator->Owner().Name);
        const CellList cells(generator->GenerateGrid());
        EXPECT_EQ(cells.Count(), count);
        for (const Cell* from : cells)
            for (const Cell* to : cells)
            {
                // The tolerance takes up rounding; squares that meet only at a corner are about
                // 1.41 apart and don't touch.
                const bool touch = std::abs(glm::distance(from->Position(), to->Position()) - 1.0f) < 0.01f;
                EXPECT_EQ(from->GetDistance(to) == 1, touch) << from->ToString() << to->ToString();
                // Counting finds a neighbour listed twice as well as one left out, and a cell is
                // not its own neighbour.
                EXPECT_EQ(from != to && std::ranges::count(from->GetNeighbours(cells), to) == 1, touch);
            }
    }
    EXPECT_EQ(game.Errors(), 0);

    triangle.HexagonPrefab = squares.SquarePrefab;
    squares.SquarePrefab = &comb;
    EXPECT_TRUE(triangle.GenerateGrid().empty() && squares.GenerateGrid().empty());
    EXPECT_EQ(game.Errors(), 2);
}
