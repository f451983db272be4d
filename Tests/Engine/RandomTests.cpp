/*
 * Pins the exact sequence of a seeded source, the number of draws each call uses, the evenness of
 * its ranges and the form of new ids.
 */
#include "Engine/Random/Random.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Random, RepeatsASeedOnEveryDevice)
{
    // These numbers decide what stored seeds bring back: they must never change.
    RandomSource source(42);
    EXPECT_EQ(source.Bits(), 3270867926u);
    EXPECT_EQ(source.Range(0, 1000), 418);
    EXPECT_FLOAT_EQ(source.Value(), 0.4481155f);
    EXPECT_FLOAT_EQ(source.Range(-5.0f, 5.0f), -2.3386648f);
}

TEST(Random, EveryCallDrawsOnce)
{
    constexpr int lowest = std::numeric_limits<int>::min();
    constexpr int highest = std::numeric_limits<int>::max();
    RandomSource source(7);
    RandomSource counted(7);
    // An empty or reversed range gives its lower bound but still uses a draw. The five calls from
    // here on, up to Value, therefore match five calls of Bits on the counted source.
    EXPECT_EQ(source.Range(5, 5), 5);
    EXPECT_EQ(source.Range(5, 1), 5);
    source.Range(lowest, highest);
    source.Range(2.0f, 2.0f);
    source.Value();
    for (int i = 0; i < 5; ++i)
        counted.Bits();
    EXPECT_EQ(source.Bits(), counted.Bits());
}

TEST(Random, SpreadsEvenly)
{
    std::array<int, 6> rolls = {};
    std::array<int, 6> firstRolls = {}; // of neighbouring seeds
    RandomSource source(1);
    bool hasNegative = false;
    for (std::uint32_t i = 0; i < 6000; ++i)
    {
        // The upper bound is exclusive: a 6 would make at() throw. Of 6000 rolls each face should
        // get about 1000.
        ++rolls.at(static_cast<std::size_t>(source.Range(0, 6)));
        ++firstRolls.at(static_cast<std::size_t>(RandomSource(i).Range(0, 6)));
        // This span is wider than an int can hold, so an overflow in it could lose the negative
        // half.
        hasNegative |= source.Range(std::numeric_limits<int>::min(), std::numeric_limits<int>::max()) < 0;
    }
    for (const auto& counts : {rolls, firstRolls})
        for (const int count : counts)
            EXPECT_NEAR(count, 1000, 150);
    EXPECT_TRUE(hasNegative);
}

TEST(Random, MakesIds)
{
    const std::string id = Random::NewUuid();
    ASSERT_EQ(id.size(), 36u);
    // In the layout 8-4-4 and so on, index 14 opens the third group, which holds the UUID's
    // version.
    EXPECT_EQ(id[14], '4');
    EXPECT_EQ(id.find_first_not_of("0123456789abcdef-"), std::string::npos);
    EXPECT_NE(id, Random::NewUuid());
}
