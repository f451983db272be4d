/*
 * Covers the text helpers below the formatting: repairing and converting encodings, letter classes
 * and case, a fixed hash, and the drawing order of right-to-left text. The tests are tables or
 * single calls with literal results and share no state.
 */
#include "Engine/Text/Unicode.h"

#include <gtest/gtest.h>

#include "Engine/Text/VisualOrder.h"

using namespace Engine;

TEST(Unicode, ReplacesBrokenBytes)
{
    // A sequence that breaks off becomes one replacement mark, while overlong, surrogate and too
    // large ones become one for each byte.
    const struct
    {
        std::string_view Text;
        std::string_view Repaired;
    } cases[] = {{"aä€😀", "aä€😀"},
                 {"a\xFFz", "a\uFFFDz"},
                 {"\xE2\x82", "\uFFFD"},                 // breaks off
                 {"\xE2\x82z", "\uFFFDz"},               // so does this
                 {"\xC0\xAF", "\uFFFD\uFFFD"},           // overlong
                 {"\xED\xA0\x80", "\uFFFD\uFFFD\uFFFD"}, // half a pair
                 {"\xF4\x90\x80\x80", "\uFFFD\uFFFD\uFFFD\uFFFD"}};
    for (const auto& [text, repaired] : cases)
        EXPECT_EQ(RepairUtf8(text), repaired);
    EXPECT_EQ(ToUtf16("a😀"), u"a😀");
    EXPECT_EQ(FromUtf16(u"a😀"), "a😀");
    // Dropping the first unit leaves half of a surrogate pair.
    EXPECT_EQ(FromUtf16(std::u16string_view(u"😀").substr(1)), "\uFFFD");
}

TEST(Unicode, KnowsLettersOfAllScripts)
{
    EXPECT_EQ(ToUpper("straße élan жук"), "STRAßE ÉLAN ЖУК");
    EXPECT_TRUE(EqualIgnoringCase("ÉLAN", "élan"));
    EXPECT_FALSE(EqualIgnoringCase("elan", "elans"));
    EXPECT_TRUE(IsLetter(U'中') && IsLetter(U'é') && !IsLetter(U'٣') && !IsLetter(U'_'));
    EXPECT_TRUE(IsDigit(U'٣') && !IsDigit(U'²'));
    // Follows the Unicode categories, in which $ and + are symbols.
    EXPECT_TRUE(IsPunctuation(U'…') && IsPunctuation(U'%') && !IsPunctuation(U'$') && !IsPunctuation(U'+'));
    EXPECT_EQ(Trim("\u00A0\t a b \n"), "a b");
    EXPECT_EQ(Trim("  "), "");
}

TEST(Unicode, HashesNeverChange)
{
    // Literal values, so a new algorithm fails even if it agrees with itself.
    EXPECT_EQ(StableHash(""), 757602046);
    EXPECT_EQ(StableHash("a"), -842352707);
    EXPECT_EQ(StableHash("abc"), -320589142);
}

TEST(VisualOrder, TurnsRightToLeftRuns)
{
    // Digits, tags and places keep their inner order, brackets are mirrored, and each line is
    // turned by itself.
    const struct
    {
        std::string_view Text;
        std::string_view Drawn;
    } cases[] = {{"plain (text)", "plain (text)"}, {"אבג", "גבא"},
                 {"אב 12 גד!", "!דג 12 בא"},       {"(אב) Rome 3", "Rome 3 (בא)"},
                 {"to אב גד now", "to דג בא now"}, {"אב {0:D2}\nגד", "{0:D2} בא\nדג"},
                 {"<b>אב</b>", "<b>בא</b>"}};
    for (const auto& [text, drawn] : cases)
        EXPECT_EQ(InVisualOrder(text), drawn);
}
