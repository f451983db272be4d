#include <gmock/gmock.h>

#include "Tests/Game/Players/ReferencePlayer.h"

using namespace Vardun;

TEST(ReferencePlayerTest, PlaysHisFirstDaysWithoutAnError)
{
    Driver game;
    ReferencePlayer player(game, 1);
    player.PlayFirstSitting();
    EXPECT_LT(player.Story().FirstBattle, 2.0);
    EXPECT_LT(player.Story().PortalReached, 45.0);
    for (int day = 1; day <= 3; day++)
    {
        player.PlayDay();
        EXPECT_GT(player.Diary()[day].ArmyPower, player.Diary()[day - 1].ArmyPower);
    }
    EXPECT_GE(player.Diary().back().Arena, 2);
    EXPECT_EQ(game.Errors(), 0);
}
