/*
 * Tests the tutorial overlay without the rest of the game, over a single target of 200 by 100. The
 * tests move or reshape the target, let frames pass and compare the rectangles that the overlay
 * covers, all measured in the overlay's own space. Others tap its middle and watch the tasks that
 * wait for a tap.
 */
#include <gmock/gmock.h>

#include "Engine/Content/Content.h"
#include "Engine/UI/Image.h"
#include "Game/Tutorials/Overlay/TutorialOverlay.h"
#include "Tests/Driver/Driver.h"

namespace Vardun
{
namespace
{

using Orlamet::FocusRect;

/// The overlay alone, over one picture.
class TutorialOverlayTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Overlay = Game.Show("Tutorials/Overlay").GetBelow<TutorialOverlay>();
        Target = &Engine::MakeObject("Target", Overlay->Owner().Parent()).Add<Engine::UIPlace>();
        Target->Owner().Add<Engine::Image>();
        Target->Resize({200.0f, 100.0f});
        Overlay->Default();
    }
    FocusRect Covered(const std::string& path) const
    {
        return TutorialHelper::TargetRect(Overlay->Owner().GetPlace(), *Game.Find(path).Get<Engine::UIPlace>());
    }
    static bool Holds(const FocusRect& outer, const FocusRect& inner)
    {
        // On each axis the centres may differ by half of the spare size: an inner width of 6 in an
        // outer one of 10 may be off by 2. An inner rectangle that is larger gives a negative
        // limit and fails.
        return glm::all(glm::lessThanEqual(glm::abs(outer.Centre - inner.Centre), 0.5f * (outer.Size - inner.Size)));
    }

    Driver Game;
    TutorialOverlay* Overlay = nullptr;
    Engine::UIPlace* Target = nullptr;
};

TEST_F(TutorialOverlayTest, TheWindowCoversItsTargetHoweverThatIsHung)
{
    Target->SetPivot({0.0f, 1.0f});
    Target->SetLocalPosition({100.0f, 50.0f, 0.0f});
    Target->SetLocalScale({-2.0f, 1.0f, 1.0f});
    Overlay->SetTarget(*Target);
    // The pivot is the upper left corner, at 100 and 50. Scaled by -2, the width of 200 runs left
    // from 100 to -300, so the centre is -100 and the width 400. The height runs from 50 down to
    // -50.
    EXPECT_EQ(Overlay->TargetRect(), (FocusRect{{-100.0f, 0.0f}, {400.0f, 100.0f}}));
    Overlay->SetTarget(*Target, glm::vec3(1.5f));
    // The scale that is passed in takes the place of the target's own: 200 times 1.5 is 300, and
    // the -2 no longer counts.
    EXPECT_EQ(Overlay->TargetRect().Size, glm::vec2(300.0f, 150.0f));

    Overlay->SetupMasking({{Target->Owner().Get<Engine::Image>()}});
    Game.Step();
    EXPECT_EQ(Covered("maskTarget"), Covered("Target"));
    EXPECT_FALSE(Game.Has("ImageMask"));
    Overlay->Default();
    Game.Step();
    EXPECT_TRUE(Game.Has("ImageMask") && !Game.Has("maskTarget") && !Game.Has("TutorialOverlay/Frame"));
}

TEST_F(TutorialOverlayTest, HandAndHintFollowTheTargetAndStayOnTheScreenAndOffTheWindow)
{
    Engine::SceneObject& bar = Engine::MakeObject("Bar", Overlay->Owner().Parent());
    bar.Add<Engine::UIPlace>().Resize({1920.0f, 124.0f});
    Overlay->KeepAbove(&bar.Add<NavigationPanel>());
    // What the bar leaves free: 1080 less 124 is 956, and the centre moves up by half of the bar,
    // 62.
    const FocusRect room{{0.0f, 62.0f}, {1920.0f, 956.0f}};
    const FocusRect screen{.Size = {1920.0f, 1080.0f}};
    for (const bool isSpoken : {false, true})
    {
        Overlay->Default();
        Overlay->SetTarget(*Target);
        Overlay->WithClickGuide().WithFollowing().Show();
        isSpoken ? void(Overlay->WithHint().WithAvatar(Avatar::Queen)) : Overlay->WithHint().Show();
        for (const float x : {-850.0f, 0.0f, 850.0f})
            for (const float y : {-480.0f, -200.0f, 0.0f, 300.0f, 480.0f})
            {
                SCOPED_TRACE(testing::Message() << x << ", " << y << (isSpoken ? ", spoken" : ""));
                Target->SetLocalPosition({x, y, 0.0f});
                Game.Step();
                const FocusRect hint = Covered(isSpoken ? "TutorialOverlay/Speakers" : "TutorialOverlay/Hint");
                EXPECT_TRUE(Holds(Covered("ClickAbleArea"), Covered("Target")));
                EXPECT_TRUE(Holds(Covered("Target"), Covered("Hand")));
                EXPECT_TRUE(Holds(screen, {Covered("Hand/Picture").Centre}) && Holds(room, hint));
                EXPECT_FALSE(hint.Overlaps(Covered("ClickAbleArea")));
            }
    }
}

TEST_F(TutorialOverlayTest, ATapOnTheWindowOfTheStepBeforeIsOutside)
{
    Overlay->SetTarget(*Target);
    Overlay->Default();
    // Both waits begin with no window set. The first one stays open after the tap in the middle
    // and ends only once the target is set again, so it goes by the window at the time of the tap.
    const Engine::Task<> inside = Overlay->WaitForTargetClick();
    const Engine::Task<bool> anywhere = Overlay->WaitForAnyClick();
    Game.Pass(0.5);
    Game.Tap("TutorialOverlay"); // its middle
    EXPECT_TRUE(anywhere.IsDone());
    EXPECT_FALSE(inside.IsDone());

    Overlay->SetTarget(*Target);
    Game.Tap("TutorialOverlay");
    EXPECT_TRUE(inside.IsDone());
}

TEST_F(TutorialOverlayTest, ATextStaysUntilItCanBeReadHoweverFastThePlayerTaps)
{
    const auto secondsOf = [this](const std::string& text) {
        Overlay->Default();
        Overlay->WithHint().WithAvatar(Avatar::Queen).WithText(text);
        const Engine::Task<bool> reading = Overlay->WaitForAnyClick();
        Game.Step();
        EXPECT_FALSE(Game.Has("Speakers/Queen/Panel/Hint")) << "Tap to continue";
        int frames = 1;
        // A tap and a step are counted as three frames, so the time is measured in steps of 0.05
        // seconds, well within the tolerance of 0.2.
        for (; !reading.IsDone(); frames += 3)
        {
            Game.Tap("TutorialOverlay");
            Game.Step();
        }
        return static_cast<float>(frames) / 60.0f;
    };
    EXPECT_NEAR(secondsOf("Let us look."), 0.8f, 0.2f);
    EXPECT_NEAR(secondsOf("Our <b>caravan</b>, on the road in the west. We must take it back."), 2.1f, 0.2f);
}

}
}
