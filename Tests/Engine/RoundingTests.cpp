/*
 * Checks conversions and whole-number arithmetic at the edges where plain C++ would be undefined
 * or would round differently.
 */
#include "Engine/Numbers/Rounding.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Rounding, TruncatesTowardZeroWithinTheRange)
{
    EXPECT_EQ(Truncate(0.29f * 100.0f), 29);
    EXPECT_EQ(Truncate(-1.9f), -1);
    EXPECT_EQ(Truncate(1e20f), 2147483647);
    EXPECT_EQ(Truncate(-1e20f), -2147483647 - 1);
    EXPECT_EQ(Truncate(std::nanf("")), 0);
}

TEST(Rounding, HalvesGoToTheEvenNeighbour)
{
    EXPECT_EQ(RoundEven(2.5f), 2.0f);
    EXPECT_EQ(RoundEven(-3.5f), -4.0f);
    // 0.125 is exact in binary and so a true half: it goes to 0.12, not 0.13.
    EXPECT_EQ(RoundEven(0.125, 2), 0.12);
    EXPECT_EQ(RoundEven(3.14159f, 1), 3.1f);
    EXPECT_EQ(RoundEven(1e300, 2), 1e300);
}

TEST(Rounding, WholeNumbersWrap)
{
    EXPECT_EQ(WrapAdd(2147483647, 1), -2147483647 - 1);
    EXPECT_EQ(WrapSubtract(-2147483647, 2), 2147483647);
    // The product is 2^32 + 65536, and the 2^32 falls away.
    EXPECT_EQ(WrapMultiply(65536, 65537), 65536);
}
