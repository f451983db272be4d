/*
 * Shows copies of interface templates on a test canvas, changes their values and checks labels,
 * anchors and colours as frames go by. Show remembers the latest copy, and the helpers that read a
 * piece or its text look inside that one, so it has to come first. Much of the checking concerns
 * overlaps: a new value, a hidden object or a stop arriving while an animation still runs. The
 * countdown works with a clock of its own, moved by hand.
 */
#include "Engine/Content/Content.h"
#include "Engine/Time/DateTime.h"
#include "Engine/UI/Label.h"
#include "Packages/Components/CountdownTimerScript.h"
#include "Packages/Components/CountingTextAnimation.h"
#include "Packages/Components/FillBar.h"
#include "Packages/Components/ProgressBar.h"
#include "Packages/Components/SwipeDetector.h"
#include "Packages/Components/TextAditionAnimationScript.h"
#include "Packages/Components/TweenExtensions.h"
#include "Tests/Engine/CanvasTest.h"
#include "Tests/Engine/Fields.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

class BarTest : public CanvasTest
{
protected:
    template <class T>
    T& Show(const std::string& path)
    {
        Shown = &MakeCopy(*Content::Template(path), Root.Get());
        Frame();
        return *Shown->Get<T>();
    }

    SceneObject& Piece(const std::string& path) const { return *Shown->Child(path); }
    /// Where a piece of a bar ends; 0 when it is not shown.
    float EndOf(const std::string& path) const
    {
        const SceneObject& piece = Piece(path);
        // AnchorHigh is a share of the parent's width, so a fill of 2 out of 10 ends at 0.2.
        return piece.IsActive() ? static_cast<const UIPlace&>(piece.GetPlace()).AnchorHigh().x : 0.0f;
    }
    std::string Text(const std::string& path = "Text") const { return Piece(path).Get<Label>()->Text(); }
    // Rounding keeps a product that falls just below a whole number from losing a frame.
    static void Pass(float seconds) { Frame(static_cast<int>(std::round(seconds * 60.0f))); }

    Ref<SceneObject> Shown;
};

}

TEST_F(BarTest, AFillBarShowsAGainFirstAndThenFillsIt)
{
    auto& bar = Show<FillBar>("UI/FillBar");
    bar.SetFill(2, 10);
    EXPECT_EQ(Text(), "2/10");
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 0.2f);
    bar.SetFill(7, 10, true, 5);
    Pass(0.2f);
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 0.2f);
    EXPECT_FLOAT_EQ(EndOf("Track/Gain"), 0.7f);
    EXPECT_EQ(Text("Addition"), "+ 5");
    Pass(0.5f);
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 0.7f);
    EXPECT_FLOAT_EQ(EndOf("Track/Gain"), 0.0f);
    EXPECT_EQ(Text(), "7/10");

    // The second call comes while the first still animates. It has to win at once, and the two
    // seconds afterwards would reveal the older one writing its 9.
    bar.SetFill(9, 10, true, 2);
    bar.SetFill(15, 10);
    EXPECT_EQ(Text(), "10/10");
    EXPECT_EQ(bar.Value(), 10);
    Pass(2.0f);
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 1.0f) << "what was under way has ended";
    EXPECT_EQ(Text(), "10/10");
    // A share of 0.001 is drawn as 0.05, while a plain 0 stays empty and a maximum of 0 counts as
    // empty too.
    bar.SetFill(1, 1000);
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 0.05f) << "enough to be seen";
    bar.SetFill(0, 10);
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 0.0f);
    bar.SetFill(0, 0);
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 0.0f);
    // Without the clamp the label tells the real 15, but the fill still stops at the end of the
    // track.
    SetField(bar, "m_ClampValueToMax", false);
    bar.SetFill(15, 10);
    EXPECT_EQ(Text(), "15/10");
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 1.0f);
    bar.SetFill(9, 10, true);
    bar.OwerideLabel("Full");
    Pass(2.0f);
    EXPECT_EQ(Text(), "Full");
}

TEST_F(BarTest, AProgressBarRisesSmoothlyAndFallsAtOnce)
{
    auto& bar = Show<Orlamet::ProgressBar>("UI/PercentBar");
    EXPECT_EQ(Text(), "0%");
    // Halves go to the even number: 12.5 becomes 12 and 37.5 becomes 38.
    bar.SetProgress(0.125f, false);
    EXPECT_EQ(Text(), "12%");
    bar.SetProgress(0.375f, false);
    EXPECT_EQ(Text(), "38%");

    // The given second is the time for a rise from 0. From 0.375 to 0.75 half of the way is left,
    // so it takes half a second, and after 0.25 the value has risen by 0.1875.
    bar.SetProgress(0.75f, true, 1.0f);
    Pass(0.25f);
    EXPECT_NEAR(bar.Value(), 0.375f + 0.25f * 0.75f, 0.02f);
    EXPECT_FLOAT_EQ(EndOf("Track/Head"), bar.Value());
    EXPECT_NE(Text(), "38%");
    Pass(0.3f);
    EXPECT_FLOAT_EQ(bar.Value(), 0.75f) << "half of the way, half of the time";
    EXPECT_TRUE(Piece("Track/Head").IsActive());
    // The target is cut to 1, and the missing quarter of the way takes 0.5 of the 2 seconds, so at
    // 0.45 the rise is still going on.
    bar.SetProgress(1.4f, true, 2.0f);
    Pass(0.45f);
    EXPECT_TRUE(Piece("Track/Head").IsActive()) << "the end of the last rise does not take this one's head";
    bar.SetProgress(0.5f, true, 1.0f);
    EXPECT_FLOAT_EQ(bar.Value(), 0.5f);
    Pass(0.5f);
    EXPECT_FALSE(Piece("Track/Head").IsActive());
    EXPECT_FALSE(Piece("FinishedMark").IsActive());

    bar.SetProgress(1.0f, true, 1.0f);
    Pass(0.1f);
    Shown->SetActive(false);
    Shown->SetActive(true);
    EXPECT_EQ(Text(), "100%") << "one that is hidden meanwhile is at its end";
    EXPECT_FLOAT_EQ(EndOf("Track/Fill"), 1.0f);
    EXPECT_TRUE(Piece("FinishedMark").IsActive());
    bar.SetProgress(-0.2f, false);
    EXPECT_EQ(Text(), "0%");
    Shown->SetActive(false);
    bar.SetProgress(0.5f, true, 0.1f);
    Pass(0.2f);
    Shown->SetActive(true);
    Pass(1.0f);
    EXPECT_FALSE(Piece("Track/Head").IsActive()) << "it had its rise before anybody could see it";
    bar.SetProgress(0.0f, false);

    bool isOver = false;
    // The coroutine gets its references as parameters, which are kept in its frame; captures would
    // stay in the lambda object and be lost with it.
    const auto play = [](Orlamet::ProgressBar& bar, bool& isOver) -> Task<> {
        co_await bar.AnimateProgress(1.0f, 0.5f);
        isOver = bar.Value() == 1.0f;
    };
    play(bar, isOver).Forget();
    Pass(0.4f);
    EXPECT_FALSE(isOver);
    Pass(0.2f);
    EXPECT_TRUE(isOver);
}

TEST_F(BarTest, ACounterFloatsItsAdditionAndCountsUp)
{
    auto& counter = Show<TextAditionAnimationScript>("UI/Counter");
    counter.SetCount(100);
    const UIPlace& addition = static_cast<const UIPlace&>(Piece("Addition").GetPlace());
    const float rest = addition.AnchoredPosition().y;
    counter.AnimateAddCount(100, 50);
    EXPECT_EQ(Text(), "100");
    Pass(0.15f);
    EXPECT_GT(std::stoi(Text()), 100);
    EXPECT_LT(std::stoi(Text()), 150);
    EXPECT_GT(addition.AnchoredPosition().y, rest);
    EXPECT_GT(Piece("Addition").Get<Label>()->Tint().G, Piece("Addition").Get<Label>()->Tint().R);
    // This loss starts while the gain is still floating. The label must return to the place it had
    // before both, not to where the second call found it.
    counter.AnimateAddCount(150, -20);
    EXPECT_GT(Piece("Addition").Get<Label>()->Tint().R, Piece("Addition").Get<Label>()->Tint().G) << "a loss is red";
    EXPECT_EQ(Text("Addition"), "-20");
    Pass(0.35f);
    EXPECT_EQ(Text(), "130");
    EXPECT_LT(addition.AnchoredPosition().y, rest);
    Pass(1.0f);
    EXPECT_FLOAT_EQ(addition.AnchoredPosition().y, rest) << "however many overlap";
    EXPECT_FLOAT_EQ(Piece("Addition").Get<Label>()->Tint().A, 0.0f);

    counter.AnimateAddCount(130, 5);
    // Set in the middle of a run, Overriden keeps the count from writing its result, which would
    // be 135.
    counter.Overriden = true;
    Pass(1.5f);
    EXPECT_EQ(Text(), "130");
    counter.AnimateAddCount("many", 0);
    EXPECT_EQ(Text("Addition"), "0");
    Shown->SetActive(false);
    EXPECT_EQ(Text(), "many");
    counter.AnimateAddCount(1, 2);
    EXPECT_EQ(Text(), "3") << "nobody sees it count";
}

TEST_F(BarTest, ANumberCountsOneByOneInItsTime)
{
    auto& number = Show<CountingTextAnimation>("UI/CountingNumber");
    Label& label = *Shown->Get<Label>();
    std::string heard;
    number.WithAnimationTime(1.5f).AddChangeCallback(
        [&](int left) { heard += label.Text() + ":" + std::to_string(left) + " "; });
    // An unanimated change is not reported to the callback. The three steps of the next call share
    // 1.5 seconds: the first comes at once, the others 0.5 apart.
    number.SetNewCount(5, false);
    number.AddCount(3, true);
    Frame();
    EXPECT_EQ(heard, "6:2 ");
    Pass(0.45f);
    EXPECT_EQ(heard, "6:2 ");
    Pass(0.1f);
    EXPECT_EQ(heard, "6:2 7:1 ");
    Pass(0.5f);
    EXPECT_EQ(heard, "6:2 7:1 8:0 ");

    // After the delay of 0.25, the 4008 steps have 30 frames, so a frame has to take well over a
    // hundred of them.
    number.WithAnimationTime(0.5f).WithDealay(0.25f).SetNewCount(-4000, true);
    Pass(0.2f);
    EXPECT_EQ(number.Count(), 8);
    Pass(0.3f);
    EXPECT_LT(number.Count(), -1000);
    Pass(0.3f);
    EXPECT_EQ(number.Count(), -4000) << "large numbers take no longer";

    number.WithSign = true;
    SetField(number, "m_Lerp", true);
    number.SetNewCount(7, false);
    EXPECT_EQ(label.Text(), "+7");
    number.AddCount(-7, true);
    Pass(5.0f);
    EXPECT_EQ(label.Text(), "0");
    number.AddCount(100, true);
    Pass(0.4f);
    number.Stop();
    const std::string stopped = label.Text();
    Pass(1.0f);
    EXPECT_EQ(label.Text(), stopped);
    // The count is read from the label, so with a text that is no number it is 0 and changes are
    // ignored.
    label.SetText("none");
    number.AddCount(1, false);
    number.SetNewCount(1, true);
    Frame();
    EXPECT_EQ(label.Text(), "none");
    EXPECT_EQ(number.Count(), 0);
}

TEST_F(BarTest, ACountdownPausesAndEnds)
{
    DateTime now(2026, 1, 1);
    // The clock refers to the local now, which is why the test takes it out again at its end.
    DateTime::SetClock([&] { return now; });
    auto& timer = Show<CountdownTimerScript>("UI/Countdown");
    int ended = 0;
    const auto pass = [&](int seconds) {
        now = now + TimeSpan::FromSeconds(seconds);
        Frame();
    };
    timer.AddMinutes(2).AddCallback([&] { ended++; }).TimerStart();
    pass(30);
    EXPECT_EQ(Text(), "1m 30s");
    timer.Pause();
    pass(1000);
    timer.Resume();
    pass(0);
    EXPECT_EQ(Text(), "1m 30s");
    pass(60);
    // Resuming a timer that runs must change nothing: 30 and 60 of the 120 seconds are used, so 30
    // are left.
    timer.Resume();
    pass(0);
    EXPECT_EQ(Text(), "30s") << "it was not paused";
    pass(31);
    pass(10);
    EXPECT_EQ(ended, 1);
    timer.TimerStop();
    // Starting again does not wind the time back; it is already used up, so the countdown ends
    // once more within a second.
    timer.TimerStart();
    pass(1);
    EXPECT_EQ(ended, 2);
    DateTime::SetClock(nullptr);
}

TEST_F(BarTest, ThingsPopInAndOut)
{
    SceneObject& box = MakePicture("Box", {}, {100.0f, 100.0f});
    const auto scale = [&] { return box.GetPlace().LocalScale().x; };
    int over = 0;
    box.GetPlace().SetLocalScale(0.0f);
    DOAnimateShow(box.GetPlace(), 0.3f, [&] { over++; });
    Pass(0.3f);
    EXPECT_NEAR(scale(), 1.1f, 0.01f);
    Pass(0.25f);
    EXPECT_FLOAT_EQ(scale(), 1.0f);
    DOAnimateHide(box.GetPlace(), 0.0f, [&] { over++; });
    Pass(0.25f);
    EXPECT_FLOAT_EQ(scale(), 0.0f);
    EXPECT_EQ(over, 2);
}

TEST_F(BarTest, OnlyClearSwipesCount)
{
    SetField(*Camera, "m_IsMain", true);
    SwipeDetector detector;
    const auto swipe = [&](const glm::vec2& from, const glm::vec2& to, const UIPlace* in = nullptr) {
        Press(from);
        // The detector is asked once after the press and once after the release; a press alone is
        // no swipe.
        EXPECT_EQ(detector.DetectSwipe(in), Swipe::NotDetected);
        Release(to);
        return detector.DetectSwipe(in);
    };
    EXPECT_EQ(swipe({0, 0}, {200, 20}), Swipe::Right);
    EXPECT_EQ(swipe({0, 0}, {-200, 20}), Swipe::Left);
    EXPECT_EQ(swipe({0, 0}, {20, 200}), Swipe::Up);
    EXPECT_EQ(swipe({0, 0}, {20, -200}), Swipe::Down);
    EXPECT_EQ(swipe({0, 0}, {200, 200}), Swipe::NotDetected);
    EXPECT_EQ(swipe({0, 0}, {0, 0}), Swipe::NotDetected);
    const auto& box = static_cast<UIPlace&>(MakePicture("Box", {}, {100.0f, 100.0f}).GetPlace());
    // The box reaches from -50 to 50, and the place of the press decides: 40 is inside, 60 is not,
    // and both strokes end outside.
    EXPECT_EQ(swipe({40, 0}, {200, 0}, &box), Swipe::Right);
    EXPECT_EQ(swipe({60, 0}, {200, 0}, &box), Swipe::NotDetected);
}
