/*
 * Lets the simple computer player take single turns on a small battlefield and looks at where the
 * unit ends up and who was hurt. Each turn is played to its end within one call, as no frames run
 * here.
 */
#include "Engine/Debug/Logger.h"
#include "Game/Battle/Brains/VardunSimpleAiPlayerBrain.h"
#include "Game/Battle/IVardunPlayer.h"
#include "Tests/Game/Battle/Units/Battlefield.h"

#include <gtest/gtest.h>

using namespace Vardun;

namespace
{

// The side is that of the brain and need not be the unit's own; the last test makes use of the
// difference.
void Play(Battlefield& field, IUnit& unit, int side = 1)
{
    VardunSimpleAiPlayerBrain brain(nullptr, side);
    field.Context.CurrentPlayingUnit = &unit;
    const Engine::Task<> play = brain.PlayAsync(field.Context, {});
    EXPECT_TRUE(play.IsDone());
    EXPECT_TRUE(brain.CanBeStopped());
}

}

TEST(SimpleBrainTest, AttacksFromWhereItCanOrGoesWhereItCould)
{
    const struct
    {
        glm::ivec2 From;
        int Movement;
        glm::ivec2 To;
        // Tells whether the enemy at (3, 3) is hurt, that is, has less than its full 10 health.
        bool Hits;
    } cases[] = {
        {{4, 3}, 3, {4, 3}, true},  // next to the enemy: it stays
        {{6, 3}, 3, {4, 3}, true},  // the nearest of the cells beside the enemy
        {{9, 3}, 2, {7, 3}, false}, // as near as it gets
        {{9, 3}, 0, {9, 3}, false},
    };
    for (const auto& [from, movement, to, hits] : cases)
    {
        Battlefield field;
        IUnit& enemy = field.Add(0, {3, 3}, {.Count = 5});
        IUnit& unit = field.Add(1, from, {.Movement = movement});
        Play(field, unit);
        EXPECT_EQ(unit.FrontCell()->OffsetCoord(), to);
        EXPECT_EQ(enemy.CurrentHealth() < 10, hits);
    }
}

TEST(SimpleBrainTest, LeavesTheDeadWhereTheyFell)
{
    Battlefield field;
    field.Add(0, {3, 3}, {.Count = 5});
    IUnit& unit = field.Add(1, {6, 3}, {.Movement = 3});
    // The unit could reach the enemy with its three steps, so only its empty stack keeps it where
    // it is.
    unit.Stack().Count = 0;
    Play(field, unit);
    EXPECT_EQ(unit.FrontCell()->OffsetCoord(), glm::ivec2(6, 3));
}

TEST(SimpleBrainTest, LeavesTheOtherSidesUnitsAlone)
{
    Battlefield field;
    IUnit& enemy = field.Add(0, {3, 3}, {.Count = 5});
    field.Add(1, {4, 3});
    const int errors = Engine::Logger::Errors();
    // The brain plays side 1 but is given a unit of side 0. It must log one error and leave the
    // neighbouring unit of its own side unhurt.
    Play(field, enemy);
    EXPECT_EQ(Engine::Logger::Errors(), errors + 1);
    EXPECT_EQ(field.Context.Units[1]->CurrentHealth(), 10);
}
