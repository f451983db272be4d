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
