/*
 * Checks the helpers for places, directions, colours and curves by comparing them with values that
 * can be worked out by hand. Places go through ExpectAt, which allows the tolerance of EqVector
 * and prints both places on failure. Many of the cases sit on a boundary, such as full turns,
 * points that coincide, numbers too large for an int or a single item, since these are where the
 * formulas would divide by zero or jump.
 */
#include "Engine/Numbers/Curve.h"
#include "Engine/Random/Random.h"
#include "Packages/Utilities/Numbers/Curves.h"
#include "Packages/Utilities/Numbers/MathHelper.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;

namespace
{

// The z values are compared separately and exactly, while x and y are left to EqVector.
void ExpectAt(const glm::vec3& place, const glm::vec3& expected)
{
    EXPECT_TRUE(EqVector(place, expected) && place.z == expected.z)
        << place.x << ' ' << place.y << ' ' << place.z << " is not " << expected.x << ' ' << expected.y;
}

void ExpectAt(const glm::vec2& place, const glm::vec2& expected)
{
    ExpectAt(glm::vec3(place, 0.0f), glm::vec3(expected, 0.0f));
}

}

TEST(PlacesTest, GoesRoundAndRound)
{
    // A full 5 stays 5 instead of becoming 0, so a path walked to its end stays at its end.
    // Numbers a hair below it snap to 5, and negative ones keep their sign.
    for (const auto& [number, rest] :
         {std::pair(5.0f, 5.0f), {6.0f, 1.0f}, {0.0f, 0.0f}, {-1.0f, -1.0f}, {4.999995f, 5.0f}})
        EXPECT_EQ(Modulo(number, 5.0f), rest) << number;

    // The way starts at the upper left corner and goes clockwise with y pointing up. The outline
    // is 6 long, so 0.25 is 1.5 along the top, and 0.75 is 4.5: 2 along the top, 1 down and 1.5
    // back along the bottom.
    ExpectAt(GetRectPosition(2.0f, 1.0f, 0.25f), {1.5f, 0.0f});
    ExpectAt(GetRectPosition(2.0f, 1.0f, 0.75f), {0.5f, -1.0f});
    ExpectAt(GetRectPosition(2.0f, 1.0f, 1.0f), {0.0f, 0.0f});
    // Here each side takes a quarter of the progress whatever its length, so 0.25 is a corner and
    // 0.375 is halfway down the right side.
    ExpectAt(GetRectPositionUniform(2.0f, 1.0f, 0.25f), {2.0f, 0.0f});
    ExpectAt(GetRectPositionUniform(2.0f, 1.0f, 0.375f), {2.0f, -0.5f});
    ExpectAt(GetRectPositionUniform(2.0f, 1.0f, 0.875f), {0.0f, -0.5f});
    EXPECT_NEAR(GetCirclePosition(1.0f, 1.0f, 0.25f).x, 1.0f, 0.001f);
}

TEST(PlacesTest, GoesAlongPaths)
{
    const glm::vec3 path[] = {{0, 0, 0}, {10, 0, 0}, {10, 10, 0}};
    // The path is 20 long, so 0.75 is 15: the first 10 to the corner and 5 up.
    ExpectAt(GetLinePosition(path, 0.75f, false), {10, 5, 0});
    // Without going round, progress past 1 continues along the last stretch: 30 is 10 beyond the
    // end.
    ExpectAt(GetLinePosition(path, 1.5f, false), {10, 20, 0});
    // Going round, 1.25 counts as 0.25, yet a whole 2.0 gives the end of the path and not its
    // start.
    ExpectAt(GetLinePosition(path, 1.25f, true), {5, 0, 0});
    ExpectAt(GetLinePosition(path, 2.0f, true), {10, 10, 0});
    ExpectAt(GetLinePosition({}, 0.5f, true), {0, 0, 0});

    // Points that lie on each other.
    const glm::vec3 halting[] = {{1, 0, 0}, {1, 0, 0}, {3, 0, 0}, {3, 0, 0}};
    ExpectAt(GetLinePosition(halting, 0.0f, false), {1, 0, 0});
    ExpectAt(GetLinePosition(halting, 0.5f, false), {2, 0, 0});
    ExpectAt(GetLinePosition(halting, 1.0f, false), {3, 0, 0});
    // The last stretch has no length and so no direction to continue in, and the place stays at
    // the end.
    ExpectAt(GetLinePosition(halting, 1.5f, false), {3, 0, 0});
    EXPECT_EQ(GetTotalLenght(std::vector<glm::vec3>{{0, 0, 0}, {3, 4, 0}, {3, 4, 12}}), 17.0f);
}

TEST(PlacesTest, ZigzagsToTheGoal)
{
    Engine::Random::Shared() = Engine::RandomSource(3);
    // Two points are put between the ends, at thirds of the way, so the first lies at y = 3. The
    // pair of numbers bounds how far they stray to the side.
    const auto points = CurvePointsBetween({0, 0, 5}, {0, 9, 5}, {1.0f, 2.0f}, 2);
    ASSERT_EQ(points.size(), 4u);
    ExpectAt(points[0], {0, 0, 5});
    ExpectAt(points[3], {0, 9, 5});
    EXPECT_FLOAT_EQ(points[1].y, 3.0f);
    EXPECT_LT(points[1].x * points[2].x, 0.0f) << "on both sides of the line";
    EXPECT_GE(std::abs(points[2].x), 1.0f);
    EXPECT_LE(std::abs(points[2].x), 2.0f);
}

TEST(PlacesTest, FindsDirectionsAndCells)
{
    ExpectAt(VectorFromAngle(90.0f), {1, 0, 0});
    ExpectAt(VectorDirectionFromPosition({1, 1, 0}, {1, -4, 0}), {0, -1, 0});
    // Only x and y count. Places that differ in z alone have no direction to normalise, and up is
    // given instead.
    ExpectAt(VectorDirectionFromPosition({1, 1, 0}, {1, 1, 7}), {0, 1, 0});
    // The direction to (1, 1) is 45 degrees, and with the added 45 the x axis turns to the y axis.
    ExpectAt(RotationFromVectors({0, 0, 0}, {1, 1, 0}, 45.0f) * glm::vec3(1, 0, 0), {0, 1, 0});

    constexpr float Endless = std::numeric_limits<float>::infinity();
    // Fractions are cut off towards zero. Casting a float that does not fit an int is undefined in
    // C++, so the too large and the infinite case have fixed results of their own.
    EXPECT_EQ(X({2.9f, -2.9f}), 2);
    EXPECT_EQ(Y({2.9f, -2.9f}), -2);
    EXPECT_EQ(X({1e10f, 0.0f}), std::numeric_limits<int>::max());
    EXPECT_EQ(X({Endless, 0.0f}), std::numeric_limits<int>::min());

    const Spliting four = GetDistribution(4, 0.3f);
    // The total delay of 0.3 is spread over the three gaps, 0.1 each, and the other 0.7 over four
    // items, 0.175 each. A single item has no gap to divide by and gets all the progress.
    EXPECT_FLOAT_EQ(four.ProgressDistribution, 0.175f);
    EXPECT_FLOAT_EQ(four.DelayDistribution, 0.1f);
    EXPECT_EQ(GetDistribution(1, 0.3f).ProgressDistribution, 1.0f);
}

TEST(ColoursTest, ReadsHexTexts)
{
    EXPECT_EQ(HexToColor("#FF4600FF"), (Engine::Colour{1.0f, 70.0f / 255.0f, 0.0f, 1.0f}));
    // Both prefixes and lower case are read, and the last two digits are the alpha.
    EXPECT_EQ(HexToColor("0x00ff0000").A, 0.0f);
    // 0.5 * 255 is 127.5, which is cut to 127 or 7F. The alpha is not written.
    EXPECT_EQ(ToHexString({1.0f, 0.5f, 0.0f, 0.3f}), "#FF7F00");
    EXPECT_THROW(HexToColor("#FF46"), std::invalid_argument);
    EXPECT_THROW(HexToColor("#GG4600"), std::invalid_argument);
}

TEST(CurvesTest, ReadsAColumnOfNumbers)
{
    const auto load = [](std::string_view text, bool realValues = false) {
        Engine::Curve curve;
        LoadCurve(curve, text, false, realValues);
        return curve.Text();
    };
    // Times are spread evenly from 0 to 1, and values are scaled between the lowest and the
    // highest: (4 - 2) / (6 - 2) = 0.5. Real values skip that scaling.
    EXPECT_EQ(load("2\n4\r\n6"), "0 0, 0.5 0.5, 1 1");
    EXPECT_EQ(load("2\n4\n6", true), "0 2, 0.5 4, 1 6");
    EXPECT_EQ(load("3\n3"), "0 0, 1 0") << "all numbers are equal";
    EXPECT_EQ(load("3") + load(""), "0 0");
    EXPECT_THROW(load("3\n\n3"), std::invalid_argument);

    // Time and value change places, so the key (0, 10) becomes (10, 0).
    const Engine::Curve inverse = Inverse(Engine::Curve({{0.0f, 10.0f}, {1.0f, 20.0f}}));
    EXPECT_EQ(inverse.At(10.0f), 0.0f);
    EXPECT_EQ(inverse.At(20.0f), 1.0f);
}
