/*
 * Drives tweens and chains by hand-sized frames and compares values with what the elapsed time
 * demands. Frames::Step moves the clock and the running tweens, so no test waits for real time.
 * The fixture offers one fresh object to move and a log in which callbacks leave their order. Most
 * checks use linear easing, which lets the expected numbers be worked out by hand.
 */
#include "Engine/Animation/Motions.h"
#include "Engine/Animation/Shake.h"
#include "Engine/Animation/TweenChain.h"
#include "Engine/Numbers/Curve.h"
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/Place.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Scenes.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Time/Time.h"
#include "Engine/UI/Canvas.h"

using namespace Engine;

namespace
{

class TweenTests : public testing::Test
{
protected:
    TweenTests() : m_Place(MakeObject("Token").GetPlace()) {}
    // Runs while m_Log still exists, as members go after this body; callbacks of unfinished tweens
    // hold a pointer to the fixture.
    ~TweenTests() override { Frames::Reset(); }

    float X() const { return m_Place.LocalPosition().x; }

    Place& m_Place;
    std::string m_Log;
};

TEST_F(TweenTests, StartsAfterItsDelayFromWhereTheValueIsThen)
{
    // After 0.75 seconds, 0.25 of the move has passed. It starts from the 2 set during the delay,
    // so x is 2 + 8 * 0.25 = 4; a start taken at creation would give 2.5.
    Tween tween = MoveLocalTo(m_Place, {10.0f, 0.0f, 0.0f}, 1.0f).SetEase(Ease::Linear).After(0.5f);
    Frames::Step(0.25);
    m_Place.SetLocalPosition({2.0f, 0.0f, 0.0f});
    Frames::Step(0.5);
    EXPECT_FLOAT_EQ(X(), 4.0f);
    EXPECT_TRUE(tween.IsPlaying());
    Frames::Step(0.75);
    EXPECT_EQ(X(), 10.0f);
    EXPECT_TRUE(tween.IsOver());
    tween.Kill(); // a handle whose tween is gone does nothing
    EXPECT_FALSE(tween.IsPlaying());
}

TEST_F(TweenTests, FollowsTheClockThatItWasGiven)
{
    // One real second now counts as two: the plain move covers 8 * 2 / 4 = 4. The one in real time
    // covers 2, and so does the one at half speed. Once resumed at full speed, that last one gains
    // 4 and reaches 6.
    Time::SetScale(2.0f);
    Place& real = MakeObject("Real").GetPlace();
    Place& slow = MakeObject("Slow").GetPlace();
    MoveLocalTo(m_Place, Axis::X, 8.0f, 4.0f).SetEase(Ease::Linear);
    MoveLocalTo(real, Axis::X, 8.0f, 4.0f).SetEase(Ease::Linear).InRealTime();
    Tween third = MoveLocalTo(slow, Axis::X, 8.0f, 4.0f).SetEase(Ease::Linear).SetSpeed(0.5f);
    Frames::Step(1.0);
    EXPECT_FLOAT_EQ(X(), 4.0f);
    EXPECT_FLOAT_EQ(real.LocalPosition().x, 2.0f);
    EXPECT_FLOAT_EQ(slow.LocalPosition().x, 2.0f);
    third.Pause();
    Frames::Step(1.0);
    EXPECT_FLOAT_EQ(slow.LocalPosition().x, 2.0f);
    third.SetSpeed(1.0f).Play();
    Frames::Step(1.0);
    EXPECT_FLOAT_EQ(slow.LocalPosition().x, 6.0f);
}

TEST_F(TweenTests, CallsBackOnceOfEachKind)
{
    const auto log = [this](const char* text) { return [this, text] { m_Log += text; }; };
    // The second OnEnd replaces the first. A tween that runs out calls OnEnd but not OnKill, and
    // the third frame finds nothing left to step.
    ScaleTo(m_Place, 2.0f, 0.2f).OnEnd(log("replaced ")).OnEnd(log("end ")).OnKill(log("kill ")).OnStep(log("step "));
    Frames::Step(0.1);
    Frames::Step(0.1);
    Frames::Step(0.1);
    EXPECT_EQ(std::exchange(m_Log, {}), "step step end ");

    FadeGroup& group = m_Place.Owner().Add<FadeGroup>();
    ScaleTo(m_Place, 1.0f, 1.0f).OnEnd(log("end ")).OnKill(log("scale "));
    FadeTo(group, 0.0f, 1.0f).OnKill(log("fade "));
    TweenValue(0, 5, 1.0f, [](int) {}).OwnedBy(group).OnKill(log("value "));
    // Takes the tweens whose target or owner is the group. The scaling belongs to the place and
    // survives until the whole object is named below.
    Tween::KillAll(group);
    EXPECT_EQ(std::exchange(m_Log, {}), "fade value ");
    Tween::KillAll(m_Place.Owner());
    Frames::Step(2.0);
    EXPECT_EQ(m_Log, "scale ");
    // Killed before its first frame, the scaling has left the value alone.
    EXPECT_EQ(m_Place.LocalScale().x, 2.0f);
}

TEST_F(TweenTests, EndsSilentlyWithItsTargetAndItsOwner)
{
    SceneObject& owner = MakeObject("Owner");
    int steps = 0;
    // Every callback that must stay silent would overwrite the count: -1 for the kill, -2 for the
    // chain. The final 2 therefore shows two ordinary steps, the second in the frame in which the
    // owner goes.
    Tween value = TweenValue(0.0f, 1.0f, 1.0f, [&](float) { steps++; }).OwnedBy(owner).OnKill([&] { steps = -1; });
    Tween move = MoveTo(m_Place, glm::vec3(1.0f), 1.0f);
    TweenChain chain;
    chain.Append(ScaleTo(m_Place, 0.0f, 0.2f)).Append(TurnTo(m_Place, 90.0f, 1.0f)).Call([&] { steps = -2; });
    TweenChain looped; // goes back to the start of what is gone
    looped.Append(ScaleTo(m_Place, 0.0f, 0.05f)).Gap(0.2f).Loop();
    Frames::Step(0.1);
    Destroy(&owner);
    Destroy(&m_Place.Owner());
    Frames::Step(0.1); // the destroyed live to the end of the frame
    Frames::Step(0.1);
    EXPECT_TRUE(value.IsOver() && move.IsOver() && chain.IsOver());
    Frames::Step(2.0);
    EXPECT_TRUE(looped.IsOver());
    EXPECT_EQ(steps, 2);
}

TEST_F(TweenTests, CanBeAwaited)
{
    // The closure must outlive its coroutines, which reach the captured pointer through it. The
    // tween is taken by value, so a temporary handle lasts as long as the wait.
    const auto wait = [this](Tween tween, const char* text) -> Task<> {
        co_await tween;
        m_Log += text;
    };
    // An empty handle counts as over, so this wait finishes at once.
    wait({}, "none ").Forget();
    Tween tween = ScaleTo(m_Place, 2.0f, 0.2f);
    wait(tween, "first ").Forget();
    wait(tween, "second ").Forget();
    Tween killed = TurnTo(m_Place, 20.0f, 5.0f);
    wait(killed, "killed ").Forget();
    EXPECT_EQ(m_Log, "none ");
    // Waiters resume inside Kill, before any further frame.
    killed.Kill();
    EXPECT_EQ(m_Log, "none killed ");
    Frames::Step(0.1);
    Frames::Step(0.1);
    EXPECT_EQ(m_Log, "none killed first second ");

    MoveTo(m_Place, glm::vec3(1.0f), 9.0f);
    wait(MoveTo(m_Place, glm::vec3(1.0f), 9.0f), "lost").Forget();
    // The loss of the target must release the waiter too, or the task would hang for good.
    Destroy(&m_Place.Owner());
    Frames::Step(0.1);
    Frames::Step(0.1);
    EXPECT_THAT(m_Log, testing::EndsWith("lost"));
}

TEST_F(TweenTests, MovesEveryKindOfValue)
{
    std::int64_t coins = 0;
    // Two to the power of 53, plus one. The end must be hit exactly, so the last value cannot have
    // passed through a double; halfway a small error is allowed.
    constexpr std::int64_t Rich = 9'007'199'254'740'993; // no double can hold it
    TweenValue<std::int64_t>(-Rich, Rich, 1.0f, [&](std::int64_t value) { coins = value; }).SetEase(Ease::Linear);
    m_Place.SetLocalTurn(170.0f);
    // Takes the short way of 20 degrees across 180, where the sign may be either, hence the
    // absolute value below.
    TurnTo(m_Place, -170.0f, 1.0f).SetEase(Ease::Linear);
    // From applies at once, even before the delay. Relative adds the 5 to that start, which makes
    // 8 after 1.5 seconds.
    MoveLocalTo(m_Place, Axis::Y, 5.0f, 1.0f).From(3.0f).Relative().After(0.5f);
    EXPECT_EQ(m_Place.LocalPosition().y, 3.0f);
    Frames::Step(0.5);
    EXPECT_NEAR(static_cast<double>(coins), 0.0, 2.0);
    EXPECT_NEAR(std::abs(m_Place.LocalTurn()), 180.0f, 0.01f);
    Frames::Step(0.5);
    EXPECT_EQ(coins, Rich);
    EXPECT_NEAR(m_Place.LocalTurn(), -170.0f, 0.01f);
    Frames::Step(0.5);
    EXPECT_EQ(m_Place.LocalPosition().y, 8.0f);
}

TEST_F(TweenTests, RepeatsAndGoesBack)
{
    std::vector<float> again, back;
    // At the seam, a loop reports the start of the next round, 0, and not the 4 it has just
    // reached. Going back and forth does show the 4, as both rounds meet there. The fifth frame
    // adds nothing to either.
    TweenValue(0.0f, 4.0f, 1.0f, [&](float value) { again.push_back(value); }).SetEase(Ease::Linear).Loop(2);
    TweenValue(0.0f, 4.0f, 1.0f, [&](float value) { back.push_back(value); }).SetEase(Ease::Linear).BackAndForth(2);
    Tween endless = TurnTo(m_Place, 90.0f, 1.0f).BackAndForth();
    for (int i = 0; i < 5; i++)
        Frames::Step(0.5);
    EXPECT_THAT(again, testing::ElementsAre(2.0f, 0.0f, 2.0f, 4.0f));
    EXPECT_THAT(back, testing::ElementsAre(2.0f, 4.0f, 2.0f, 0.0f));
    EXPECT_TRUE(endless.IsPlaying());
}

TEST_F(TweenTests, AChainPlaysItsPartsInTurn)
{
    Place& shadow = MakeObject("Shadow").GetPlace();
    TweenChain chain;
    // The timeline: the move runs from 0 to 1 and the joined scaling from 0.25 to 0.75. The gap
    // lasts until 1.5, when the call comes, and the second move ends at 2.5.
    chain.Append(MoveLocalTo(m_Place, Axis::X, 10.0f, 1.0f).SetEase(Ease::Linear))
        .Join(ScaleTo(shadow, 0.0f, 0.5f).SetEase(Ease::Linear).After(0.25f))
        .Gap(0.5f)
        .Call([this] { m_Log += "call "; })
        .Append(MoveLocalTo(m_Place, Axis::X, 10.0f, 1.0f).SetEase(Ease::Linear).Relative());
    Frames::Step(0.5);
    EXPECT_FLOAT_EQ(X(), 5.0f);
    EXPECT_FLOAT_EQ(shadow.LocalScale().x, 0.5f);
    Frames::Step(0.75);
    EXPECT_EQ(X(), 10.0f);
    EXPECT_EQ(m_Log, "");
    chain.Call([this] { m_Log += "added "; }); // while it plays
    Frames::Step(0.75);
    // The second move is half done, 10 + 5. Relative counts from where the part begins, not from
    // where x was when the chain was built.
    EXPECT_FLOAT_EQ(X(), 15.0f);
    EXPECT_EQ(m_Log, "call ");
    EXPECT_TRUE(chain.IsPlaying());
    Frames::Step(0.5);
    EXPECT_EQ(X(), 20.0f);
    EXPECT_EQ(m_Log, "call added ");
    EXPECT_TRUE(chain.IsOver());
}

TEST_F(TweenTests, AChainCanLoopNestAndBend)
{
    const auto pop = [this] {
        TweenChain chain;
        chain.Append(ScaleTo(m_Place, 3.0f, 1.0f).SetEase(Ease::Linear))
            .Append(ScaleTo(m_Place, 2.0f, 1.0f).SetEase(Ease::Linear))
            .Call([this] { m_Log += "."; });
        return chain;
    };
    TweenChain outer;
    // The easing bends the time of a whole round. After one of its two seconds, 0.5 squared gives
    // a quarter, or 0.5 seconds into the first part, so the scale has gone halfway from 1 to 3.
    Tween inner = pop().SetEase(Ease::InQuad).Loop(2);
    outer.Append(inner).Call([this] { m_Log += "!"; });
    Frames::Step(1.0); // a quarter of the way after half of the time
    EXPECT_FLOAT_EQ(m_Place.LocalScale().x, 2.0f);
    Frames::Step(1.0);
    // The second round has begun, which puts the scale back to its first value.
    EXPECT_FLOAT_EQ(m_Place.LocalScale().x, 1.0f);
    EXPECT_EQ(m_Log, ".");
    Frames::Step(1.0);
    EXPECT_FLOAT_EQ(m_Place.LocalScale().x, 2.0f);
    Frames::Step(1.0);
    EXPECT_FLOAT_EQ(m_Place.LocalScale().x, 2.0f);
    EXPECT_EQ(m_Log, "..!");

    Tween killed = pop();
    Frames::Step(0.5);
    killed.Kill();
    Frames::Step(5.0);
    // Halfway from 2 to 3 when killed; neither the second part nor the call follows.
    EXPECT_FLOAT_EQ(m_Place.LocalScale().x, 2.5f);
    EXPECT_EQ(m_Log, "..!");
}

/// What the last frame showed of a place.
struct Shown
{
    static inline Ref<Place> Of;
    static inline glm::vec3 Position, Scale;
    static inline float Turn;

    // Copies the values during the Draw stage, since additions show there but not in the place
    // once the frame is over.
    const FrameStep Look{Frames::Stage::Draw, [] {
                             if (Of)
                             {
                                 Position = Of->LocalPosition();
                                 Scale = Of->LocalScale();
                                 Turn = Of->LocalTurn();
                             }
                         }};
};
const Shown g_Shown;

TEST_F(TweenTests, AdditionsAreDrawnOnTopOfOtherMoves)
{
    Shown::Of = &m_Place;
    const Curve arc({{0.0f, 0.0f}, {0.5f, 1.0f}, {1.0f, 0.0f}});
    // The curve peaks at half time and adds the full 6 to the 2 of the plain move, so 8 is drawn.
    // It ends at 0, so nothing of it remains, while the other addition leaves its 1 in the place
    // for good.
    MoveBy(m_Place, {0.0f, 6.0f, 0.0f}, 1.0f).SetEase(arc);
    MoveBy(m_Place, {0.0f, 0.0f, 1.0f}, 1.0f);
    MoveLocalTo(m_Place, {10.0f, 4.0f, 0.0f}, 1.0f).SetEase(Ease::Linear);
    Frames::Step(0.5);
    EXPECT_FLOAT_EQ(Shown::Position.y, 8.0f);
    EXPECT_FLOAT_EQ(m_Place.LocalPosition().y, 2.0f);
    Frames::Step(0.5);
    EXPECT_EQ(Shown::Position, glm::vec3(10.0f, 4.0f, 1.0f));
    EXPECT_EQ(m_Place.LocalPosition(), glm::vec3(10.0f, 4.0f, 1.0f));

    Shake(m_Place, {8.0f, 8.0f, 0.0f}, 0.5f);
    ShakeTurn(m_Place, {0.0f, 0.0f, 5.0f}, 0.5f);
    PunchScale(m_Place, 0.5f, 0.5f);
    float farthest = 0.0f, crooked = 0.0f, largest = 0.0f;
    // Eleven frames make 0.55 seconds, just past the effects, so the last one must draw the place
    // as it is.
    for (int i = 0; i < 11; i++)
    {
        Frames::Step(0.05);
        farthest = std::max(farthest, std::abs(Shown::Position.x - 10.0f));
        crooked = std::max(crooked, std::abs(Shown::Turn));
        largest = std::max(largest, Shown::Scale.x);
        EXPECT_EQ(X(), 10.0f);
    }
    EXPECT_TRUE(farthest > 1.0f && farthest <= 8.0f) << farthest;
    EXPECT_TRUE(crooked > 0.5f && crooked <= 5.01f) << crooked;
    EXPECT_NEAR(largest, 1.5f, 0.01f);
    EXPECT_EQ(Shown::Position, m_Place.LocalPosition());
}

TEST_F(TweenTests, AFaultEndsOnlyItsOwnTween)
{
    // The exception must not leave Frames::Step, nor keep the other tween from its half way.
    Tween broken = TweenValue(0.0f, 1.0f, 1.0f, [](float) { throw std::runtime_error("Broken on purpose"); });
    MoveLocalTo(m_Place, Axis::X, 2.0f, 1.0f).SetEase(Ease::Linear);
    Frames::Step(0.5);
    EXPECT_TRUE(broken.IsOver());
    EXPECT_FLOAT_EQ(X(), 1.0f);
}

}
