/*
 * Checks weighted draws with and without replacement, from one fixed seed.
 */
#include "Packages/Utilities/Random/WeightedPool.h"

#include <gmock/gmock.h>

#include "Packages/Utilities/Random/SeedRandom.h"

using namespace Orlamet;

TEST(WeightedPool, DrawsByWeight)
{
    SeedRandom random(1);
    const std::vector<WeightedItem<char>> items{{'a', 2}, {'-', 0}, {'b', 1}};
    WeightedPoolWithoutReplacement bag(random, items);
    WeightedPoolWithReplacement wheel(random, items);
    std::string spun;
    for (int round = 0; round < 200; round++)
    {
        // Weights 2 + 0 + 1 make a bag of three, so each round must empty it exactly and the next
        // start on a full one.
        ASSERT_THAT((std::array{bag.Get(), bag.Get(), bag.Get()}), testing::UnorderedElementsAre('a', 'a', 'b'));
        spun += {wheel.Get(), wheel.Get(), wheel.Get()};
    }
    // 600 spins at 2/3 give about 400.
    EXPECT_NEAR(std::ranges::count(spun, 'a'), 400, 40);
    EXPECT_EQ(std::ranges::count(spun, '-'), 0);

    // With no weight to draw from, Get must yield 0, not the listed 7.
    const std::vector<WeightedItem<int>> weightless{{7, 0}};
    EXPECT_EQ(MakeWeightedPool(random, weightless, true)->Get(), 0);
    EXPECT_EQ(MakeWeightedPool(random, weightless, false)->Get(), 0);
}
