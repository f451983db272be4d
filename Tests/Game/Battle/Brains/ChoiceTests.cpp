/*
 * Tests how a computer player picks cells and targets, and how its strategies turn these choices
 * into actions. A footman waits on a small battlefield, and each test adds the enemies that make a
 * choice interesting. Selectors and conditions are asked directly, while a strategy first fills a
 * plan that the test then plays out. The last test lets a whole brain take its turn.
 */
#include <gmock/gmock.h>

#include "Game/Battle/Brains/NonAttackingAiBrain.h"
#include "Game/Battle/Brains/Strategies/Strategies.h"
#include "Game/Battle/Heroes/BattleHero.h"
#include "Game/Battle/VardunPlayer.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using namespace Vardun;
using testing::ElementsAre;

namespace
{

/// A footman of side 0 is to play.
class ChoiceTest : public testing::Test
{
protected:
    ChoiceTest()
    {
        Archers.Ranged = true;
        Context.CurrentPlayingPlayer = &Player;
        Context.CurrentPlayingUnit = &Unit;
    }
    // For selectors that find something: the result is dereferenced, so the empty case further
    // down calls SelectTarget itself.
    glm::ivec2 Choose(const ICellSelector& selector, const std::vector<Cell*>& cells)
    {
        return selector.SelectTarget(cells, Context)->OffsetCoord();
    }
    const std::vector<Cell*>& Reachable() { return Unit.GetAvailableDestinations(Context).All(); }

    UnitType Archers;
    // The order of these members matters: Context and Unit refer into Field, which must be made
    // before them.
    Battlefield Field{14, 8};
    BattleContext& Context = Field.Context;
    IUnit& Unit = Field.Add(0, {1, 3});
    VardunPlayer Player{0, "", std::make_shared<BattleHero>(), std::make_shared<NonAttackingAiBrain>()};
};

}

TEST_F(ChoiceTest, CellsAreChosenAsTheirSelectorsSay)
{
    Field.Add(1, {4, 1}, {.Type = &Archers});
    Field.Add(1, {12, 3});
    // The cells (2, 3) and (0, 3) both lie one step from the unit at (1, 3), and the later one in
    // the list is expected.
    EXPECT_EQ(Choose(ClosestCellSelector(), {&Field.At(3, 3), &Field.At(2, 3), &Field.At(0, 3)}), glm::ivec2(0, 3));
    EXPECT_EQ(Choose(FurthersDistanceRandomSelector(), Reachable()), glm::ivec2(4, 3));
    // Both (3, 1) and (5, 1) lie beside the archer at (4, 1); the one nearer to the footman is
    // expected.
    EXPECT_EQ(Choose(*MoveToTargetInRange::CarefulPositions(), {&Field.At(2, 3), &Field.At(3, 1), &Field.At(5, 1)}),
              glm::ivec2(3, 1));
    // The archer is closer but is left out by this target selector, so the unit heads for the
    // footman in column 12.
    EXPECT_EQ(
        Choose(ClosestToTargetCellSelector(std::make_shared<MostDamagedPowerNonRangedTargetSelector>()), Reachable()).x,
        4);
    EXPECT_EQ(ClosestCellSelector().SelectTarget({}, Context), nullptr);
}

TEST_F(ChoiceTest, AUnitApproachesATargetThatIsWalledIn)
{
    const IUnit& target = Field.Add(1, {12, 3});
    // With all the cells around it taken, the target cannot be reached. The unit must come closer
    // all the same: from column 1 to column 4, which leaves 12 - 4 = 8 steps.
    for (Cell* cell : target.FrontCell()->GetNeighbours(Field.Grid.Cells()))
        cell->IsTaken = true;
    for (int i = 0; i < 5; i++)
        EXPECT_EQ(ClosestToTargetCellSelector().SelectTarget(Reachable(), Context)->GetDistance(target.FrontCell()), 8);
}

TEST_F(ChoiceTest, ArchersAreFreedAndMayBeIgnored)
{
    Field.Add(0, {3, 5}, {.Type = &Archers});
    IUnit& archer = Field.Add(1, {3, 2}, {.Type = &Archers});
    // The archer is the only enemy so far, and it does not count for this condition. The blocker
    // added below does.
    EXPECT_FALSE(WillMovePutMeInRangeCondition().Evaluate(Context));
    EXPECT_TRUE(UnitHaveRangedTargetInRange().Evaluate(Context));
    EXPECT_FALSE(UnitHaveNearbyTargets().Evaluate(Context));

    IUnit& blocker = Field.Add(1, {4, 5});
    EXPECT_TRUE(WillMovePutMeInRangeCondition().Evaluate(Context));
    // The blocker stands at (4, 5), right beside the footman's own archer at (3, 5).
    EXPECT_THAT(BlockingMyRangedUnitSelector().GetTargets(Context), ElementsAre(&blocker));
    EXPECT_THAT(RandomRangedEnemyTargetSelector().GetTargets(Context), ElementsAre(&archer));
}

TEST_F(ChoiceTest, AStrategyPlansWithoutActingAndItsPlanCanBePlayed)
{
    const IUnit& footman = Field.Add(1, {2, 3});
    const IUnit& archer = Field.Add(1, {4, 2}, {.Type = &Archers});
    Strategy::BattleTreeContext plan(Context);
    const CompositeStrategy strategy(std::make_shared<RangedFirstAttackStrategy>(),
                                     std::make_shared<AttackCastingStrategy>(),
                                     std::make_shared<ClosestEnemyMovementStrategy>());
    // Evaluating the tree only collects actions in the plan; the unit must still stand on its
    // first cell afterwards.
    EXPECT_EQ(strategy.BuildTree()->Evaluate(plan), Strategy::NodeState::Success);
    ASSERT_EQ(plan.Actions().size(), 2u) << "no spell; a move and a blow";
    EXPECT_EQ(Unit.FrontCell(), &Field.At(1, 3));

    // Played in the order of the plan, as the blow is struck from the cell the move leads to. The
    // archer is hurt and not the footman next to the unit, since ranged targets come first.
    for (const auto& action : plan.Actions())
        EXPECT_TRUE(action->Action(Context, {}).IsDone());
    EXPECT_LT(archer.CurrentHealth(), archer.MaxHealth());
    EXPECT_EQ(footman.CurrentHealth(), footman.MaxHealth());
}

TEST_F(ChoiceTest, TheFirstOpponentComesCloseAndNeverStrikes)
{
    IUnit& enemy = Field.Add(1, {4, 3});
    Context.CurrentPlayingUnit = &enemy;
    NonAttackingAiBrain brain;
    EXPECT_TRUE(brain.PlayAsync(Context, {}).IsDone());
    // The enemy starts three steps away and ends beside the unit, where it could strike but does
    // not.
    EXPECT_EQ(enemy.FrontCell()->GetDistance(Unit.FrontCell()), 1);
    EXPECT_EQ(Unit.CurrentHealth(), Unit.MaxHealth());
}
