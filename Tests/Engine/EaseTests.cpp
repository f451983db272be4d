/*
 * Checks the easing curves by value: chosen curves at the quarter points against known decimals,
 * and each enumerator described for Ease at and beyond both ends.
 */
#include "Engine/Animation/Ease.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Ease, FollowsTheKnownCurves)
{
    // Expected results at t = 0.25, 0.5 and 0.75; InOutCubic at 0.25, for example, is 4 * 0.25^3 =
    // 0.0625.
    struct Case
    {
        Ease Which;
        float Quarter;
        float Half;
        float ThreeQuarters;
    };
    for (const Case& expected :
         {Case{Ease::Linear, 0.25f, 0.5f, 0.75f}, Case{Ease::InSine, 0.07612f, 0.29289f, 0.61732f},
          Case{Ease::OutQuad, 0.4375f, 0.75f, 0.9375f}, Case{Ease::InOutCubic, 0.0625f, 0.5f, 0.9375f},
          Case{Ease::InQuart, 0.00391f, 0.0625f, 0.31641f}, Case{Ease::OutQuint, 0.76270f, 0.96875f, 0.99902f},
          Case{Ease::InOutExpo, 0.01563f, 0.5f, 0.98438f}, Case{Ease::OutCirc, 0.66144f, 0.86603f, 0.96825f},
          Case{Ease::InBack, -0.06414f, -0.08770f, 0.18259f}, Case{Ease::OutBack, 0.81741f, 1.08770f, 1.06414f},
          Case{Ease::InOutBack, -0.09968f, 0.5f, 1.09968f}})
    {
        SCOPED_TRACE(int(expected.Which));
        EXPECT_NEAR(Apply(expected.Which, 0.25f), expected.Quarter, 1e-5f);
        EXPECT_NEAR(Apply(expected.Which, 0.5f), expected.Half, 1e-5f);
        EXPECT_NEAR(Apply(expected.Which, 0.75f), expected.ThreeQuarters, 1e-5f);
    }
}

TEST(Ease, BeginsAndEndsExactly)
{
    boost::mp11::mp_for_each<boost::describe::describe_enumerators<Ease>>([](auto ease) {
        SCOPED_TRACE(ease.name);
        // Input outside 0 to 1 counts as the nearer end, and the ends are compared exactly: the
        // formula 2^(20t - 10) / 2 of InOutExpo alone would give about 0.0005 at t = 0.
        EXPECT_EQ(Apply(ease.value, -0.1f), 0.0f);
        EXPECT_EQ(Apply(ease.value, 0.0f), 0.0f);
        EXPECT_EQ(Apply(ease.value, 1.0f), 1.0f);
        EXPECT_EQ(Apply(ease.value, 1.1f), 1.0f);
    });
}
