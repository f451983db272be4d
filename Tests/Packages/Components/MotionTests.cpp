/*
 * Drives motion components through the frames of a test canvas and compares where their objects
 * end up with positions worked out by hand. The timing object is the exception: it needs no scene
 * and is stepped directly with seconds. Fields and targets are set before frames run, and
 * positions are compared with a tolerance of 0.05 because movement is built up from frame steps.
 */
#include <numbers>

#include "Engine/Content/Content.h"
#include "Packages/Components/Motion/CirclingComponent.h"
#include "Packages/Components/Motion/CustomLineRenderer.h"
#include "Packages/Components/Motion/FollowComponent.h"
#include "Packages/Components/Motion/PoolablePointGraphic.h"
#include "Packages/Visuals/TimingWrapper.h"
#include "Tests/Engine/CanvasTest.h"

using namespace Engine;
using namespace Orlamet;

namespace
{

using MovingComponents = CanvasTest;

void ExpectAt(const SceneObject& object, const glm::vec2& at)
{
    EXPECT_NEAR(object.GetPlace().Position().x, at.x, 0.05f);
    EXPECT_NEAR(object.GetPlace().Position().y, at.y, 0.05f);
}

}

TEST(TimingWrapper, EndsOnceAndIsStartedAnewUnlessItStartsOnlyOnce)
{
    TimingWrapper timing;
    timing.AnimationType = TimingWrapper::ANIMATION_TYPE::LINEAR;
    timing.Repeats = 1;
    timing.Duration = 2.0f;
    int ends = 0;
    timing.COMPLETED_ANIMATION.Add([&](TimingWrapper&) { ends++; });

    timing.OnEnable();
    // Half a second of a two-second run is 0.5 / 2 = 0.25. The ten updates after it add five
    // seconds, far past the end, yet the completion event may fire just once.
    EXPECT_FLOAT_EQ(timing.Update(0.5f), 0.25f);
    for (int i = 0; i < 10; i++)
        timing.Update(0.5f);
    EXPECT_EQ(ends, 1);

    timing.StartType = TimingWrapper::START_TIME::START_ONCE;
    timing.OnEnable();
    // START_ONCE makes the second OnEnable leave the finished run alone, so the result stays at
    // its end value of 1.
    EXPECT_EQ(timing.Update(0.5f), 1.0f);
    timing.StartType = TimingWrapper::START_TIME::START;
    timing.Repeats = -1;
    timing.OnEnable();
    EXPECT_FLOAT_EQ(timing.Update(0.5f), 0.25f);
    // Ten seconds cover five whole durations. With Repeats at -1 the run goes on without
    // completing, so the count stays at the one end from before.
    for (int i = 0; i < 20; i++)
        timing.Update(0.5f);
    EXPECT_EQ(ends, 1);
}

TEST_F(MovingComponents, ACirclerGoesAQuarterRoundEitherWay)
{
    Place& centre = MakeObject("Centre").GetPlace();
    centre.SetPosition({100.0f, 0.0f, 0.0f});
    for (const bool isBackwards : {false, true})
    {
        auto& moon = MakeObject("Moon").Add<CirclingComponent>();
        moon.Radius = 10.0f;
        // A quarter turn per second, in radians. After it the moon stands a full radius beside the
        // centre: 100 + 10 = 110 one way and 100 - 10 = 90 the other.
        moon.RotationSpeed = std::numbers::pi_v<float> / 2.0f;
        moon.Baskwards = isBackwards;
        moon.SetTargert(centre);
        Frame(60);
        EXPECT_NEAR(moon.Owner().GetPlace().Position().x, isBackwards ? 90.0f : 110.0f, 0.05f);
    }
}

TEST_F(MovingComponents, ALineReachesFromPointToPointWithinItsLimits)
{
    auto& drawer = MakeObject("Drawer").Add<CustomLineRenderer>();
    SceneObject& plain = MakeObject("Plain"); // has no rectangle, so it is scaled
    // The points span a 3-4-5 triangle: the length 5 becomes the x scale, the angle atan2(4, 3) is
    // 53.13 degrees, and the object sits at the midpoint (1.5, 2).
    drawer.SetPositions({0.0f, 0.0f, 0.0f}, {3.0f, 4.0f, 0.0f}, plain);
    EXPECT_FLOAT_EQ(plain.GetPlace().LocalScale().x, 5.0f);
    EXPECT_NEAR(plain.GetPlace().Turn(), 53.13f, 0.01f);
    ExpectAt(plain, {1.5f, 2.0f});

    SceneObject& strip = MakePicture("Strip", {0.0f, 0.0f}, {1.0f, 8.0f});
    drawer.MaxWidth = true;
    drawer.WidthMax = 2.0f;
    drawer.SourceAlign = CustomLineRenderer::Align::RIGHT;
    // An object with a rectangle is resized instead of scaled. The length of 5 is cut to the limit
    // of 2, the height of 8 is kept, and aligning to the right puts the object at the end point
    // instead of the middle.
    drawer.SetPositions({0.0f, 0.0f, 0.0f}, {3.0f, 4.0f, 0.0f}, strip);
    EXPECT_EQ(strip.Get<UIPlace>()->Size(), glm::vec2(2.0f, 8.0f));
    ExpectAt(strip, {3.0f, 4.0f});
}

TEST_F(MovingComponents, AFollowerArrivesAtItsOffsetAndOutlivesItsTarget)
{
    SceneObject& target = MakeObject("Target");
    auto& follower = MakeObject("Follower").Add<FollowComponent>();
    follower.FolowingTime = 0.5f;
    follower.SetObjectToFollow(target.GetPlace(), {10.0f, 0.0f, 0.0f});
    target.GetPlace().SetPosition({100.0f, 50.0f, 0.0f});
    Frame(5);
    // Shortly after the target jumps, the follower must be under way but well short of 110, which
    // rules out a plain snap.
    EXPECT_GT(follower.Owner().GetPlace().Position().x, 0.0f);
    EXPECT_LT(follower.Owner().GetPlace().Position().x, 60.0f);
    Frame(30);
    ExpectAt(follower.Owner(), {110.0f, 50.0f});

    Destroy(&target);
    Frame(2);
    ExpectAt(follower.Owner(), {110.0f, 50.0f});
}

TEST_F(MovingComponents, APointFliesToItsGoalTellsItOnceAndIsUsedAgain)
{
    MakeObject("Pool").Add<GameObjectPool>();
    auto* point = PoolableGameObjectFactory::GetInstance<PoolablePointGraphic>("PoolablePointGraphic");
    ASSERT_TRUE(point);
    std::string told;
    glm::vec3 landing{0.0f};
    point->AddMoveStartCallback([&] { told += "near "; }).AddMoveFinishedCallback([&] {
        told += "there";
        // The landing place is read inside the callback, before the pool can hand the object out
        // for something else.
        landing = point->Owner().GetPlace().Position();
    });
    point->MoveLocal({0.0f, 0.0f, 0.0f}, {500.0f, 300.0f, 0.0f}, 0.5f);
    Frame(120);
    EXPECT_EQ(told, "near there");
    EXPECT_LT(glm::distance(glm::vec2(landing), {500.0f, 300.0f}), 60.0f);

    // Getting the same object back shows that the finished flight returned it to the pool.
    EXPECT_EQ(PoolableGameObjectFactory::GetInstance<PoolablePointGraphic>("PoolablePointGraphic"), point);
    Frame(10);
    EXPECT_TRUE(point->Owner().IsActiveInScene()) << "it waits for its next flight";
}
