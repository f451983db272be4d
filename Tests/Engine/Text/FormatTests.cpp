/*
 * Pins the text that numbers, enums, times and names turn into, mostly under the invariant culture
 * so that the machine's settings play no part. Tables and literal strings hold the expected
 * output, including for format strings that cannot be filled. Further tests cover another culture,
 * exact float round trips and the order in which names sort.
 */
#include "Engine/Text/Format.h"

#include <boost/describe/enum.hpp>
#include <gtest/gtest.h>

#include "Engine/Numbers/Decimal.h"
#include "Engine/Time/DateTime.h"

using namespace Engine;

namespace
{

const Culture& Plain = Culture::Invariant();

enum class Fruit
{
    // Starts at 3 so that the form D, which writes the value, cannot be mistaken for a position.
    // The name Default_ is written without its underscore.
    Apple = 3,
    Default_
};
BOOST_DESCRIBE_ENUM(Fruit, Apple, Default_)

}

TEST(Format, WritesNumbersInEveryForm)
{
    // Commas right before the point divide by a thousand each: 2340000 with "0,,.#M" becomes 2.34
    // and then 2.3M. Halves round away from zero, so 2.5 gives 3 and -3.5 gives -4. A negative int
    // in hexadecimal shows its 32 bits.
    const struct
    {
        FormatArgument Number;
        std::string_view Form;
        std::string_view Text;
    } cases[] = {
        {20.0f, "", "20"},
        {2.5f, "", "2.5"},
        {0.1f, "", "0.1"},
        {-0.0f, "", "0"},
        {-12, "", "-12"},
        {std::numeric_limits<std::int64_t>::min(), "", "-9223372036854775808"},
        {std::numeric_limits<std::uint64_t>::max(), "", "18446744073709551615"},
        {1e30, "", "1E+30"},
        {1.25e-7, "", "1.25E-07"},
        {7, "0", "7"},
        {7, "00", "07"},
        {-3.5f, "0", "-4"},
        {2.5f, "0", "3"},
        {0.0f, "0.###", "0"},
        {0.25f, "0.###", "0.25"},
        {0.12345f, "0.###", "0.123"},
        {0.5f, "#.00", ".50"},
        {999, "#,##0", "999"},
        {1234567, "#,##0", "1,234,567"},
        {1500.0, "0,.#K", "1.5K"},
        {1000.0, "0,.#K", "1K"},
        {2340000.0, "0,,.#M", "2.3M"},
        {5e9, "0,,,.#B", "5B"},
        {0.5f, "0%", "50%"},
        {3, "0'0 d: '", "30 d: "},
        {5, "D2", "05"},
        {-5, "d3", "-005"},
        {10, "X2", "0A"},
        {255, "x2", "ff"},
        {-1, "X", "FFFFFFFF"},
        {0.35f, "F1", "0.4"}, // as people write the number, not as its bits round
        {0.5f, "f0", "1"},
        {-0.04f, "F1", "0.0"},
        {99.95, "F1", "100.0"},
        {12345.678, "N1", "12,345.7"},
        {999999, "n0", "999,999"},
        {0.05f, "P1", "5.0 %"},
        {1.0f, "P0", "100 %"},
    };
    for (const auto& [number, form, text] : cases)
        EXPECT_EQ(NumberText(number, form, Plain), text) << form;
}

TEST(Format, FillsPlacesAndNeverFails)
{
    EXPECT_EQ(Format(Plain, "{1} of {0:00}, {2}", 7, "three", true), "three of 07, True");
    // Doubled braces stand for one, so the first three open a literal brace and then a place.
    EXPECT_EQ(Format(Plain, "{{{0}}} }} {{", 1), "{1} } {");
    // A place stays as written if its argument is absent, its name is no number or its form does
    // not suit the value, as D2 for a float.
    EXPECT_EQ(Format(Plain, "{1} {x} {0:Q5} {0:D2} { {", 1.5f), "{1} {x} {0:Q5} {0:D2} { {");
    EXPECT_EQ(Format(Plain, "{0", 1), "{0");
    EXPECT_EQ(Format(Plain, "nothing"), "nothing");
    EXPECT_EQ(Format(Plain, "{0} {0:D} {1} {2}", Fruit::Apple, Fruit::Default_, Fruit(9)), "Apple 3 Default 9");
    EXPECT_EQ(Format(Plain, "{0:F2} {1:yyyy} {2} {2:x}", Decimal(3), DateTime(2024, 5, 1), TimeSpan(1, 2, 3)),
              "3.00 2024 01:02:03 {2:x}");
}

TEST(Format, FollowsTheCulture)
{
    const Culture& german = Culture::Named("de_AT.UTF-8");
    EXPECT_EQ(Format(german, "{0:N1} {1} {2:P1}", 1234.5, 0.5f, 0.05), "1.234,5 0,5 5,0\u00A0%");
    EXPECT_EQ(DateTime(2024, 3, 5, 14, 7).Text("D", german), "Dienstag, 5. März 2024");
    EXPECT_EQ(Culture::Named("en").Name, "en-GB");
    // Compares addresses: this name must yield the invariant object itself, not an equal copy.
    EXPECT_EQ(&Culture::Named("C.UTF-8"), &Plain);
}

TEST(Format, ExactTextReadsBack)
{
    // Includes the largest float and a third, which has no finite decimal form, so equality must
    // be exact.
    for (const float number : {0.1f, 1e-30f, 16777216.0f, 3.4028235e38f, -1.0f / 3.0f})
    {
        float back = 0.0f;
        const std::string text = ExactText(number);
        std::from_chars(text.data(), text.data() + text.size(), back);
        EXPECT_EQ(back, number) << text;
    }
}

TEST(Culture, SortsNamesAsPeopleDo)
{
    // Accents weigh more than case: both forms of emil come before émile, and lower case only
    // breaks ties. Comparing bytes would put Åsa behind Zoe.
    std::vector<std::string> names = {"Zoe", "émile", "Emil", "emil", "Émile", "Anna 2", "anna", "Åsa"};
    std::sort(names.begin(), names.end(), [](const auto& a, const auto& b) { return CompareNames(a, b) < 0; });
    EXPECT_EQ(names, (std::vector<std::string>{"anna", "Anna 2", "Åsa", "emil", "Emil", "émile", "Émile", "Zoe"}));
    EXPECT_EQ(CompareNames("same", "same"), 0);
}
