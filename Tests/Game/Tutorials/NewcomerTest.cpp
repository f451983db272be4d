/*
 * Plays the new player's part wherever no tutorial leads him. SeeToPopups answers fights, results
 * and chests while the pupil waits, and tells Conquer through m_WasBeaten that a battle was lost.
 * HeadFor moves the camera before it taps, and RepairTheCastle strings these together in the order
 * of the introduction.
 */
#include "Tests/Game/Tutorials/NewcomerTest.h"

#include "Engine/UI/Canvas.h"
#include "Game/Battle/Screens/Road/CombatFinishedPopup.h"
#include "Game/Battle/Screens/Road/PreFightPopup.h"
#include "Game/Economy/Rewards/Screens/ChestRewardPopup.h"
#include "Game/Tutorials/Overlay/TutorialOverlay.h"

namespace Vardun
{

void NewcomerTest::SeeToPopups()
{
    // A point near the corner belongs to the overlay only while that covers the screen; then the
    // tutorial decides what is tapped.
    const Engine::Graphic* hit = Engine::Canvas::HitAt({10.0f, 10.0f});
    const bool isCovered = hit && hit->Owner().GetAbove<TutorialOverlay>();
    if (isCovered)
        return;
    if (IsOnTop<PreFightPopup>())
    {
        if (Game.Has("Choices/Heal"))
            Game.Tap("Choices/Heal");
        Attack();
    }
    else if (IsOnTop<CombatFinishedPopup>())
        m_WasBeaten = !CloseResult();
    else if (IsOnTop<ChestRewardPopup>())
    {
        Game.Pass(0.5);
        if (Game.Has("ChestRewardPopup/Next"))
            Game.Tap("ChestRewardPopup/Next");
    }
    else if (IsOnTop<CombatScreen>() && IsFighting())
        m_Hands.SitThroughBattle();
}

void NewcomerTest::HeadFor(const glm::vec2& place)
{
    ArriveOnMap();
    auto& camera = *World().Player().Topmost().GetBelow<CameraControl>();
    ASSERT_TRUE(camera.DragEnabled);
    camera.SetState(CameraState::FreeLook);
    camera.SetCameraPosition(place);
    Game.Step(2);
    TapAt(place);
}

void NewcomerTest::RepairTheCastle()
{
    HeadFor({35.5f, 18.5f}); // over the bridge
    Player.Learn("MapIntroRampart3");
    Conquer(FirstMap::Caravan);
    Settle();
    HeadFor({25.5f, 20.5f});
    Player.Learn("MapIntroRampart5");
    Conquer(FirstMap::Ore);
    Settle();
    Conquer(FirstMap::Wood);
    Player.FollowUntil("the castle should be repaired", [] { return !State().IsActive(FirstMap::Castle); });
    Game.Pass(1.5);
    EXPECT_TRUE(IsOnTop<MapScreen>()) << "he should have time to see it";
    Player.Learn("MapIntroRampart6");
}

void NewcomerTest::Conquer(int id)
{
    // A defeat ends the wait as well, and the loop then sends him back. The flag is cleared before
    // each try, or an old defeat would end the new wait at once.
    while (State().IsActive(id))
    {
        HeadFor(Object(id).WorldPosition());
        m_WasBeaten = false;
        Player.FollowUntil(
            Engine::Format("object {0} should be used up", id), [&] { return m_WasBeaten || !State().IsActive(id); },
            600);
        if (m_WasBeaten)
            Settle();
    }
}

}
