#pragma once

#include "Engine/Objects/Frames.h"
#include "Tests/Game/Map/AdventureTest.h"

namespace Vardun
{

/// The real game with a strong army, in which the maps 1 and 2 and the first dungeon are all the scene "Range".
class RangeTest : public AdventureTest
{
protected:
    void SetUp() override
    {
        Restart();
        Game.ArriveHome();
        Playing::ReachArena(1);
        Playing::GiveUnits(Halberdiers, 90);
    }

    /// Leaves it to the test what comes first.
    void Restart()
    {
        Engine::Content::AddFolder(Engine::ContentFolder().Root() + "/../Tests/Content");
        Game.Start();
        Game.WaitFor("BattleScreen");
        for (const int id : {1, 2, 101})
            Replace(id, "Range");
    }
    /// The frame before has reached the disk, and nothing more does.
    void KillAndRestart()
    {
        Game.Kill();
        Restart();
        Game.WaitUntilGone("LoadingScreen");
    }
    void PauseAndResume()
    {
        Engine::Frames::Pause(true);
        Engine::Frames::Pause(false);
        Game.Step(2);
    }

    static constexpr int Halberdiers = 1;
    static constexpr int Archers = 2;
};

}
