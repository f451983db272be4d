/*
 * Checks how VardunCardsUnitGenerator places armies and obstacles on a 9 by 5 grid and how it
 * reuses units from battle to battle. Kind serves as the unit template and Army as the player's
 * setup; the fixture wraps armies in a BattleContext, the generator spawns from that context, and
 * the tests read the outcome from the returned units and from Cell::IsTaken. The grid outlives the
 * contexts built on it, so a test that runs several battles has to call FreeCells before the next
 * one. Random placement is tried over many seeds.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/Grid/CellGrid.h"
#include "Game/Battle/Grid/ObstaclesSetup.h"
#include "Game/Battle/Setup/PlayerRanges.h"
#include "Game/Battle/Units/Attacks/BasicAttack.h"
#include "Game/Battle/Units/Defenses/BasicDefense.h"
#include "Game/Battle/Units/IUnit.h"
#include "Game/Battle/Units/Movement/BasicMovement.h"
#include "Game/Battle/Units/VardunCardsUnitGenerator.h"
#include "Game/Cards/Units/UnitTemplate.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace Vardun
{

namespace
{

struct Kind : UnitTemplate
{
    // Position defaults to -1, which is what Any and Large carry, and GetUnitPosition hands that
    // value on for stacks without a place of their own.
    explicit Kind(int size = 1, int position = -1) : Size(size), Position(position)
    {
        // Static, so that all Kinds point at the same three objects and the pointers stay valid
        // however short a Kind lives.
        static const BasicAttack attack;
        static const BasicDefense defense;
        static const BasicMovement movement;
        Attack = &attack;
        Defense = &defense;
        Movement = &movement;
        Stats.Health = 10.0f;
    }
    int UnitSize() const override { return Size; }

    int Size;
    int Position; // in its army
};

struct Army : IPlayerSetup
{
    // Builds a separate stack of 7 from every pointer, so the same Kind may be listed many times.
    Army(int playerNumber, std::vector<const Kind*> kinds)
    {
        PlayerNumber = playerNumber;
        MaxArmySize = 5;
        for (const Kind* kind : kinds)
            Stacks.push_back(std::make_shared<UnitStack>(*kind, 7));
    }

    // Throws, so that a generator which asks for the player fails the test instead of working with
    // a made-up one.
    IVardunPlayer& Player() const override { throw std::logic_error("Nobody plays here"); }
    std::vector<std::shared_ptr<IUnitStack>> GetArmy() const override { return Stacks; }
    int GetUnitPosition(const IUnitTemplate& unitTemplate) const override
    {
        // The reference cast throws std::bad_cast for any other template, so armies here must be
        // made of Kinds.
        return dynamic_cast<const Kind&>(unitTemplate).Position;
    }

    std::vector<std::shared_ptr<IUnitStack>> Stacks;
};

/// Two columns for each side of a field of 9 x 5.
class GeneratorTest : public testing::Test
{
protected:
    // Both corners count: columns 0 to 1 by rows 0 to 4 make ten cells for player 0, and columns 7
    // to 8 make ten for player 1.
    GeneratorTest() { Ranges.Ranges = {{0, {{0, 0}, {1, 4}}}, {1, {{7, 0}, {8, 4}}}}; }

    std::unique_ptr<BattleContext> Context(std::vector<std::shared_ptr<IPlayerSetup>> armies, int seed = 1)
    {
        // Works on the fixture's Grid itself, so marks left on its cells by one context are still
        // there for the next.
        return std::make_unique<BattleContext>(CombatSetup{.PlayersSetup = std::move(armies), .Seed = seed}, Grid);
    }
    /// The cells on which anybody stands; nobody shares one.
    static void ExpectOwnCells(const std::vector<IUnit*>& units)
    {
        std::set<const Cell*> taken;
        for (const IUnit* unit : units)
            for (const Cell* cell : unit->OccupiedCells())
            {
                // A fatal assertion returns from this helper alone; the calling test goes on.
                ASSERT_TRUE(cell);
                EXPECT_TRUE(cell->IsTaken);
                EXPECT_TRUE(taken.insert(cell).second) << cell->ToString();
            }
    }
    void FreeCells()
    {
        for (Cell* cell : Grid.Cells())
            cell->IsTaken = false;
    }
    int TakenCells() const { return static_cast<int>(std::ranges::count_if(Grid.Cells(), &Cell::IsTaken)); }

    HeadlessCellGrid Grid{9, 5};
    PlayerRanges Ranges;
    UnitGeneratorSettings Formations;
    Kind Any;
    Kind Large{2};
};

}

TEST_F(GeneratorTest, FullArmiesNeverShareACell)
{
    VardunCardsUnitGenerator generator({.PlayerRanges = &Ranges});
    for (int seed = 0; seed < 50; seed++)
    {
        FreeCells();
        // Two large and four small stacks need 2 * 2 + 4 = 8 of their ten cells, the enemy's seven
        // need 7, so all 13 fit although both armies exceed their MaxArmySize of 5. A large one
        // lies along a row, so the small ones have to leave two whole rows free.
        const auto own = std::make_shared<Army>(0, std::vector<const Kind*>{&Large, &Any, &Any, &Any, &Any, &Large});
        const auto enemy =
            std::make_shared<Army>(1, std::vector<const Kind*>{&Any, &Any, &Any, &Any, &Any, &Any, &Any});
        const auto context = Context({own, enemy}, seed);
        const std::vector<IUnit*> units = generator.SpawnPlayerUnits(*context);
        EXPECT_EQ(units.size(), 13u);
        // Ids start from 1 again in every battle, though the generator is kept for all fifty
        // seeds.
        EXPECT_EQ(units.front()->InstanceUniqueId(), 1);
        ExpectOwnCells(units);
    }
}

TEST_F(GeneratorTest, StacksStandInTheRowsOfTheirPlace)
{
    const Kind first(1, 0), second(1, 1), third(1, 2), fourth(1, 3), last(1, 4);
    VardunCardsUnitGenerator generator({.PlayerRanges = &Ranges});
    // Listed out of order, yet the units must come back sorted by position: rows[0] gathers the
    // rows of first, rows[4] those of last.
    const auto army = std::make_shared<Army>(0, std::vector<const Kind*>{&last, &third, &first, &fourth, &second});
    // This sixth stack has a count of 0 and must give no unit, hence the 5 expected below.
    army->Stacks.push_back(std::make_shared<UnitStack>(Any, 0)); // nobody left
    std::vector<std::set<int>> rows(5);
    for (int seed = 0; seed < 50; seed++)
    {
        FreeCells();
        const auto context = Context({army}, seed);
        const std::vector<IUnit*> units = generator.SpawnPlayerUnits(*context);
        ASSERT_EQ(units.size(), 5u);
        for (std::size_t i = 0; i < 5; i++)
            rows[i].insert(units[i]->FrontCell()->OffsetCoord().y);
    }
    // The middle three keep to rows 1, 2 and 3, while the first also turns up in row 1 and the
    // last in row 3. Each listed row has to occur at least once, so a draw that never varies fails
    // too.
    EXPECT_THAT(rows,
                ElementsAre(ElementsAre(0, 1), ElementsAre(1), ElementsAre(2), ElementsAre(3), ElementsAre(3, 4)));
}

TEST_F(GeneratorTest, FormationsAreFixedButGiveWay)
{
    // For an army of three, the ones at indices 0, 2 and 4 mark the rows to fill: the first stack
    // goes to row 0, the second to row 2.
    Formations.UnitPositionSettings = {{3, {1, 0, 1, 0, 1}}};
    VardunCardsUnitGenerator generator({.PlayerRanges = &Ranges, .UnitGenerationSettings = &Formations});
    const auto army = std::make_shared<Army>(0, std::vector<const Kind*>{&Any, &Large, &Any});
    // Blocks both cells of row 4, so the third stack has to give up its place in the formation and
    // stand in another row.
    Grid.GetByOffset(0, 4)->IsTaken = Grid.GetByOffset(1, 4)->IsTaken = true;
    const auto context = Context({army});
    const std::vector<IUnit*> units = generator.SpawnPlayerUnits(*context);
    ASSERT_EQ(units.size(), 3u);
    EXPECT_EQ(units[0]->FrontCell(), Grid.GetByOffset(0, 0));
    EXPECT_THAT(units[1]->OccupiedCells(), ElementsAre(Grid.GetByOffset(1, 2), Grid.GetByOffset(0, 2)));
    EXPECT_EQ(units[1]->Orientation(), UnitOrientation::Left);
    EXPECT_NE(units[2]->FrontCell()->OffsetCoord().y, 4);
    ExpectOwnCells(units);
}

TEST_F(GeneratorTest, WhoFindsNoRoomStaysAway)
{
    VardunCardsUnitGenerator generator({.PlayerRanges = &Ranges});
    // Twelve stacks for ten cells: the two left over must be dropped without stopping the rest.
    const auto army = std::make_shared<Army>(0, std::vector<const Kind*>(12, &Any));
    const auto context = Context({army});
    const std::vector<IUnit*> units = generator.SpawnPlayerUnits(*context);
    EXPECT_EQ(units.size(), 10u);
    ExpectOwnCells(units);

    // The next column takes those who are called later, while it can.
    EXPECT_EQ(generator.GetPlayerSpawnCells(*context, 0).size(), 5u);
    const auto called = std::make_shared<UnitStack>(Any, 1);
    EXPECT_EQ(generator.SpawnUnit(*context, 0, called, *Grid.GetByOffset(0, 0)), nullptr);
    // Columns 0 and 1 are full, so the five cells on offer are those of column 2. Once they are
    // filled as well, no further column opens.
    for (int row = 0; row < 5; row++)
        EXPECT_TRUE(generator.SpawnUnit(*context, 0, called, *Grid.GetByOffset(2, row)));
    EXPECT_THAT(generator.GetPlayerSpawnCells(*context, 0), IsEmpty());
    // The cell is occupied and also lies outside player 1's columns 7 and 8.
    EXPECT_EQ(generator.SpawnUnit(*context, 1, std::make_shared<UnitStack>(Large, 1), *Grid.GetByOffset(0, 0)),
              nullptr);
}

TEST_F(GeneratorTest, LossesStayOnlyWhereTheyShould)
{
    VardunCardsUnitGenerator generator({.PlayerRanges = &Ranges});
    const auto own = std::make_shared<Army>(0, std::vector<const Kind*>{&Any});
    const auto enemy = std::make_shared<Army>(1, std::vector<const Kind*>{&Any});
    own->PersistLoses = true;
    const auto context = Context({own, enemy});
    // Writes through the unit's stack: with PersistLoses the army's own count follows from 7 to 1,
    // without it the army keeps its 7.
    for (IUnit* unit : generator.SpawnPlayerUnits(*context))
        unit->Stack().Count = 1;
    EXPECT_EQ(own->Stacks[0]->Count, 1);
    EXPECT_EQ(enemy->Stacks[0]->Count, 7);
}

TEST_F(GeneratorTest, UnitsServeInTheNextBattle)
{
    VardunCardsUnitGenerator generator({.PlayerRanges = &Ranges});
    const auto army = std::make_shared<Army>(0, std::vector<const Kind*>{&Any, &Any});
    // Three battles of two units leave two entries here if the generator hands out the same
    // objects again.
    std::set<IUnit*> seen;
    for (int battle = 0; battle < 3; battle++)
    {
        FreeCells();
        const auto context = Context({army});
        const std::vector<IUnit*> units = generator.SpawnPlayerUnits(*context);
        for (IUnit* unit : units)
        {
            seen.insert(unit);
            unit->Initialize(*context); // refuses one that still belongs to another battle
        }
        generator.DestroyUnit(*units[0]); // died; the other one was left behind
    }
    EXPECT_EQ(seen.size(), 2u);
}

TEST_F(GeneratorTest, ObstaclesKeepToTheirNumber)
{
    VardunCardsUnitGenerator generator({.PlayerRanges = &Ranges});
    Obstacle rock;
    rock.GenerationRange = {{3, 0}, {5, 4}};
    // Copied after the range is set, so wall and nowhere start from rock's 3 by 5 cells and then
    // change one thing each.
    Obstacle wall = rock;
    wall.ConcreteOcupiedCoordinates = {{1, 0, 0}, {2, 0, 0}};
    Obstacle nowhere = rock;
    nowhere.GenerationRange = {{20, 20}, {21, 21}};
    struct
    {
        std::vector<ObstacleWithGraphic> Obstacles;
        int Number;
        bool IsUnique;
        // With -1 the exact number is left to chance: forty rocks cannot fit into 15 cells, so
        // just that upper bound is checked.
        int Taken;
    } const cases[] = {
        {{{false, &rock}}, 4, false, 4},    {{{false, &rock}}, 4, true, 1},
        {{{false, &wall}}, 2, false, 0},   // too large
        {{{true, &rock}}, 4, false, 0},    // only drawn
        {{{false, &rock}}, 40, false, -1}, // gives up in time
        {{{false, &nowhere}}, 4, false, 0}, {{}, 4, false, 0},
    };
    for (const auto& [obstacles, number, isUnique, taken] : cases)
    {
        FreeCells();
        ObstaclesSetup setup;
        setup.NumberOfObstacles = number;
        setup.UniqueObstacles = isUnique;
        setup.Obstacles = obstacles;
        const auto context = Context({});
        generator.SpawnObstacles(*context, setup);
        if (taken >= 0)
            EXPECT_EQ(TakenCells(), taken) << number;
        else
            EXPECT_LE(TakenCells(), 15);
    }
}

}
