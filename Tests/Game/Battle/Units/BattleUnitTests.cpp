/*
 * Follows a single unit through its public calls: losses and wounds, death, raising, turns, a
 * second battle and the cells it can reach. Each test puts units on a Battlefield, whose Add hands
 * them over initialised and with their turn begun, then calls them as a battle would and reads
 * their state. Tasks are dropped with Forget and their effects read on the next line, which works
 * because that field skips waits.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Game/Battle/Units/Buffs/StatBuffs.h"
#include "Game/Battle/Units/IUnitStack.h"
#include "Game/Battle/Units/Movement/IUnitMovement.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

using namespace Vardun;
using testing::ElementsAre;

namespace
{

AttackResult Blow(float damage, int dead)
{
    AttackResult result;
    result.Damage = damage;
    result.StackDead = dead;
    return result;
}

}

TEST(BattleUnitTest, TakesLossesAndWounds)
{
    // The one in front has 3 of 10 health. Without losses the damage comes off those 3 but stops
    // at 1, even for 50. With losses the next one in front starts from 10, so 4 damage leaves 6.
    // Fractions do not wound: 7.9 leaves 3. More dead than the stack holds empties it to 0.
    const struct
    {
        float Damage;
        int Dead;
        int Count;
        int Health;
    } cases[] = {{2.0f, 0, 5, 1}, {50.0f, 0, 5, 1}, {4.0f, 2, 3, 6}, {7.9f, 1, 4, 3}, {3.0f, 9, 0, 7}};
    for (const auto& [damage, dead, count, health] : cases)
    {
        Battlefield field;
        IUnit& unit = field.Add(0, {1, 1}, {.Count = 5});
        unit.SetHealth(3);
        unit.Hit(nullptr, Blow(damage, dead));
        EXPECT_EQ(unit.Stack().Count, count);
        EXPECT_EQ(unit.CurrentHealth(), health);
    }
}

TEST(BattleUnitTest, DiesOnceAndLeavesItsCells)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {2, 1}, {.Size = 2});
    int deaths = 0;
    unit.UnitDestroyed.Add([&](IUnit&, const UnitDiedEventArgs&) { deaths++; });
    EXPECT_TRUE(field.At(1, 1).IsTaken);

    // Defend writes TargetKilled into the result it is given, so the hits are kept to be read
    // later. 4 and 6 use up the 10 health; the third blow meets a dead unit and must not claim the
    // kill.
    AttackResult hits[] = {Blow(4.0f, 0), Blow(6.0f, 1), Blow(6.0f, 1)};
    for (AttackResult& hit : hits)
        unit.Defend(nullptr, hit, {}).Forget();
    EXPECT_FALSE(unit.Alive());
    unit.Die(hits[0]).Forget(); // as a hit does that was still on its way
    EXPECT_EQ(deaths, 1);
    EXPECT_FALSE(field.At(1, 1).IsTaken || field.At(2, 1).IsTaken);
    EXPECT_TRUE(hits[1].TargetKilled);
    EXPECT_FALSE(hits[2].TargetKilled);
}

TEST(BattleUnitTest, IsRaisedAndHealed)
{
    Battlefield field;
    IUnit& unit = field.Add(1, {1, 1}, {.Count = 5});
    unit.GetCasualties()->Count = 3;
    unit.Resurrect(2);
    unit.Heal(4);
    EXPECT_EQ(unit.Stack().Count, 7);
    EXPECT_EQ(unit.GetCasualties()->Count, 1);
    EXPECT_EQ(unit.CurrentHealth(), 4);
    unit.Heal(-5);
    EXPECT_EQ(unit.CurrentHealth(), 4);
    // Health set directly is kept between 1 and the maximum, so this call alone can neither kill
    // nor overfill.
    unit.SetHealth(99);
    EXPECT_EQ(unit.CurrentHealth(), 10);
    unit.SetHealth(-1);
    EXPECT_EQ(unit.CurrentHealth(), 1);
}

TEST(BattleUnitTest, KeepsItsTurn)
{
    Battlefield field;
    IUnit& unit = field.Add(0, {1, 1});
    const auto buff = std::make_shared<AttackBuff>(5, 1);
    unit.AddBuff(buff, true);
    EXPECT_TRUE(unit.CanPass());
    unit.OnUnitPassed();
    EXPECT_FALSE(unit.CanPass());
    unit.OnUnitFinishedPlay(false, {}).Forget();
    EXPECT_EQ(unit.MovementPoints, 0);
    EXPECT_FALSE(unit.Passed());

    // Marks do not hide that it has played.
    unit.TargetUnit({});
    EXPECT_TRUE(unit.PlayedThisTurn());

    // Good morale: another play comes before the first is quite over. Buffs count both as one turn.
    unit.OnTurnStart(true);
    EXPECT_FALSE(unit.PlayedThisTurn());
    // This ending belongs to the first play and comes after the second has begun, so Duration
    // stays 5. Of the two endings below just one counts, which gives 4.
    unit.OnUnitFinishAfter();
    EXPECT_EQ(buff->Duration, 5);
    unit.OnUnitFinishedPlay(false, {}).Forget();
    unit.OnUnitFinishAfter();
    unit.OnUnitFinishAfter();
    EXPECT_EQ(buff->Duration, 4);
}

TEST(BattleUnitTest, FightsAgainForAnotherStack)
{
    Battlefield field;
    VardunUnitBase& unit = field.Add(0, {1, 1});
    unit.AddBuff(std::make_shared<AttackBuff>(-1, 5), true);
    EXPECT_THROW(unit.Initialize(field.Context), std::logic_error);
    unit.BattleFinished(field.Context);
    EXPECT_EQ(unit.UnitStats().Attack, 0.0f);
    EXPECT_FALSE(unit.CanMove());
    unit.Initialize(field.Context);
    EXPECT_TRUE(unit.BuffsCollection().IsEmpty());
    // Initialize hands out no points; they come with OnTurnStart, which is not called here.
    EXPECT_EQ(unit.DefensePoints + unit.ActionPoints + unit.MovementPoints, 0);
    EXPECT_THROW(VardunUnitBase().Initialize(field.Context), std::logic_error);
}

TEST(BattleUnitTest, OffersWhereItCanGo)
{
    Battlefield field(5, 3);
    VardunUnitBase& unit = field.Add(0, {0, 1}, {.Movement = 2});
    field.Add(1, {1, 1});
    // Dearer than the 2 steps the unit has. As (1, 1) is taken too, the way to column 2 leads
    // through (1, 2).
    field.At(1, 0).MovementCost = 3;
    const auto names = [](const CellSet& cells) {
        std::vector<std::string> names;
        for (const Cell* cell : cells)
            names.push_back(cell->ToString());
        std::ranges::sort(names);
        return names;
    };
    EXPECT_THAT(names(unit.GetAvailableDestinations(field.Context)),
                ElementsAre("[0, 0]", "[0, 2]", "[1, 2]", "[2, 2]"));
    EXPECT_EQ(unit.FindPath(field.At(2, 2)).size(), 2u);
    unit.Movement().SetEnabled(false);
    EXPECT_TRUE(unit.GetAvailableDestinations(field.Context).IsEmpty());
}
