/*
 * Moves units across a small battlefield and checks where they report arriving, which cells they
 * hold and what the move costs. Follow turns UnitMoved events into readable strings. Moves without
 * SlowView finish inside the Move call, which is why results are read right after Forget().
 * SlowView spends a frame on a step, so one test can look at a unit midway and cancel its move.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Objects/Frames.h"
#include "Game/Battle/Units/Movement/BasicMovement.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using namespace Vardun;
using testing::ElementsAre;

namespace
{

/// Says where a unit arrives: "[1, 1]" for good, "[1, 1]…" on its way.
std::vector<std::string>& Follow(IUnit& unit, std::vector<std::string>& arrivals)
{
    // The handler keeps a reference to arrivals and is not removed, so the vector must still exist
    // whenever the unit moves again.
    unit.UnitMoved.Add([&arrivals](IUnit&, const MovementEventArgs& move) {
        arrivals.push_back(move.DestinationCell->ToString() + (move.StillMoving ? "…" : ""));
    });
    return arrivals;
}

/// Takes a frame for each step.
struct SlowView : IUnitView
{
    Engine::Task<> TravelTo(const Cell& cell, float, Engine::Ease) override
    {
        // The given time and ease are ignored; the wait is one frame, whatever the speed of the
        // movement.
        co_await Engine::NextFrame();
        PlaceOn(cell);
    }
};

}

TEST(MovementTest, EachKindArrivesInItsWay)
{
    BasicMovement jumping, walking;
    walking.MovementSpeed = 0.2f;
    FlyingMovement flying;
    flying.MovementSpeed = 0.2f;
    RangedMovement ranged;
    const struct
    {
        const UnitMovementType& Movement;
        int Row;
        std::vector<std::string> Arrivals;
        // What is left after the move: the ranged kind ends with 0, the others keep 1.
        int ActionPoints;
    } cases[] = {{jumping, 4, {"[1, 4]"}, 1},
                 {ranged, 4, {"[1, 4]"}, 0},
                 {walking, 4, {"[1, 3]…", "[1, 4]…", "[1, 4]"}, 1},
                 {flying, 4, {"[1, 4]…", "[1, 4]"}, 1},
                 {flying, 0, {"[1, 0]"}, 1}};
    for (const auto& [movement, row, expected, actionPoints] : cases)
    {
        Battlefield field;
        IUnit& unit = field.Add(0, {1, 2}, {.MovementType = &movement});
        std::vector<std::string> arrivals;
        Follow(unit, arrivals);
        Cell& destination = field.At(1, row);
        unit.GetAvailableDestinations(field.Context);
        unit.Move(destination, unit.FindPath(destination), {}).Forget();
        EXPECT_EQ(arrivals, expected);
        EXPECT_EQ(unit.FrontCell(), &destination);
        EXPECT_TRUE(destination.IsTaken);
        EXPECT_FALSE(field.At(1, 2).IsTaken);
        EXPECT_FALSE(unit.IsMoving);
        // Rows 0 and 4 both lie two cells from row 2, so all cases have spent the same.
        EXPECT_EQ(unit.MovementPoints, 1);
        EXPECT_EQ(unit.ActionPoints, actionPoints);
    }
}

TEST(MovementTest, StaysWhenItCannotGo)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1}, {.Movement = 2});
    std::vector<std::string> arrivals;
    Follow(unit, arrivals);
    unit.Move(field.At(5, 1), unit.FindPath(field.At(5, 1)), {}).Forget(); // too far
    EXPECT_TRUE(arrivals.empty());
    EXPECT_EQ(unit.MovementPoints, 2);
    // Moving to its own cell counts as an arrival for good but costs no points.
    unit.Move(*unit.FrontCell(), {}, {}).Forget();
    EXPECT_THAT(arrivals, ElementsAre("[1, 1]"));
    EXPECT_EQ(unit.MovementPoints, 2);

    // With every neighbour taken there is no way out; the move then ends as a failed task and the
    // unit keeps its cell.
    for (Cell* cell : field.At(1, 1).GetNeighbours(field.Grid.Cells()))
        cell->IsTaken = true;
    EXPECT_TRUE(unit.Move(field.At(5, 1), {}, {}).HasFailed());
    EXPECT_EQ(unit.FrontCell(), &field.At(1, 1));
}

TEST(MovementTest, OwnsItsDestinationWhateverHappensOnTheWay)
{
    BasicMovement walking;
    walking.MovementSpeed = 0.2f;
    Battlefield field;
    SlowView view;
    VardunUnitBase& unit = field.Add(0, {1, 1}, {.MovementType = &walking});
    field.Add(1, {9, 7});
    unit.SetView(&view);
    Engine::CancelSource source;
    const Engine::Task<> move = unit.Move(field.At(4, 1), unit.FindPath(field.At(4, 1)), source.Token());
    // Claimed before the first frame has passed, while the unit is still walking.
    EXPECT_TRUE(field.At(4, 1).IsTaken);
    unit.Move(field.At(1, 3), {}, {}).Forget(); // one way at a time
    Engine::Frames::Step(0.1);
    source.Cancel();
    // Two frames for a way of three cells: after the cancel the rest is not walked step by step,
    // yet unit and view both end at the destination.
    Engine::Frames::Step(0.1);
    EXPECT_TRUE(move.IsDone());
    EXPECT_FALSE(unit.IsMoving);
    EXPECT_EQ(unit.FrontCell(), &field.At(4, 1));
    EXPECT_EQ(view.Position(), field.At(4, 1).Position());
    // One cell for the walker and one for the foe; a start cell or a step left marked would raise
    // the count.
    const auto taken = std::ranges::count_if(field.Grid.Cells(), &Cell::IsTaken);
    EXPECT_EQ(taken, 2);
}

TEST(MovementTest, LargeOnesNeedRoomForTheirRear)
{
    // Of both sides, the second one mirrored: a foe stands where the rear would come to stand.
    for (const int side : {0, 1})
    {
        Battlefield field(11, 5);
        // Mirrors the columns for side 1, so column 2 becomes 10 - 2 = 8 and the same expectations
        // serve both directions.
        const auto at = [&](int column, int row) -> Cell& { return field.At(side == 0 ? column : 10 - column, row); };
        VardunUnitBase& unit = field.Add(side, at(2, 2).OffsetCoord(), {.Size = 2, .Movement = 6});
        EXPECT_TRUE(at(1, 2).IsTaken);
        field.Add(1 - side, at(5, 2).OffsetCoord());
        const CellSet& reachable = unit.GetAvailableDestinations(field.Context);
        EXPECT_FALSE(reachable.Contains(&at(5, 2)));
        EXPECT_FALSE(reachable.Contains(&at(0, 2))); // its rear would leave the grid
        EXPECT_TRUE(reachable.Contains(&at(3, 2)));

        // Next to the foe only the rear fits, so the unit goes one on.
        ASSERT_TRUE(reachable.Contains(&at(6, 2)));
        const CellPath path = unit.FindPath(at(6, 2));
        // The path lists its end first. A front at column 6 would put the rear on the foe at 5, so
        // the front goes to 7 and the rear to 6.
        EXPECT_EQ(path.front(), &at(7, 2));
        for (const Cell* step : path)
            EXPECT_FALSE(step->IsTaken) << step->ToString();
        unit.Move(at(6, 2), path, {}).Forget();
        EXPECT_THAT(unit.OccupiedCells(), ElementsAre(&at(7, 2), &at(6, 2)));
        EXPECT_FALSE(at(1, 2).IsTaken || at(2, 2).IsTaken);
        EXPECT_TRUE(at(6, 2).IsTaken && at(7, 2).IsTaken);
    }
}
