/*
 * Feeds a time controller small steps and checks its progress, the moments it announces and the
 * reshaping of a loop. There is no scene and no real clock, so time passes just as far as the
 * tests hand it over.
 */
#include "Packages/Animators/TimeControler.h"

#include <gmock/gmock.h>

using namespace Orlamet;

namespace
{

TimeControler Linear()
{
    TimeControler time;
    time.EaseFunction = EaseFunctions::Linear;
    return time;
}

float Pass(TimeControler& time, float seconds)
{
    // The limit is above 0 so that a remainder left by rounding does not add another step.
    for (; seconds > 0.001f; seconds -= 0.01f)
        time.Update(0.01f);
    return time.GetTFromFunction();
}

}

TEST(TimeControlerTest, WaitsRisesHoldsAndCompletesOnce)
{
    TimeControler time = Linear();
    time.Duration = 2.0f;
    time.Loops = 2;
    time.Delay = 0.5f;
    time.FirstDelay = 1.0f;
    time.SequenceLoops = 1;
    std::string heard;
    time.Action().Add([&](BasicT::ActionTypes moment) { heard += "DSEC"[static_cast<int>(moment)]; });
    time.TIMING_COMPETED.Add([&] { heard += "!"; });
    time.ProcessPlay();

    EXPECT_EQ(Pass(time, 0.9f), 0.0f);
    // Two seconds in, the first delay has taken 1 and the loop is halfway through its 2 seconds.
    // It ends at 3.0, holds 1 during the delay up to 3.5, and at 4.5 the second loop is halfway.
    EXPECT_NEAR(Pass(time, 1.1f), 0.5f, 0.02f);
    EXPECT_EQ(Pass(time, 1.3f), 1.0f);
    EXPECT_FALSE(time.IsLoopingProgressing());
    EXPECT_NEAR(Pass(time, 1.2f), 0.5f, 0.03f);
    EXPECT_EQ(Pass(time, 20.0f), 1.0f);
    EXPECT_EQ(heard, "DSESECSESEC!") << "the first delay is not repeated";

    time.SequenceLoops = 0;
    time.Stop();
    EXPECT_EQ(time.Update(0.01f), 0.0f);
    EXPECT_EQ(time.Update(0.01f), 1.0f);
}

TEST(TimeControlerTest, ReshapesALoop)
{
    // Four steps are 0.25 wide and rest for their last fifth: 0.35 is 0.1 into the 0.2 of movement
    // of the second step, giving 1.5 / 4 = 0.375, while 0.48 is in its rest at 0.5.
    const struct
    {
        const char* What;
        TimeDimension Shape;
        float T;
        float Progress;
    } cases[] = {
        {"there", {.YoyoEmulation = true}, 0.25f, 0.5f},
        {"and back", {.YoyoEmulation = true}, 0.9f, 0.2f},
        {"within a step", {.TSplit = 4, .TSplitPercentDelay = 0.2f}, 0.35f, 0.375f},
        {"between steps", {.TSplit = 4, .TSplitPercentDelay = 0.2f}, 0.48f, 0.5f},
        {"a wrap ends at the top", {.TShift = 0.5f}, 0.5f, 1.0f},
        {"after the wrap", {.TShift = 0.5f}, 0.75f, 0.25f},
        {"in a range", {.TRange = {2.0f, 4.0f}}, 0.25f, 2.5f},
        {"an end of its own", {.TEndValue = TimeEndValue::Custom, .TEndValueCustom = 0.3f}, 1.0f, 0.3f},
        {"ends at the start", {.TRange = {2.0f, 4.0f}, .TEndValue = TimeEndValue::Start}, 1.0f, 2.0f},
    };
    for (const auto& test : cases)
    {
        TimeControler time = Linear();
        time.TDimension = test.Shape;
        EXPECT_NEAR(time.GetT(test.T), test.Progress, 0.001f) << test.What;
    }
}
