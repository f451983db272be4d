/*
 * Checks the helpers that turn numbers, prices, time spans and references into text for players,
 * and those that read numbers back out of text. Most tests are tables or single comparisons with
 * literal results, and some join two results into one string to check both at once. The tests of
 * TextHelper need a scene: the fixture puts a label and the helper on one object, and the tests
 * read the label after setting values or stepping frames. Tests that set the clock or the time
 * scale change state shared with other code.
 */
#include "Engine/Objects/Frames.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Text/Culture.h"
#include "Engine/Text/Format.h"
#include "Engine/Text/Translations.h"
#include "Engine/Time/Time.h"
#include "Engine/Types/Json.h"
#include "Engine/UI/Label.h"
#include "Packages/Utilities/Dates/Countdowns.h"
#include "Packages/Utilities/Text/LocalizedTermId.h"
#include "Packages/Utilities/Text/NumberTexts.h"
#include "Packages/Utilities/Text/TextHelper.h"
#include "Packages/Utilities/Text/TextParts.h"
#include "Packages/Utilities/Text/TextReference.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Orlamet;
using Engine::TimeSpan;

TEST(NumberTextsTest, WritesNumbersForPlayers)
{
    for (const auto& [number, text] : {std::pair(0, "0"),
                                       {1, "1st"},
                                       {2, "2nd"},
                                       {3, "3rd"},
                                       {4, "4th"},
                                       {11, "11th"},
                                       {13, "13th"},
                                       {21, "21st"},
                                       {111, "111th"}})
        EXPECT_EQ(AddOrdinal(number), text);
    for (const auto& [number, text] :
         {std::pair(999.0, "999"), {1500.0, "1.5K"}, {1e6, "1M"}, {2.5e9, "2.5B"}, {-1500.0, "-1,500"}})
        EXPECT_EQ(FormatNumberToShortString(number), text);
    for (const auto& [number, text] : {std::pair(9999.0, "9999"),
                                       {12345.0, "12.3k"},
                                       {-2.5e6, "-2.5M"},
                                       {7e12, "7.0T"},
                                       {1e15, "1.0"},
                                       {INFINITY, "Infinity"}})
        EXPECT_EQ(ToLargeNumberString(number), text);
    EXPECT_EQ(WhiteSpaceFormat(1234567), "1 234 567");
    // Two results in one text: "1 - 5", and a lone "4" because both ends of the range are equal.
    EXPECT_EQ(AsText({1, 5}, "-") + AsText({4, 4}, "-"), "1 - 54");
}

TEST(NumberTextsTest, ReadsNumbersFromTexts)
{
    // The digits are joined across the letters between them.
    EXPECT_EQ(ExtractNumber("lvl12a3"), 123);
    // Text without digits gives 0, and so does a number too large for an int, which
    // ExtractBigNumber can hold.
    EXPECT_EQ(ExtractNumber("none") + ExtractNumber("99999999999"), 0);
    EXPECT_EQ(ExtractBigNumber("99999999999"), 99999999999);
    EXPECT_EQ(ExtractDecimalNumber("2.5"), 25.0f);

    // Symbol, currency code and the spaces around them go, and the separators stay as the market
    // wrote them.
    EXPECT_EQ(GetPriceStringFromMarketPriceAndCurrency("€ 1.299,00 EUR"), "1.299,00");
    EXPECT_EQ(GetCurrencySymbol("1.299,00 €"), "€");
    EXPECT_TRUE(IsCurrencyLeading("€4.99"));
    // A leading space does not count as a symbol, and neither do separators on their own.
    EXPECT_FALSE(IsCurrencyLeading(" 4.99 €") || IsCurrencyLeading(" ,."));
}

TEST(TextPartsTest, TakesTextsApart)
{
    EXPECT_EQ(TrimAllWhiteSpaces(" a\tb\n c "), "abc");
    // Only closed pairs are cut out. The spaces around them stay, so three remain in a row, and
    // the bracket that never closes is left alone.
    EXPECT_EQ(TrimParenthesisText("Gold (Vardun) (x) (open"), "Gold   (open");
    // Only the ends are trimmed, and a letter outside ASCII counts as a letter.
    EXPECT_EQ(TrimPunctuation("...wórd!"), "wórd");
    EXPECT_EQ(TrimPunctuation("?!") + TrimPunctuation(""), "");
    EXPECT_EQ(GetStartingPunctuations("...word!") + "|" + GetEndingPunctuations("...word!"), "...|!");
    EXPECT_EQ(FirstCharToLower("Battle_won") + FirstCharToLower("Öl") + FirstCharToLower(""), "battle_wonöl");
    // The hash is written in upper case, which matters to whoever compares it as text.
    EXPECT_EQ(GetStringSha256Hash("abc"), "BA7816BF8F01CFEA414140DE5DAE2223B00361A396177A9CB410FF61F20015AD");
    EXPECT_EQ(GetStringSha256Hash(""), "");
}

TEST(CountdownsTest, WritesSpansOfTime)
{
    const TimeSpan week(8, 3, 0, 0);
    // 8 days are one week and one day. The minutes are zero and left out, while the seconds are
    // written even at zero.
    EXPECT_EQ(FormatTimeIntervalCountdown(week), "1W 1d 3h 0s");
    // Without seconds, the space after the last part stays.
    EXPECT_EQ(FormatTimeIntervalCountdown(week, false), "1W 1d 3h ");
    // Once there are weeks, the days are written even at zero.
    EXPECT_EQ(FormatTimeIntervalCountdown(TimeSpan(7, 0, 0, 0)), "1W 0d 0s");
    // The three numbers are hours, minutes and seconds, and the 9 seconds are left out here.
    EXPECT_EQ(FormatTimeIntervalCountdown(TimeSpan(0, 1, 9), true, true), "1m ");
    EXPECT_EQ(FormatTimeIntervalCountdown(TimeSpan(), false), "");

    for (const auto& [seconds, plain, digital] : {std::tuple(59.0f, "59s", "0:59"),
                                                  {61.0f, "1m 1s", "01:01"},
                                                  {3600.0f, "1h 0m 0s", "01:00:00"},
                                                  {86401.0f, "1d 0h 0m 1s", "01:00:00:01"}})
    {
        EXPECT_EQ(FormatTimeIntervalCountdown(seconds), plain);
        EXPECT_EQ(FormatTimeIntervalDigital(seconds), digital);
    }
    for (const auto& [milliseconds, text] : {std::pair(1500.0, "1.5s"), {500.0, "0.5s"}, {0.0, "0s"}, {61000.0, "1s"}})
        EXPECT_EQ(FormatTimeIntervalCountdownMiliseconds(milliseconds), text);

    // A fixed clock makes the remaining time exactly 90 seconds. It applies to the whole program
    // and is therefore cleared below.
    Engine::DateTime::SetClock([] { return Engine::DateTime(2024, 5, 1, 12); });
    EXPECT_EQ(FormatTimeIntervalCountDown(Engine::DateTime(2024, 5, 1, 12, 1, 30).ToLocal()), "1m 30s");
    Engine::DateTime::SetClock({});
}

namespace
{

class UnitTexts final : public TextResource
{
public:
    // Repeats the key in its answer, so a test can see that the resource was asked and with which
    // key.
    std::string GetByKey(const std::string& key) const override { return "text of " + key; }
};

}

TEST(TextReferenceTest, LeadsToItsText)
{
    // The reference turns into a string by itself, and plain text stands for its own value.
    const std::string plain = TextReference::Create("Pikeman");
    EXPECT_EQ(plain, "Pikeman");
    // The form is a resource name, "$" and the key in brackets, and a trailing space does no harm.
    // No resource stands behind it here, so its value is the key.
    const TextReference key = TextReference::Create("Units$[pikeman] ");
    EXPECT_EQ(key.Type, TextReferenceType::ResourceKey);
    EXPECT_EQ(key.Value(), "pikeman");

    UnitTexts texts;
    texts.SetName("Units");
    const TextReference reference(&texts, "pikeman");
    EXPECT_EQ(Engine::Format("{0}!", reference), "text of pikeman!");
    // The resource's name set above becomes the first part of both the exported form and the term.
    EXPECT_EQ(reference.Export(), "Units$[pikeman]");
    EXPECT_EQ(reference.GetTerm(), "Units/pikeman");
}

TEST(LocalizedTermIdTest, TranslatesOrTellsThatItCannot)
{
    Engine::Translations::Load();
    LocalizedTermId term("Joins/and");
    EXPECT_EQ(term.GetTranslation(), "and");
    term.SetTerm("Joins/nothing");
    term.SetDefaultValue("beside");
    // An unknown term gives its default value behind a mark, so the gap shows up on the screen.
    EXPECT_EQ(term.GetTranslation(), "[Not Localized] beside");
}

namespace
{

class TextHelperTest : public testing::Test
{
protected:
    void SetUp() override
    {
        Engine::SceneObject& object = Engine::MakeObject("Gold");
        // Label and helper sit on the same object, and what is set on the helper is read from the
        // label.
        m_Label = &object.Add<Engine::Label>();
        m_Helper = &object.Add<TextHelper>();
    }
    void TearDown() override { Engine::Frames::Reset(); }

    const std::string& Shown() const { return m_Label->Text(); }

    Engine::Ref<Engine::Label> m_Label;
    Engine::Ref<TextHelper> m_Helper;
};

}

TEST_F(TextHelperTest, WritesNumbers)
{
    m_Helper->SetPrefix("+");
    m_Helper->SetNumber(1234567);
    EXPECT_EQ(Shown(), "+1,234,567");
    m_Helper->SetNumber(0);
    // Zero clears the label, the prefix included.
    EXPECT_EQ(Shown(), "");
    m_Helper->SetText(2.5f, 0);
    // 2.5 without decimals becomes 2 and not 3.
    EXPECT_EQ(Shown(), "+2");
    m_Helper->SetText(3.14159f);
    // Without a number of decimals, one is written.
    EXPECT_EQ(Shown(), "+3.1");
}

TEST_F(TextHelperTest, CountsInRealTime)
{
    int ticks = 0;
    int ends = 0;
    Engine::Time::SetScale(0.0f); // a frozen game does not stop it
    m_Helper->SetNumberWithAnimation(100, 1.0f, 0.0f, [&] { ticks++; }, [&] { ends++; });
    for (int i = 0; i < 5; i++)
        Engine::Frames::Step(0.1);
    // Five steps are half of the one second. The limits are wide, so the test does not depend on
    // the exact course of the count.
    const int half = ExtractNumber(Shown());
    EXPECT_GT(half, 20);
    EXPECT_LT(half, 80);
    EXPECT_EQ(ends, 0);
    // Eight more steps make 1.3 seconds, safely past the end, and the end must still be reported
    // just once.
    for (int i = 0; i < 8; i++)
        Engine::Frames::Step(0.1);
    EXPECT_EQ(Shown(), "100");
    EXPECT_GT(ticks, 5);
    EXPECT_EQ(ends, 1);

    // The label already shows 100, so the end is reported at once, without a frame.
    m_Helper->SetNumberWithAnimation(100, 1.0f, 0.0f, {}, [&] { ends++; });
    EXPECT_EQ(ends, 2) << "there is nothing to count";
    // No duration is given, and the usual one has to be over within the 0.8 seconds stepped here.
    m_Helper->SetNumberWithAnimationFloat(0.0f, 1.5f);
    for (int i = 0; i < 8; i++)
        Engine::Frames::Step(0.1);
    EXPECT_EQ(Shown(), "1.5");
}
