#pragma once

#include "Game/Tutorials/Map/FirstMap.h"
#include "Tests/Game/Map/AdventureTest.h"
#include "Tests/Game/NewPlayer.h"
#include "Tests/Game/Players/Hands.h"
#include "Tests/Game/Tutorials/Pupil.h"

namespace Vardun
{

/// A brand-new player on the real maps. He does what tutorials show him; where they leave him alone he goes where the
/// test sends him, lets his army fight by itself and takes what he is given.
class NewcomerTest : public AdventureTest
{
protected:
    void SetUp() override
    {
        Engine::Random::Shared() = Engine::RandomSource(18);
        StartAsNewPlayer(Game);
        Player.Meanwhile = [this] { SeeToPopups(); };
    }

    template <class TScreen>
    static bool IsOnTop()
    {
        return dynamic_cast<TScreen*>(Screens().GetTopOnStack()) && !Engine::InputBlock::IsOn();
    }
    /// At most one tap, on what is on top and waits for it.
    void SeeToPopups();
    /// Until nothing has been asked of him for a second, on this screen.
    template <class TScreen = MapScreen>
    void Settle()
    {
        int calm = 0;
        Player.FollowUntil(
            "all should be calm",
            [&] {
                calm = IsOnTop<TScreen>() && !Player.Overlay() ? calm + 1 : 0;
                return calm > 60;
            },
            600);
    }
    /// Taps a place of the map; a tutorial may take over on the way.
    void HeadFor(const glm::vec2& place);
    /// Until the object is used up, and all that follows has been seen. Whoever is beaten tries again.
    void Conquer(int id);
    /// From the first battle to the end of the introduction.
    void RepairTheCastle();

    Pupil Player{Game};

private:
    Hands m_Hands{Game};
    bool m_WasBeaten = false; // in his last battle
};

}
