#include <gtest/gtest.h>

#include "Game/Battle/BattleContext.h"
#include "Game/Battle/ICombatController.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Driver/Driver.h"

using namespace Engine;
using namespace Vardun;

namespace
{

class ArenaTest : public testing::Test
{
protected:
    ArenaTest()
    {
        Game.Start();
        Game.WaitFor("BattleScreen");
        Game.WaitUntilGone("LoadingScreen");
    }

    static BattleContext& Battle()
    {
        return *VardunGameContext::Instance()->ServiceLocator().Get<ICombatController>()->Context();
    }

    Driver Game;
};

}

TEST_F(ArenaTest, Pictures)
{
    Game.Save("/tmp/shots/home.png");
    Game.Tap("HomeArena/Fight");
    Game.WaitFor("CombatScreen");
    Game.Pass(0.5);
    Game.Save("/tmp/shots/start.png");
    Game.Pass(1.5);
    Game.Save("/tmp/shots/turn.png");
    Game.Tap("Rail/Auto");
    for (int i = 0; i < 40; i++)
    {
        Game.Pass(0.35);
        Game.Save("/tmp/shots/play" + std::to_string(i) + ".png");
    }
    EXPECT_EQ(Game.Errors(), 0);
}
