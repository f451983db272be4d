/*
 * Checks the small value types by worked examples: exact decimals, colours, interpolation, curves,
 * gradients and containers that keep the order of insertion. The cases lean towards the edges,
 * such as halves in rounding, equal ends, empty curves and faulty text. Several types are also
 * written as text and parsed again, which must give back an equal value.
 */
#include <gtest/gtest.h>

#include "Engine/Numbers/Colour.h"
#include "Engine/Numbers/Curve.h"
#include "Engine/Numbers/Decimal.h"
#include "Engine/Numbers/Gradient.h"
#include "Engine/Numbers/Interpolation.h"
#include "Engine/Numbers/OrderedMap.h"
#include "Engine/Numbers/OrderedSet.h"

using namespace Engine;

TEST(Decimal, CalculatesExactly)
{
    const Decimal price(19.99);
    EXPECT_EQ(price * 3, Decimal(59.97));
    // Doubles would miss this, as 0.1 + 0.2 gives 0.30000000000000004.
    EXPECT_EQ(Decimal(0.1) + Decimal(0.2), Decimal(0.3));
    EXPECT_EQ(price - 20, Decimal(-0.01));
    // Eighteen places are kept and the last one is rounded, which is why two thirds end in 7.
    EXPECT_EQ((Decimal(1) / 3).Text(), "0.333333333333333333");
    EXPECT_EQ((Decimal(2) / -3).Text(), "-0.666666666666666667");
    EXPECT_EQ(Decimal(1.50), *Decimal::Parse("1.5000"));
    EXPECT_LT(Decimal(-1.5), Decimal(0.001));
    EXPECT_EQ(Decimal(2.5).RoundEven(), 2);
    // -1.235 lies halfway between -1.23 and -1.24, and the even last digit wins.
    EXPECT_EQ(Decimal(-1.235).RoundEven(2).Text(), "-1.24");
    // Cuts towards zero; rounding down would give -3.
    EXPECT_EQ(Decimal(-2.7).ToWhole(), -2);
    EXPECT_EQ(price.ToDouble(), 19.99);
    EXPECT_THROW(Decimal(1) / 0, std::overflow_error);
    EXPECT_THROW(Decimal(std::numeric_limits<std::int64_t>::max()) * 2, std::overflow_error);
    EXPECT_THROW(Decimal(std::nan("")), std::overflow_error);
}

TEST(Decimal, ReadsText)
{
    const struct
    {
        std::string_view Text;
        std::string_view Back;
    } cases[] = {{"+12.50", "12.5"}, {".5", "0.5"},
                 {"1.5e3", "1500"},  {"25E-3", "0.025"},
                 {"-0", "0"},        {"0.1234567890123456789012345678901234567890123", "0.123456789012345679"},
                 {"1e-200", "0"},    {"1000000000000000000", "1000000000000000000"}};
    // Digits past the eighteenth place are rounded away, so 1e-200 becomes 0 and is not an error.
    // Numbers too large are refused below.
    for (const auto& [text, back] : cases)
        EXPECT_EQ(Decimal::Parse(text).value().Text(), back);
    for (const std::string_view broken :
         {"", ".", "-", "1,5", "1.2.3", "12a", "1e", "1e+-5", "1e30", "99999999999999999999"})
        EXPECT_FALSE(Decimal::Parse(broken)) << broken;
}

TEST(Colour, ReadsAndWritesHex)
{
    EXPECT_EQ(Colour::FromHex("#f00"), (Colour{1, 0, 0, 1}));
    EXPECT_EQ(Colour::FromHex("FF460080")->ToHexWithAlpha(), "#FF460080");
    // Parts are held within 0 to 1 first, so 2 becomes FF and -1 becomes 00. Half of 255 is 127.5
    // and is cut to 127, or 7F.
    EXPECT_EQ((Colour{0.5f, 2.0f, -1.0f}.ToHex()), "#7FFF00");
    EXPECT_FALSE(Colour::FromHex("#ff"));
    EXPECT_FALSE(Colour::FromHex("#gg0000"));
    // Unlike hex, the text must keep parts above 1, such as 2.5.
    for (const Colour& colour : {Colour::Clear, *Colour::FromHex("#123456"), Colour{0.1f, 2.5f, 0.0f, 1.0f}})
        EXPECT_EQ(Colour::Parse(colour.Text()), colour) << colour.Text();
}

TEST(Interpolation, StaysWithinItsEnds)
{
    EXPECT_EQ(Lerp(2.0f, 4.0f, 1.5f), 4.0f);
    // The ends may run downwards: (3.5 - 4) / (2 - 4) = 0.25.
    EXPECT_EQ(InverseLerp(4.0f, 2.0f, 3.5f), 0.25f);
    // Equal ends would divide by zero, so the answer is fixed at 0.
    EXPECT_EQ(InverseLerp(1.0f, 1.0f, 3.0f), 0.0f);
    EXPECT_EQ(Repeat(-0.5f, 2.0f), 1.5f);
    EXPECT_EQ(PingPong(2.5f, 2.0f), 1.5f);
    EXPECT_EQ(PingPong(-0.5f, 2.0f), 0.5f);
    EXPECT_EQ(TurnBetween(350.0f, 10.0f), 20.0f);
    // The shorter way round is taken: 20 back through zero, not 340 forward.
    EXPECT_EQ(TurnBetween(10.0f, 350.0f), -20.0f);
    // The result is not wrapped: half of the turn of 20 is added to 350.
    EXPECT_EQ(LerpAngle(350.0f, 10.0f, 0.5f), 360.0f);
}

TEST(Curve, IsSmoothUnlessToldOtherwise)
{
    Curve curve;
    EXPECT_EQ(curve.At(0.5f), 0.0f);
    // The later key is added first, so the curve has to sort them by time.
    curve.Add({1.0f, 2.0f});
    curve.Add({0.0f, 0.0f});
    EXPECT_FLOAT_EQ(curve.At(0.25f), 0.5f); // two smooth keys make a line
    EXPECT_EQ(curve.At(-1.0f), 0.0f);
    EXPECT_EQ(curve.At(7.0f), 2.0f);
    // A key at a time already taken replaces the old one and returns its place.
    EXPECT_EQ(curve.Add({1.0f, 4.0f}), 1u);
    EXPECT_EQ(curve.Keys().size(), 2u);

    const Curve eased({{0.0f, 0.0f, 0.0f, 0.0f}, {1.0f, 1.0f, 0.0f, 0.0f}});
    // Flat tangents at both ends give 3t^2 - 2t^3, here 0.1875 - 0.03125.
    EXPECT_FLOAT_EQ(eased.At(0.25f), 0.15625f);
    // Infinite tangents hold a key's value until the next key is reached.
    constexpr float step = std::numeric_limits<float>::infinity();
    const Curve steps({{0.0f, 1.0f, step, step}, {0.5f, 3.0f, step, step}, {1.0f, 5.0f}});
    EXPECT_EQ(steps.At(0.49f), 1.0f);
    EXPECT_EQ(steps.At(0.5f), 3.0f);
    for (const Curve& each : {Curve(), curve, eased, steps})
        EXPECT_EQ(Curve::Parse(each.Text()), each) << each.Text();
    for (const std::string_view broken : {"1", "0 0 smooth", "0 0,", "0 0 1", "a b"})
        EXPECT_FALSE(Curve::Parse(broken)) << broken;
}

TEST(Gradient, BlendsOrSteps)
{
    Gradient gradient{{{0.2f, Colour::Black}, {0.6f, Colour::White}}, {{0.0f, 0.0f}, {1.0f, 1.0f}}};
    // Colour and alpha have keys of their own: 0.4 is halfway from 0.2 to 0.6, but four tenths of
    // the way from 0 to 1.
    EXPECT_FLOAT_EQ(gradient.At(0.4f).R, 0.5f);
    EXPECT_FLOAT_EQ(gradient.At(0.4f).A, 0.4f);
    EXPECT_EQ(gradient.At(-1.0f), Colour::Clear);
    EXPECT_EQ(gradient.At(2.0f), Colour::White);
    gradient.IsStepped = true;
    EXPECT_EQ(gradient.At(0.2f).R, 0.0f);
    // Between two keys a stepped gradient already shows the later one; at 0.2 exactly it is still
    // black.
    EXPECT_EQ(gradient.At(0.3f), Colour::White);
    EXPECT_EQ(Gradient().At(0.5f), Colour::White);
}

TEST(OrderedMap, IsWalkedInTheOrderOfComing)
{
    OrderedMap<std::string, int> map = {{"c", 1}, {"a", 2}};
    // Kept while other keys are added, to show that growing the map leaves references valid.
    int& first = map["c"];
    map["b"] = 3;
    map["a"] = 4;
    // Unlike the brackets, insert leaves the value of a key that is already there.
    map.insert({"a", 9});
    map["c"] = 5;
    EXPECT_EQ(first, 5);
    EXPECT_EQ(map.erase("a"), 1u);
    EXPECT_EQ(map.erase("a"), 0u);
    // A key that was erased comes back at the end, hence "c5b3a6".
    map["a"] = 6;

    const OrderedMap copy = map;
    map.clear();
    EXPECT_TRUE(map.empty() && !map.contains("c"));
    std::string walked;
    for (const auto& [key, value] : copy)
        walked += key + std::to_string(value);
    EXPECT_EQ(walked, "c5b3a6");
    EXPECT_EQ(copy.at("b"), 3);
    EXPECT_THROW(copy.at("x"), std::out_of_range);
    map = copy;
    EXPECT_EQ(map, copy);
    EXPECT_EQ(map.find("b")->second, 3);

    // The second 3 is ignored and keeps its first place, while 1 moves to the end by being erased
    // and inserted again.
    OrderedSet<int> set = {3, 1, 3, 2};
    set.erase(1);
    set.insert(1);
    EXPECT_EQ(std::vector<int>(set.begin(), set.end()), (std::vector<int>{3, 2, 1}));
}
