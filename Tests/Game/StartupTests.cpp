/*
 * Starts the game once, follows it until the loading screen has given way to the home, and saves a
 * picture of each of the two on the way.
 */
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Scenes.h"
#include "Game/Startup/VardunGameContext.h"
#include "Tests/Driver/Driver.h"

using namespace Engine;
using namespace Vardun;

TEST(StartupTest, PlaysAsAPlayerWould)
{
    Driver game;
    game.Start();
    game.WaitFor("LoadingScreen");
    game.Step(2);
    game.Save("Build/Loading.png");
    game.WaitFor("BattleScreen");
    game.WaitUntilGone("LoadingScreen");
    game.Save("Build/Home.png");
    EXPECT_TRUE(VardunGameContext::Instance()->GameState().GameRunning());
    EXPECT_EQ(game.Errors(), 0);
}
