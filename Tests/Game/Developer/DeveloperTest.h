/*
 * Starts a full game for each test and feeds it console commands; the console window is looked up
 * anew at each call, so it must be there before Run is used.
 */
#pragma once

#include <gmock/gmock.h>

#include "Engine/Objects/Scenes.h"
#include "Game/Developer/Console/ConsoleWindow.h"
#include "Game/Developer/DeveloperTools.h"
#include "Tests/Game/Playing.h"

namespace Vardun
{

/// The real game, as the developer's program starts it.
class DeveloperTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Game.Start();
        Game.ArriveHome();
    }

    static Console& Commands() { return Engine::Scenes::First<ConsoleWindow>()->Commands(); }

    void Run(const std::string& line)
    {
        // A refused command is reported with its text, and the test goes on.
        EXPECT_TRUE(Commands().Execute(line)) << line;
        Game.Step();
    }

    DeveloperTools Tools;
    Driver Game;
};

}
